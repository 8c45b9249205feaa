#include "engine/assets/Model.h"

#include <algorithm>

int Model::FindBone(std::string_view bone) const {
    const auto found = std::ranges::find(bones, bone, &ModelBone::name);
    return found == bones.end() ? -1 : int(found - bones.begin());
}

const ModelPoint* Model::FindPoint(std::string_view point) const {
    const auto found = std::ranges::find(points, point, &ModelPoint::name);
    return found == points.end() ? nullptr : &*found;
}

const Clip* Model::FindClip(std::string_view clip) const {
    const auto found = std::ranges::find(clips, clip, &Clip::name);
    return found == clips.end() ? nullptr : &*found;
}
