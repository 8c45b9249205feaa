// What the camera and the whole picture do in a run.
#include "engine/core/Log.h"
#include "engine/interface/Widgets.h"
#include "engine/physics/Body.h"
#include "game/GameScene.h"
#include "game/bosses/BossFSM.h"
#include "game/devtools/AutomaticPlayer.h"
#include "game/enemies/EnemyCombat.h"
#include "game/enemies/ZombiesNameEnum.h"
#include "game/player/Hero.h"
#include "game/player/PlayerHealth.h"
#include "game/run/EnemyObjectPoolManager.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/Curtain.h"
#include "game/ui/ScreenEffectController.h"
#include "game/weapons/bullets/BulletPoolingManager.h"
#include "tools/stages/Stage.h"

namespace {
/// A fight that nobody loses.
void BeginFight(World& world, int wave = 8) {
    constexpr float UntilTheyAreThere = 7;
    GameScene::BeginGame(world, wave);
    PlayerHealth::Instance()->isInvincibleForever = true;
    Object& player = Object::Create("Automatic player");
    player.Add<AutomaticPlayer>();
    player.SetActive(true);
    world.Simulate(UntilTheyAreThere);
}

void KillBoss(World& world) {
    constexpr int BossWave = 15;
    constexpr float Enters = 8, Fights = 6;
    BeginFight(world, BossWave);
    world.Simulate(Enters + Fights);
    world.scene.Find<BossFSM>()->Get<EnemyCombat>()->ApplyDamage({.damage = 1e6f});
}

/// As out of a chest, before anybody is there.
void ThrowBomb(World& world) {
    GameScene::BeginGame(world, 8);
    world.Simulate(2.6f);
    Object& bomb = *BulletPoolingManager::SpawnElementalProjectile(ElementalProjectile::SuperBomb,
                                                                   Hero::Place() + Vec3(1.2f, 0.5f, 0));
    bomb.SetActive(true);
    bomb.Get<Body>()->velocity = Up * 10.0f;
}

/// Each effect for some seconds, and its name.
class EffectParade : public Component {
public:
    void OnStart() override { StartRoutine(March()); }

private:
    Routine March() {
        constexpr float Each = 3, Pause = 0.8f;
        Canvas& canvas = Canvas::Create("Name", 50);
        Label& name = Widgets::Write(canvas.object, "", 60, {.hangs = Down, .at = {0, 120}, .size = {1000, 90}});
        canvas.object.SetActive(true);
        for (size_t i = 1;; i = i % (MembersOf<ScreenEffectType>.size() - 1) + 1) {
            const ScreenEffectType effect = MembersOf<ScreenEffectType>[i];
            name.SetText(NameOf(effect));
            ScreenEffectController::Play(effect, Each);
            co_await RealSeconds(Each);
            ScreenEffectController::Stop(effect);
            co_await RealSeconds(Pause);
        }
    }
};
}  // namespace

STAGE(moods, "every full-screen effect over a fight, one after the other; or only one: moods InvincibleStar") {
    BeginFight(world);
    if (words.empty()) {
        Object& parade = Object::Create("Parade");
        parade.Add<EffectParade>();
        return parade.SetActive(true);
    }
    constexpr float ForEver = 1e6f;
    for (const std::string& word : words) {
        const auto effect = MemberNamed<ScreenEffectType>(word);
        if (!effect) Log::Warning(word, " is no effect: there are ", MemberList(ScreenEffectType()));
        ScreenEffectController::Play(effect.value_or(ScreenEffectType::None), ForEver);
    }
}

STAGE(director, "a shot of the camera: director elite, boss, kill, face, invader, bomb or victory") {
    const std::string shot = words.empty() ? "elite" : words[0];
    if (shot == "victory") return KillBoss(world);
    if (shot == "bomb") return ThrowBomb(world);
    BeginFight(world);
    auto& enemies = *EnemyObjectPoolManager::Instance();
    const Vec3 hero = PlayerHealth::Instance()->transform.Position();
    if (shot == "face") CameraInGameController::TriggerFollowTarget_FrontView(PlayerHealth::Instance()->object, 2, 0);
    if (shot == "invader")
        CameraInGameController::TriggerFollowTarget(*world.scene.FindByName("Automatic player"), 2.5f, 0.5f);
    if (shot == "elite") enemies.TrySpawnElite(hero, 14);
    if (shot == "kill") CameraInGameController::ActiveUniqueEnemyKillSequence(hero + Forward * 3.0f, "ELITE KILLED!");
    if (shot != "boss") return;
    Object& boss = *enemies.GetFromPool(ZombiesNameEnum::BOSS);
    enemies.TrySpawnBoss(hero + Forward * 10.0f);
    CameraInGameController::ActiveBossAppearCamera(boss, {});
}

STAGE(curtains, "clay rolls over everything: before a run, after a wave, before an angel's offer and after a defeat") {
    struct Rolling : Component {
        void OnStart() override { StartRoutine(Roll()); }
        Routine Roll() {
            using enum ScreenTransitionType;
            for (const ScreenTransitionType type :
                 {WeaponSelected_LoadGamePlay, EndWave, PopUp_Refill_Health, EndChapter_Lose}) {
                co_await RealSeconds(0.5f);
                Curtain::Close(type, [] { Curtain::Open(); });
                co_await RealSeconds(1.5f);
            }
        }
    };
    BeginFight(world);
    Object& rolling = Object::Create("Rolling");
    rolling.Add<Rolling>();
    rolling.SetActive(true);
}
