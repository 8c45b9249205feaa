#include "engine/visuals/DecalController.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "tests/LogWatch.h"

namespace {
Vec4 Value(const Blit& blit, std::string_view name) {
    for (const Material::Value& value : blit.material.values) {
        if (value.name == name) return value.numbers[0];
    }
    return Vec4(0);
}
}  // namespace

TEST(DecalController, PaintsEachStainOnItsOwnPartOfThePicture) {
    World world;
    auto& floor = Object::Create("floor").Add<DecalController>(40);
    floor.object.SetActive(true);
    Frame frame;
    floor.Show(frame);
    EXPECT_TRUE(frame.blits.empty() && frame.marks.empty()) << "what is clean costs nothing";

    floor.transform.SetPose({100, 0, 0}, Euler(0, 90, 0));
    floor.AddBloodDecal({110, 0, 0}, Up, 0.5f);  // ten metres ahead
    floor.Show(frame);
    ASSERT_EQ(frame.blits.size(), 4) << "both pictures are cleared, one is painted, and the other follows";
    const Blit& stain = frame.blits[2];
    EXPECT_NEAR(Value(stain, "_Middle").x, 0.5f, 0.001f);
    EXPECT_NEAR(Value(stain, "_Middle").y, 0.75f, 0.001f);
    const Vec4 sides = Value(stain, "_Sides");
    EXPECT_NEAR(Length(Vec2(sides)), 80, 0.01f) << "a square metre of 40 by 40, from -1 to 1";
    EXPECT_NEAR(Length(Vec2(sides.z, sides.w)), 80, 0.01f);
    EXPECT_LT(stain.part.z - stain.part.x, 2.0f / 40);
    EXPECT_EQ(frame.blits[3].part, stain.part);
    ASSERT_EQ(frame.marks.size(), 1);
    EXPECT_EQ(frame.marks[0].shape, GroundMark::Shape::Picture);

    frame.Clear();
    floor.Show(frame);
    EXPECT_TRUE(frame.blits.empty()) << "it stays";
    EXPECT_EQ(frame.marks.size(), 1);
    floor.Clear();
    frame.Clear();
    floor.Show(frame);
    EXPECT_TRUE(frame.marks.empty());
}

TEST(DecalController, KeepsTheNewestStainsUntilThereIsAPictureAndSaysWhatItLacks) {
    World world;
    auto& floor = Object::Create("floor").Add<DecalController>(40);
    floor.object.SetActive(true);
    for (int i = 0; i < 100; i++) floor.AddBloodDecal({0.1f * float(i), 0, 0}, Up, 0.5f);
    Frame frame;
    floor.Show(frame);
    ASSERT_EQ(frame.blits.size(), 2 + 2 * 64);
    EXPECT_NEAR(Value(frame.blits[2], "_Middle").x, 0.5f + 3.6f / 40, 0.001f);

    floor.decalTextures.clear();
    const LogWatch log;
    floor.AddBloodDecal(Zero, Up, 1);
    EXPECT_TRUE(log.Said("Chưa gán decalTextures"));
}
