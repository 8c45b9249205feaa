#pragma once

class Collider;

/// Damage as a share of an enemy's health: a tenth of it for elites and bosses.
namespace MaxHPDamageHelper {
/// False if it is no enemy.
bool TryApplyPercentDamage(const Collider& victim, float percent);
}  // namespace MaxHPDamageHelper
