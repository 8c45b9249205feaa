#include "engine/picture/Materials.h"

#include <algorithm>

namespace {
constexpr int PortraitLevels = 5;  // they are shown on large cards and between letters
}

Materials::Materials(ShaderLibrary& shaders) : shaders(shaders) {
    constexpr uint8_t Pixel[] = {255, 255, 255, 255};
    white = MakePicture(1, 1, 4, Pixel, false, true);
    constexpr uint8_t Nothing[] = {0, 0, 0, 0};
    clear = MakePicture(1, 1, 4, Nothing, false, true);
}

Materials::~Materials() {
    for (const auto& [texture, id] : pictures) Bindings::Delete(id);
    Bindings::Delete(white);
    Bindings::Delete(clear);
}

void Materials::Begin(const Frame& newFrame) {
    frame = &newFrame;
    std::erase_if(targets, [](const auto& entry) { return entry.first.expired(); });
    std::erase_if(pictures, [](const auto& entry) {
        if (!entry.first.expired()) return false;
        Bindings::Delete(entry.second);
        return true;
    });
}

Program& Materials::Use(const Material& material, const std::string& vertexShader, const std::string& switches) {
    Program& program = shaders.Get(vertexShader, material.shader, switches);
    program.Use();
    program.Set("_UnscaledTime", frame->unscaledTime);
    program.Set("_UnscaledTimeGlobal", frame->unscaledTime);
    program.Set("_Time", frame->time);
    for (const Material::Value& value : material.values) {
        if (!value.numbers.empty()) program.Set(value.name, value.numbers.data(), int(value.numbers.size()));
    }
    int unit = FirstUnit;
    for (const Material::Picture& picture : material.pictures) {
        program.Texture(picture.name, unit++, Picture(picture.texture));
    }
    SetGroundFog(program, unit);
    return program;
}

/// Ready to be multiplied and added, for some shaders cover the whole picture. Most don't ask, which costs nothing.
void Materials::SetGroundFog(Program& program, int unit) {
    const GroundFog& fog = frame->atmosphere.groundFog;
    const float scale = 1 / fog.size;
    const float disc = fog.radius / fog.feather;  // below 1 its soft edge closes, too, until he stands in the fog
    program.Texture("_InteractiveRT", unit, fog.field ? Picture(fog.field) : clear);
    program.Set("_InteractiveArea", Vec4(0.5f - fog.center * scale, scale, 0));
    program.Set("_PlayerWorldPos", Vec4(fog.hero, 0));
    program.Set("_EventFog", {1 / fog.feather, disc < 1 ? 1 - 2 * disc : -disc, fog.fade, 0});
}

GLuint Materials::Picture(const TexturePointer& texture) {
    if (!texture) return white;
    if (texture->portrait && !Knows(texture)) return clear;  // its turn comes in one of the next frames
    const size_t bytes = size_t(std::max(texture->width, 0)) * size_t(std::max(texture->height, 0)) * 4;
    if (texture->pixels.empty() || texture->pixels.size() < bytes) {
        const Target& target = TargetOf(texture);
        return texture->isDepth ? target.depth : target.color;
    }
    GLuint& id = pictures[texture];
    if (!id) {
        id = MakePicture(texture->width, texture->height, 4, texture->pixels.data(), texture->smooth, texture->repeats);
    }
    return id;
}

Target& Materials::TargetOf(const TexturePointer& texture) {
    std::unique_ptr<Target>& target = targets[texture];
    if (!target) {
        target = std::make_unique<Target>();
        const int levels = texture->portrait ? PortraitLevels : 1;
        target->Make(texture->width, texture->height, GL_RGBA8,
                     texture->isDepth ? Target::Depth::Own : Target::Depth::None, levels);
        target->Bind();
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    return *target;
}
