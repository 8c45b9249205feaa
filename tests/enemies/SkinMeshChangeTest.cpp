#include "game/enemies/looks/SkinMeshChange.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/animation/Animator.h"
#include "engine/assets/Model.h"
#include "engine/files/Json.h"
#include "engine/visuals/ModelRenderer.h"

TEST(SkinMeshChange, WhatIsWornFollowsTheFirstBoneOfEachName) {
    Model thorns, zombie;
    thorns.bones = {{"horn"}, {"back", -1, {0, 1, 0}}};
    zombie.bones = {{"root"}, {"back", 0, {0, 3, 0}}, {"back", 0, {0, 9, 0}}};
    const AnimatorSetup setup(zombie, Json::Parse("zombie", "{}"));
    World world;  // ends before what its animators read
    Object& wearer = Object::Create("zombie");
    auto& body = wearer.Add<ModelRenderer>();
    body.model = &zombie;
    wearer.Add<Animator>(setup);
    auto& change = wearer.CreateChild("thorns").Add<SkinMeshChange>();
    change.a = change.object.Add<ModelRenderer>();
    change.a->model = &thorns;
    change.b = body;
    wearer.SetActive(true);
    world.Simulate(0.1f);
    Frame frame;
    Visuals::Fill(frame);
    const auto worn = std::ranges::find(frame.figures, &thorns, &Figure::model);
    ASSERT_NE(worn, frame.figures.end());
    ASSERT_GE(worn->firstBone, 0);
    const auto bone = [&](int number) { return frame.bones[size_t(worn->firstBone + number)]; };
    EXPECT_EQ(TransformPoint(bone(1), {0, 1, 0}), Vec3(0, 3, 0));
    EXPECT_EQ(bone(0), Mat4(0)) << "he has no horn, so its clay is gone";
}
