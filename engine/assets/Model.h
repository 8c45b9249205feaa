#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

/// One corner of a mesh as the baker makes it.
struct ModelVertex {
    Vec3 position{0}, normal{Up};
    Vec3 colour{1};   // linear light
    float shade = 1;  // 0 deep in a fold, 1 in the open
    float glow = 0;   // 0 clay, 1 a lamp
    float gloss = 0.25f;
    uint8_t bones[4] = {0, 0, 0, 0};
    uint8_t weights[4] = {255, 0, 0, 0};  // add up to 255, heaviest first
};

/// One level of detail: a closed mesh of its own.
struct ModelLevel {
    std::vector<ModelVertex> vertices;
    std::vector<uint32_t> indices;  // triangles a, b, c: Cross(b - a, c - a) points out of the clay
};

/// A joint; its rest pose is relative to its parent, which always comes before it (-1: none).
struct ModelBone {
    std::string name;
    int parent = -1;
    Vec3 position{0};
    Quat rotation{NoTurn};
};

/// A named place the game looks for: "handL", "handR", "head", "chest", "muzzle". Relative to its bone.
struct ModelPoint {
    std::string name;
    int bone = 0;
    Vec3 position{0};
    Quat rotation{NoTurn};
};

/// Something that happens at a moment of a clip: calls a named operation, with a number or without.
struct ClipEvent {
    float time = 0;
    std::string operation;
    int number = 0;
};

/// Where one bone is in one frame of a clip, relative to its parent.
struct BonePose {
    Vec3 position{0};
    Quat rotation{NoTurn};
    Vec3 scale{1};
};

/// A movement of a whole skeleton, sampled at a fixed rate: frames x bones poses, frame by frame.
/// The last frame lies at the clip's end or just beyond it, so any time up to `length` has a frame on either side.
struct Clip {
    static constexpr float FramesPerSecond = 30;

    std::string name;
    float length = 0;
    bool loops = false;
    int frames = 0;
    std::vector<BonePose> poses;
    std::vector<ClipEvent> events;  // in order of time
};

/// A baked figure, weapon or prop: meshes, bones, points and clips. Never changes once loaded.
struct Model {
    std::string name;
    Bounds bounds;                   // at rest
    std::vector<ModelBone> bones;    // empty: nothing bends
    std::vector<ModelLevel> levels;  // finest first; the last one is the shadow caster
    std::vector<ModelPoint> points;
    std::vector<Clip> clips;

    int FindBone(std::string_view bone) const;
    const ModelPoint* FindPoint(std::string_view point) const;
    const Clip* FindClip(std::string_view clip) const;
};
