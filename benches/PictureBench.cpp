#include "benches/Measure.h"
#include "engine/cameras/Camera.h"
#include "engine/core/Text.h"
#include "engine/picture/Renderer.h"
#include "engine/visuals/Shapes.h"
#include "game/events/fog/FogObstacle.h"
#include "game/events/fog/InteractiveFogSystem.h"
#include "game/events/lava/LavaFloor.h"
#include "game/events/lava/LavaShore.h"
#include "game/events/sky/DarkNight.h"
#include "tools/stages/Stage.h"

namespace {
/// Three hundred animated enemies around the hero, with arena, shadows and interface, as a machine without GPU draws
/// them.
class Horde {
public:
    World world;
    std::unique_ptr<Renderer> renderer = Renderer::OffScreen(1280, 720);

    /// -1 lets the game pick what suits this machine.
    explicit Horde(int quality = Quality::Software, const char* stage = "horde") {
        renderer->SetQuality(quality);
        Stage::Find(stage)->fill(world, {});
        Draw(3);  // loads and compiles
    }

    /// Milliseconds for each of several frames in a row, the game's own work included.
    double Draw(int frames) {
        return BestMilliseconds(1,
                                [&] {
                                    for (int i = 0; i < frames; i++) {
                                        world.Frame();
                                        Hand();
                                    }
                                    renderer->ReadPixels();
                                }) /
               frames;
    }

    void Hand() {
        Visuals::Fill(renderer->Begin());
        renderer->Submit();
    }
};

double BestFrame(Horde& horde) {
    double best = 1e9;
    for (int round = 0; round < 12; round++) best = std::min(best, horde.Draw(15));
    return best;
}

/// What something adds to a frame. It comes and goes, so that both pictures meet the same machine.
template <class Switch>
double CostOf(Horde& horde, Switch show) {
    double best[] = {1e9, 1e9};
    for (int i = 0; i < 40; i++) {
        const bool isOn = i % 2;
        show(isOn);
        best[isOn] = std::min(best[isOn], horde.Draw(10));
    }
    return best[1] - best[0];
}
}  // namespace

MEASURE(picture_300, "ms") {
    Horde horde(-1);
    horde.Draw(60);  // until it has settled on a quality
    return BestFrame(horde);
}

MEASURE(picture_300_software, "ms") {
    Horde horde;
    return BestFrame(horde);
}

/// While a boss shows all he can, with his arena around him and what he has spilt below.
MEASURE(picture_boss, "ms") {
    constexpr float UntilHeFights = 15;
    constexpr int Frames = 1200;
    Horde boss(Quality::Software, "boss");
    boss.world.Simulate(UntilHeFights);
    return boss.Draw(Frames);
}

/// What the warnings of a late wave add to the picture.
MEASURE(picture_marks, "ms") {
    constexpr int Circles = 14;
    Horde horde;
    Object& warnings = Object::Create("Warnings");
    for (int i = 0; i < Circles; i++) {
        GroundMarker& circle = warnings.CreateChild("Warning").Add<GroundMarker>();
        circle.mark.size = {3, 3};
        circle.mark.fill = 0.6f;
        circle.mark.color = Hex("#ff2410");
        circle.transform.SetPosition({float(i % 5 - 2) * 3, 0, float(i / 5 - 1) * 3});
        circle.object.SetActive(true);
    }
    return CostOf(horde, [&](bool isOn) { warnings.SetActive(isOn); });
}

MEASURE(picture_lava, "ms more than picture_300_software") {
    Horde horde;
    auto& lava = Object::Create("Lava").Add<LavaFloor>();
    lava.reveal = 1;
    lava.transform.SetPosition(Up * 1.1f);
    lava.object.Add<LavaShore>();
    return CostOf(horde, [&](bool isOn) { lava.object.SetActive(isOn); });
}

MEASURE(picture_fog, "ms more than picture_300_software") {
    constexpr int Obstacles = 6;  // the hero, elites and a totem
    Horde horde;
    Object& fog = Object::Create("Fog");
    fog.Add<InteractiveFogSystem>();
    for (int i = 0; i < Obstacles; i++) {
        Object& one = fog.CreateChild("Obstacle");
        one.Add<FogObstacle>();
        one.transform.SetLocalPosition({float(4 * i), 0, 3});
        one.SetActive(true);
    }
    return CostOf(horde, [&](bool isOn) { fog.SetActive(isOn); });
}

/// What the floating lights of a dark night and the hero's lantern add to the picture.
MEASURE(picture_night, "ms") {
    Horde horde;
    DarkNight& night = Object::Create("Night").Add<DarkNight>();
    night.Fade(0);
    night.Rise(SkyColours::Shipped().blue, 0);
    horde.world.Simulate(3);  // until all of them shine
    Object& lantern = *horde.world.scene.FindByName("Lantern light");
    return CostOf(horde, [&](bool isOn) {
        night.SetEnabled(isOn);
        lantern.SetActive(isOn);
    });
}

namespace {
/// What a shader over the whole picture adds to it, with the small picture in which only the hero can be seen.
double CostOf(const char* shader) {
    constexpr int HeroLayer = 8, Coarseness = 3;
    Horde horde(-1);
    horde.Draw(60);
    Camera& main = *Camera::Main();
    Camera& mask = main.object.CreateChild("mask").Add<Camera>();
    mask.order = -1;
    mask.view.layers = 1u << HeroLayer;
    mask.view.silhouettes = true;
    mask.view.target = std::make_shared<const Texture>(Texture{.width = 1280 / Coarseness, .height = 720 / Coarseness});
    horde.world.scene.FindByName("hero")->SetLayer(HeroLayer);
    Material effect{.shader = shader};
    effect.Set("_Intensity", 1);
    effect.Set("_Center", Vec4(0.5f, 0.5f, main.Aspect(), 0));
    effect.Set("_Hero", mask.view.target);
    return CostOf(horde, [&](bool isOn) {
        mask.object.SetActive(isOn);
        main.view.effects.assign(isOn, effect);
    });
}
}  // namespace

MEASURE(picture_star, "ms more than picture_300") {
    return CostOf("speed");
}

MEASURE(picture_time_stop, "ms more than picture_300") {
    return CostOf("stillness");
}

MEASURE(picture_low_health, "ms more than picture_300") {
    return CostOf("grey");
}

MEASURE(menu_over_fight_software, "ms") {
    Horde horde(Quality::Software, "shop");
    return BestFrame(horde);
}

MEASURE(triangles_300, "triangles") {
    return Horde().renderer->LastCost().triangles;
}

MEASURE(draws_300, "draws") {
    return Horde().renderer->LastCost().draws;
}

MEASURE(submit_300, "ms") {
    Horde horde;
    double best = 1e9;
    for (int i = 0; i < 50; i++) {
        horde.world.Frame();
        best = std::min(best, BestMilliseconds(1, [&] { horde.Hand(); }));
        horde.renderer->ReadPixels();  // nothing of the next frame's time is spent waiting
    }
    return best;
}

MEASURE(text_1000, "ms") {
    World world;
    for (int i = 0; i < 1000; i++) {
        WorldLabel& label = Object::Create("number").Add<WorldLabel>();
        label.SetText(Text(100 + i % 900));
        label.object.SetActive(true);
    }
    Frame frame;
    return BestMilliseconds(200, [&] {
        frame.Clear();
        Visuals::Fill(frame);
    });
}
