#include "engine/visuals/ModelRenderer.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/assets/Model.h"

TEST(ModelRenderer, TakesAnotherMaterialAndItsClayBack) {
    World world;
    const Model clay;
    ModelRenderer& renderer = Object::Create("crate").Add<ModelRenderer>();
    renderer.model = &clay;
    renderer.object.SetActive(true);
    const auto shows = [] {
        Frame frame;
        Visuals::Fill(frame);
        return std::pair(frame.figures.size(), frame.surfaces.size());
    };
    EXPECT_EQ(shows(), std::pair(size_t(1), size_t(0)));
    renderer.material.shader = "ghost";
    EXPECT_EQ(shows(), std::pair(size_t(0), size_t(1)));
    renderer.material = {};
    EXPECT_EQ(shows(), std::pair(size_t(1), size_t(0)));
}
