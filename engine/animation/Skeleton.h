#pragma once
#include <span>
#include <vector>

#include "engine/assets/Model.h"

/// Arithmetic with poses. A pose has one entry for each bone of a model.
namespace Skeleton {
/// What lies in the space of `above`, seen from outside of it.
BonePose Combined(const BonePose& above, const BonePose& below);
BonePose Blended(const BonePose& from, const BonePose& to, float share);

/// Poses relative to their parents.
void Rest(const Model& model, std::vector<BonePose>& pose);
BonePose Sample(const Model& model, const Clip& clip, float time, int bone);
/// From poses relative to their parents to the model's space.
void ToModel(const Model& model, std::span<const BonePose> local, std::vector<BonePose>& pose);

/// Turns the chest towards a point, as far as a back can be turned.
void LookWithChest(const Model& model, const Vec3& goal, float weight, std::vector<BonePose>& local);
/// Reaches for a point with "armL" or "armR" and what hangs on it. Out of reach, the arm points straight at the goal,
/// and so does what the hand holds.
void Reach(const Model& model, char side, const Vec3& goal, float weight, std::vector<BonePose>& local);
}  // namespace Skeleton
