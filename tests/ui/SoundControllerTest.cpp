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

TEST(SoundController, HitsAreHeardOnlyWhereTheyAreSeen) {
    TestArena arena;
    Sound::Reset();
    SoundController::PlayWeaponHitSFX(ProjectileType::Pistol, false, {500, 0, 0});
    EXPECT_EQ(Sound::TimesPlayed("pistol_Hitting_SFX"), 0);
    SoundController::PlayWeaponHitSFX(ProjectileType::Pistol, false, arena.Place());
    EXPECT_EQ(Sound::TimesPlayed("pistol_Hitting_SFX"), 1);
}
