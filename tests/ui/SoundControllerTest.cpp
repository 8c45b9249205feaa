#include <gtest/gtest.h>

#include <complex>
#include <filesystem>
#include <fstream>

#include "engine/files/Folders.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundPlayer.h"
#include "game/core/EventManager.h"
#include "game/ui/SoundController.h"
#include "tests/TestArena.h"
#include "tests/TestFolder.h"
#include "tests/sound/Speaker.h"
#include "tools/bake/sound/SoundBaker.h"

namespace {
/// Music that is one low tone, and an effect that is a high one: by them one hears how fast the game plays both.
class Tones {
public:
    struct Pitch {
        float music, effects;
    };

    Tones() {
        std::filesystem::copy(Folders::Project() + "/art/synth", folder / "synth");
        Bake("music", Low);
        Bake("sounds", High);
    }
    /// Half a second of a world that goes on meanwhile.
    Pitch Hear(World& world) const {
        constexpr int Frames = 30;
        const Speaker speaker;
        SoundPlayer player(folder / "");
        std::vector<float> heard;
        for (int frame = 0; frame < Frames; frame++) {
            world.Frame();
            const std::vector<SoundRequest> once(frame == 0, {.sound = "tone"});
            player.Play(once, Sound::Mixer(), {.sound = "tone", .start = 1}, World::FrameLength);
            const std::vector<float> more = speaker.Hear(World::FrameLength);
            heard.insert(heard.end(), more.begin(), more.end());
        }
        return {StrongestNear(Low, heard), StrongestNear(High, heard)};
    }

private:
    static constexpr float Low = 400, High = 3000;  // Hz
    const TestFolder folder;

    void Bake(const std::string& kind, float pitch) const {
        const std::string file = folder / (kind + "/tone");
        std::filesystem::create_directory(folder / kind);
        std::ofstream(file + ".lua") << "tone{pitch=" << pitch << ", hold=2}";
        BakeEffect(file + ".lua", file + ".ogg");
    }
    /// As a share of the tone that was baked.
    static float StrongestNear(float tone, const std::vector<float>& heard) {
        float strongest = 0, share = 0;
        for (int percent = 60; percent <= 140; percent++) {
            const float step = 2 * Pi * tone * float(percent) / 100 / Speaker::Rate;
            std::complex<float> sum, turn = 1;
            for (size_t i = 0; i < heard.size(); i += 2, turn *= std::polar(1.0f, step)) sum += heard[i] * turn;
            if (std::abs(sum) <= strongest) continue;
            strongest = std::abs(sum);
            share = float(percent) / 100;
        }
        return share;
    }
};
}  // namespace

TEST(SoundController, MusicFollowsTheRun) {
    TestArena arena;
    EXPECT_EQ(Sound::Music().sound, "fight");
    struct Case {
        EventWith<> event;
        float music, effects;
    };
    for (const auto& [event, music, effects] : {Case{EventName::onHordeStart, 2.5f, 0.65f},
                                                {EventName::onWaveEnd, 0.3f, 1},
                                                {EventName::OnWaveStart, 1, 1},
                                                {EventName::onHordeStart, 2.5f, 0.65f},
                                                {EventName::onPlayerLifeExhausted, 0.3f, 1},
                                                {EventName::onPlayerRevive, 1, 1}}) {
        EventManager::TriggerEvent(event);
        EXPECT_EQ(Sound::Mixer().musicVolume, music);
        EXPECT_EQ(Sound::Mixer().effectsVolume, effects);
    }
    EventManager::TriggerEvent(EventName::onHordeStart);
    EventManager::TriggerEvent(EventName::onChapterEndOrRestartRun);
    EXPECT_EQ(Sound::Music().sound, "home");
    EXPECT_EQ(Sound::Mixer().musicVolume, 1);
}

TEST(PitchController, EachMomentIsHeardAtItsPitchAndNoneOutlivesIt) {
    using enum EventName;
    constexpr float Soon = 1.2f, Hundredth = 0.011f;
    const Tones tones;
    const struct {
        std::vector<EventWith<>> events;
        float music, effects;
    } moments[] = {{{onLevelUpPanelOpened}, 1, 0.8f},
                   {{onLevelUpPanelOpened, onLevelUpPanelClosed}, 1, 1},
                   {{onLevelUpPanelOpened, onChapterEndOrRestartRun}, 1, 1},
                   {{multiKillActive}, 0.7f, 1},
                   {{multiKillActive, OnWaveStart}, 1, 1},
                   {{multiKillActive, onChapterEndOrRestartRun}, 1, 1},
                   {{onHordeStart}, 1.08f, 0.85f},
                   {{onHordeStart, multiKillActive, onLevelUpPanelOpened}, 1.08f, 0.85f},
                   {{onHordeStart, onHordeEnd}, 1, 1},
                   {{onHordeStart, OnPlayerDie}, 1, 1},
                   {{onHordeStart, onHordeEnd, multiKillActive}, 0.7f, 1}};
    for (const auto& moment : moments) {
        SCOPED_TRACE(&moment - moments);
        TestArena arena;
        for (const EventWith<>& event : moment.events) {
            EventManager::TriggerEvent(event);
            arena.Simulate(Soon);
        }
        const auto [music, effects] = tones.Hear(arena);
        EXPECT_NEAR(music, moment.music, Hundredth);
        EXPECT_NEAR(effects, moment.effects, Hundredth);
        if (moment.events.back().name != onHordeStart) continue;
        arena.Simulate(10);
        EXPECT_NEAR(tones.Hear(arena).music, 1, Hundredth) << "it doesn't last for ever";
    }
}

TEST(SoundController, HitsAreHeardOnlyWhereTheyAreSeen) {
    TestArena arena;
    Sound::Reset();
    SoundController::PlayWeaponHitSFX(ProjectileType::Pistol, false, {500, 0, 0});
    EXPECT_EQ(Sound::TimesPlayed("pistol_Hitting_SFX"), 0);
    SoundController::PlayWeaponHitSFX(ProjectileType::Pistol, false, arena.Place());
    EXPECT_EQ(Sound::TimesPlayed("pistol_Hitting_SFX"), 1);
}
