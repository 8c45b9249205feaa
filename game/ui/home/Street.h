#pragma once
#include "engine/cameras/VirtualCamera.h"
#include "engine/visuals/AirLayer.h"

class Animator;

/// An evening street behind the screens between two runs: the hero waits on the roof of a wreck, with the horde at his
/// feet. It lies high above the arena, and everybody in it moves in real time.
class Street : public Component {
public:
    /// From where it is seen, in an upright window and in a wide one.
    struct View {
        Vec3 upright, wide;
    };
    static constexpr View WeaponView{{-0.12f, 2.9f, -7.2f}, {1.75f, 2.9f, -5.6f}};

    /// Switched off.
    static Street& Create(const View& view);

    /// He shows what he fights with.
    void HoldUp(const std::string& weapon);

    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    View view{};
    Ref<Animator> hero;
    Ref<VirtualCamera> camera;
    Ref<Object> held;
    AirLayer air;

    Object& Put(const std::string& model, const Vec3& place, float yaw = 0);
    Object& PutPosed(const std::string& figure, const Vec3& place, float yaw, const char* state, float at);
    void LayGround();
    void PaintSky();
    void AddHouses();
    void AddHorde();
    void AddHero();
    void CutToArena();
};
