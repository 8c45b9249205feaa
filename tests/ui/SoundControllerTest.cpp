#include <gtest/gtest.h>

#include "engine/sound/Sound.h"
#include "game/core/EventManager.h"
#include "game/ui/SoundController.h"
#include "tests/TestArena.h"

TEST(SoundController, MusicFollowsTheRun) {
    TestArena arena;
    EXPECT_EQ(Sound::Music().sound, "fight");
    struct Case {
        EventWith<> event;
        float music, effects;
    };
    for (const auto& [event, music, effects] : {Case{EventName::onHordeStart, 2.5f, 0.65f},
                                                {EventName::onWaveEnd, 0.3f, 1},
                                                {EventName::OnWaveStart, 1, 1}}) {
        EventManager::TriggerEvent(event);
        EXPECT_EQ(Sound::Mixer().musicVolume, music);
        EXPECT_EQ(Sound::Mixer().effectsVolume, effects);
    }
    EventManager::TriggerEvent(EventName::onHordeStart);
    EventManager::TriggerEvent(EventName::onChapterEndOrRestartRun);
    EXPECT_EQ(Sound::Music().sound, "home");
    EXPECT_EQ(Sound::Mixer().musicVolume, 1);
}

TEST(PitchController, EachMomentHasItsPitchAndNoneOutlivesIt) {
    using enum EventName;
    constexpr float Soon = 1.2f;
    const struct {
        std::vector<EventWith<>> events;
        float music, effects;
    } moments[] = {{{onLevelUpPanelOpened}, 1, 0.8f},
                   {{onLevelUpPanelOpened, onLevelUpPanelClosed}, 1, 1},
                   {{multiKillActive}, 0.7f, 1},
                   {{multiKillActive, OnWaveStart}, 1, 1},
                   {{multiKillActive, onChapterEndOrRestartRun}, 1, 1},
                   {{onHordeStart}, 1.08f, 0.85f},
                   {{onHordeStart, multiKillActive, onLevelUpPanelOpened}, 1.08f, 0.85f},
                   {{onHordeStart, onHordeEnd}, 1, 1},
                   {{onHordeStart, onHordeEnd, multiKillActive}, 0.7f, 1}};
    for (const auto& moment : moments) {
        SCOPED_TRACE(&moment - moments);
        TestArena arena;
        for (const EventWith<>& event : moment.events) {
            EventManager::TriggerEvent(event);
            arena.Simulate(Soon);
        }
        EXPECT_NEAR(Sound::Mixer().musicPitch, moment.music, 0.001f);
        EXPECT_NEAR(Sound::Mixer().effectsPitch, moment.effects, 0.001f);
        arena.Simulate(10);
        if (moment.events.back().name == onHordeStart) {
            EXPECT_NEAR(Sound::Mixer().musicPitch, 1, 0.001f) << "it doesn't last for ever";
        }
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
