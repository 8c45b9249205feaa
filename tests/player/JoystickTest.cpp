#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/cameras/Screen.h"
#include "engine/input/Input.h"
#include "game/core/EventManager.h"
#include "game/player/DynamicJoystick.h"
#include "game/save/SaveAndLoad.h"
#include "tests/TestFolder.h"

namespace {
/// A joystick on a phone's screen, where a ring's radius is 130 pixels.
class JoystickTest : public testing::Test {
protected:
    static constexpr float Radius = 130;

    World world;
    DynamicJoystick& joystick = NewJoystick();

    static DynamicJoystick& NewJoystick() {
        Screen::SetSize({1080, 1920});
        Object& canvas = DynamicJoystick::Build();
        canvas.SetActive(true);
        return *canvas.FindInChildren<DynamicJoystick>();
    }
    ~JoystickTest() override { Screen::SetSize({1280, 720}); }

    void Down(int finger, const Vec2& pixel) { Do(&Input::Down, finger, pixel); }
    void Move(int finger, const Vec2& pixel) { Do(&Input::Move, finger, pixel); }
    void Up(int finger, const Vec2& pixel) { Do(&Input::Up, finger, pixel); }
    Vec2 RingMiddle() const { return joystick.background->PixelOf(); }
    bool IsRingShown() const { return joystick.background->object.IsActive(); }

private:
    void Do(void (*act)(int, const Vec2&), int finger, const Vec2& pixel) {
        act(finger, pixel / Screen::Size());
        world.Frame();
    }
};
}  // namespace

TEST_F(JoystickTest, TheRingComesToTheFingerFollowsItAndGoesWithIt) {
    world.Frame();
    EXPECT_FALSE(IsRingShown());
    Down(0, {300, 400});
    EXPECT_TRUE(IsRingShown());
    EXPECT_LT(Length(RingMiddle() - Vec2(300, 400)), 0.5f);
    Move(0, {300, 400 + Radius / 2});
    EXPECT_NEAR(joystick.Vertical(), 0.5f, 0.01f);
    Move(0, {300 + 3 * Radius, 400});
    EXPECT_NEAR(joystick.Horizontal(), 1, 0.01f);
    EXPECT_NEAR(RingMiddle().x, 300 + 2 * Radius, 1);
    Up(0, {0, 0});
    EXPECT_FALSE(IsRingShown());
    EXPECT_EQ(joystick.Direction(), Vec2(0));
}

TEST_F(JoystickTest, ASecondFingerChangesNothing) {
    Down(0, {300, 400});
    Move(0, {300 + Radius, 400});
    Down(1, {800, 900});
    Move(1, {800, 1500});
    Up(1, {800, 1500});
    EXPECT_NEAR(joystick.Horizontal(), 1, 0.01f);
    EXPECT_NEAR(joystick.Vertical(), 0, 0.01f);
}

TEST_F(JoystickTest, DeadZoneLockedAxesAndSnappingShapeTheTilt) {
    const auto tiltAt = [&](const Vec2& radii) {
        Down(0, {500, 800});
        Move(0, Vec2(500, 800) + radii * Radius);
        const Vec2 tilt = joystick.Direction();
        Up(0, {500, 800});
        return tilt;
    };
    joystick.deadZone = 0.2f;
    EXPECT_EQ(tiltAt({0.15f, 0}), Vec2(0));
    EXPECT_NEAR(tiltAt({0.5f, 0}).x, 0.5f, 0.01f);
    joystick.snapX = true;
    EXPECT_EQ(tiltAt({0, 0.8f}).x, 0);
    EXPECT_EQ(tiltAt({-0.5f, 0.5f}).x, -1);
    joystick.axisOptions = AxisOptions::Horizontal;
    EXPECT_EQ(tiltAt({0.3f, 0.8f}), Vec2(1, 0));
}

TEST_F(JoystickTest, AFingerLiftedWhileTimeStandsLetsGoWhenItMovesOn) {
    Down(0, {300, 400});
    Move(0, {300 + Radius, 400});
    TimeRequest slow(0.05f);
    Up(0, {300 + Radius, 400});
    EXPECT_NEAR(joystick.Horizontal(), 1, 0.01f);
    Down(1, {700, 700});  // a new finger takes over
    EXPECT_NEAR(RingMiddle().x, 700, 1);
    EXPECT_EQ(joystick.Direction(), Vec2(0));
    Move(1, {700, 700 - Radius});
    Up(1, {700, 700 - Radius});
    slow.Release();
    world.Frame();
    EXPECT_EQ(joystick.Direction(), Vec2(0));
    EXPECT_FALSE(IsRingShown());
}

TEST_F(JoystickTest, TheFirstHoldFillsWhateverHoldsIt) {
    const TestFolder folder;
    Object& save = Object::Create("save");
    save.Add<SaveAndLoad>();
    save.SetActive(true);
    int held = 0;
    joystick.onHoldTriggered.emplace_back([&held] { held++; });
    world.Frame();

    EventManager::TriggerEvent(EventName::onGamePlayReady);
    Down(0, {300, 400});
    world.Simulate(0.25f);
    EXPECT_NEAR(joystick.allFillImages[0]->fill, 0.5f, 0.1f);
    Up(0, {300, 400});
    EXPECT_EQ(joystick.allFillImages[0]->fill, 0);
    Input::Key("W", true);
    world.Simulate(0.6f);
    EXPECT_EQ(held, 1);
    Input::Key("W", false);
    world.Simulate(0.1f);
    Down(0, {300, 400});
    world.Simulate(1);
    EXPECT_EQ(held, 1);
}
