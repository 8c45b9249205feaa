#pragma once
#include <map>
#include <memory>

#include "engine/picture/Frame.h"
#include "engine/picture/Gl.h"
#include "engine/picture/ShaderLibrary.h"

/// Shaders that the game chooses by name, with their values and textures.
class Materials {
public:
    explicit Materials(ShaderLibrary& shaders);
    ~Materials();

    /// Forgets textures that nobody holds any longer.
    void Begin(const Frame& frame);
    /// Ready to draw with. The first texture units are left to whoever draws.
    Program& Use(const Material& material, const std::string& vertexShader, const std::string& switches = "");
    GLuint Picture(const TexturePointer& texture);
    GLuint White() const { return white; }
    /// Whether anything was drawn into a render texture yet.
    bool Knows(const TexturePointer& texture) const { return targets.contains(texture); }
    Target& TargetOf(const TexturePointer& texture);

private:
    static constexpr int FirstUnit = 3;

    template <class Kept>
    using ByTexture = std::map<std::weak_ptr<const Texture>, Kept, std::owner_less<>>;

    ShaderLibrary& shaders;
    ByTexture<std::unique_ptr<Target>> targets;
    ByTexture<GLuint> pictures;
    GLuint white = 0, clear = 0;
    const Frame* frame = nullptr;

    void SetGroundFog(Program& program, int unit);
};
