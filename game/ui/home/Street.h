#pragma once
#include <string>

#include "engine/cameras/VirtualCamera.h"
#include "engine/core/Record.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/AirLayer.h"

class Animator;
class Image;
class Plate;

/// The weather behind home, by the name of the chapter that is to come: data/backdrops.json.
struct Backdrop {
    Color skyTop = Hex("#24135e"), skyBottom = Hex("#d8386c"), glow{1, 0.42f, 0.08f, 0.6f};
    Vec3 sun{1.55f, 1.08f, 0.72f}, fog{0.30f, 0.10f, 0.34f};
    std::string chapterVFX_BG;  // an effect around the hero

    RECORD(skyTop, skyBottom, glow, sun, fog, chapterVFX_BG)
};

/// The street behind all screens between two runs: the hero waits on the roof of a wreck, with the horde at his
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
    /// Its weather turns with the chapter that is to come.
    static void ShowChapter(const std::string& name);

    /// He shows what he fights with, in both hands if it is long; without a weapon they are free.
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
    Ref<Plate> sky;
    Ref<Image> glow;
    Ref<Object> weather;
    std::string chapter;  // whose weather it is
    Backdrop look, lookBefore, lookToCome;
    Tween turning;
    AirLayer air;

    static Street& Build();
    void LookFrom(const View& next);
    void TurnTo(const Backdrop& next);
    void Show(const Backdrop& newLook);
    Object& Put(const std::string& model, const Vec3& place, float yaw = 0);
    Object& PutPosed(const std::string& figure, const Vec3& place, float yaw, const char* state, float at);
    void LayGround();
    void PaintSky();
    void AddHouses();
    void AddHorde();
    void AddHero();
    void CutToArena();
};
