#pragma once
#include <vector>

#include "engine/visuals/Visual.h"

/// Flat ground that keeps what is spilt on it: all stains are painted into one picture, which lies under every sign.
class DecalController : public Visual {
public:
    float side;                                 // metres that the picture covers, with the object in its middle
    float cover = 0.5f;                         // how much stains hide of the ground, 0 to 1
    std::vector<TexturePointer> decalTextures;  // one is drawn for each stain; only their alpha counts

    explicit DecalController(float side);

    /// Stains a square twice as wide as `size`, turned anyhow.
    void AddBloodDecal(const Vec3& hitPos, const Vec3& normal, float size);
    /// For all stains to come. Without a texture they are drawn from the list.
    void ChangeDecalTextureAndColor(TexturePointer newTexture, const Color& newColor);
    void Clear();

    void OnEnable() override;
    void Show(Frame& frame) const override;

    /// Blots as a liquid leaves them.
    static std::vector<TexturePointer> Splashes();
    /// What fire leaves.
    static TexturePointer Soot();

private:
    /// Waits until there is a picture.
    struct Stain {
        TexturePointer texture;
        Vec4 color;
        Vec2 middle;     // in shares of the picture
        Vec2 right, up;  // from there to the stain's own square, -1 to 1
        float reach;     // in shares of the picture
    };

    TexturePointer texture;
    Color color{1};
    TexturePointer mainTexture, tempTexture;  // what is shown, and the same to read from while it changes
    mutable std::vector<Stain> waiting;
    mutable bool isClear = false;  // else it is to be cleared first
    bool isClean = true;           // nothing was painted yet

    void Paint(Frame& frame, const Stain& stain) const;
    static Blit Copy(const TexturePointer& from, const TexturePointer& to);
};
