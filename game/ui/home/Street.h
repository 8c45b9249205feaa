#pragma once
#include "engine/cameras/VirtualCamera.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/AirLayer.h"

class Animator;
class ArmIKHandler;

/// The evening street behind all screens between two runs: the hero waits on the roof of a wreck, with the horde at his
/// feet. There is one of it, high above the arena; everybody in it moves in real time, and the camera glides from one
/// screen's view to the next.
class Street : public Component {
public:
    /// From where it is seen, in an upright window and in a wide one.
    struct View {
        Vec3 upright, wide;
    };
    static constexpr View HomeView{{0, 2.75f, -8.4f}, {2.2f, 2.6f, -7.4f}};
    static constexpr View WeaponView{{-0.12f, 2.9f, -7.2f}, {1.75f, 2.9f, -5.6f}};

    /// Built when it is first seen.
    static Street& Open(const View& view);
    static void Close();

    /// He shows what he fights with; without a weapon his hands are free.
    void HoldUp(const std::string& weapon);
    /// Darkness that grows towards the lower edge of a screen before it, so that what lies there reads well.
    static void ShadeBelow(Object& canvas);

    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    View view{}, before{}, goal{};
    Tween gliding;
    Ref<Animator> hero;
    Ref<VirtualCamera> camera;
    Ref<Object> held;
    Ref<ArmIKHandler> secondHand;  // at a long gun
    AirLayer air;

    static Street& Build();
    void LookFrom(const View& next);
    Object& Put(const std::string& model, const Vec3& place, float yaw = 0);
    Object& PutPosed(const std::string& figure, const Vec3& place, float yaw, const char* state, float at);
    void LayGround();
    void PaintSky();
    void AddHouses();
    void AddHorde();
    void AddHero();
    void HoldWithBothHands();
    void CutToArena();
};
