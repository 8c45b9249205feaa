#include "engine/visuals/OverlayFX.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/assets/Model.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/ParticleSystem.h"

namespace {
struct Overlay : testing::Test {
    World world;
    Model model;
    Object& object = Object::Create("figure");
    ModelRenderer& renderer = object.Add<ModelRenderer>();
    ParticleSystem& sparks = object.Add<ParticleSystem>();
    OverlayFX& overlay = object.Add<OverlayFX>();

    Overlay() {
        model.bounds = {Zero, {1, 0.5f, 0.25f}};
        renderer.model = &model;
        overlay.targetRenderer = renderer;
        overlay.overlayMaterial.shader = "energy";
        overlay.overlayMaterial.name = "Energy";
        overlay.particleSystems = {nullptr, &sparks};
    }

    float Value(const char* name) const {
        for (const Material::Value& value : renderer.overlays.back().values) {
            if (value.name == name) return value.numbers[0].x;
        }
        return -1;
    }
};
}  // namespace

TEST_F(Overlay, IsThereOnceHoweverOftenItIsEnabled) {
    renderer.overlays = {{.shader = "other"}, {}};
    object.SetActive(true);
    EXPECT_EQ(renderer.overlays.size(), 2u) << "it takes the empty place";
    overlay.SetEnabled(false);
    EXPECT_TRUE(renderer.overlays[1].shader.empty());
    overlay.SetEnabled(true);
    EXPECT_EQ(renderer.overlays.size(), 2u);
    EXPECT_EQ(renderer.overlays[1].name, "Energy (Runtime)");
    EXPECT_EQ(renderer.overlays[0].shader, "other");
}

TEST_F(Overlay, SizesItsParticlesByTheModel) {
    object.transform.SetLocalScale(3);
    object.SetActive(true);
    EXPECT_NEAR(sparks.size, 0.9f, 1e-5f);
    EXPECT_EQ(Value("_LocalBoundsMaximum"), 1);
}

TEST_F(Overlay, ClimbsOverWhatStandsAndRunsAlongWhatLies) {
    sparks.orbit = {30, 90, 10};
    object.SetActive(true);
    EXPECT_EQ(Value("_GRADIENT_AXIS_Y"), 1);
    EXPECT_EQ(Value("_UV_DIRECTION_X"), 1);
    EXPECT_EQ(sparks.orbit, Vec3(30, 90, 10));
    overlay.SetEnabled(false);
    model.bones.push_back({.name = "root", .rotation = Euler(300, 0, 0)});
    overlay.SetEnabled(true);
    EXPECT_EQ(Value("_GRADIENT_AXIS_Y"), 0);
    EXPECT_EQ(Value("_GRADIENT_AXIS_Z"), 1);
    EXPECT_EQ(Value("_UV_DIRECTION_Z"), 1);
    EXPECT_EQ(sparks.orbit, Vec3(0, 0, 90));
}
