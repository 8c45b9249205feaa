#include "game/devtools/Lookout.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/core/Layers.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/player/PlayerController.h"
#include "game/player/pickups/ItemDropBehavior.h"
#include "game/player/pickups/ItemDropController.h"
#include "game/run/ChapterController.h"
#include "game/run/EnemyObjectPoolManager.h"
#include "game/run/town/MapGenerator.h"
#include "game/shop/loot/SpecialLootBoxTrigger.h"

namespace {
constexpr float Interval = 0.5f;  // seconds from one look to the next
constexpr float Patience = 4;     // a blow, a fall or a new street may take as long
}  // namespace

void Lookout::OnStart() {
    StartRoutine(Watch());
}

Routine Lookout::Watch() {
    for (;;) {
        co_await Seconds(Interval);
        std::swap(troubles, before);
        troubles.clear();
        const auto* run = ChapterController::Instance();
        if (run && run->IsWaveRunning()) LookAround();
    }
}

void Lookout::LookAround() {
    LookAtHero(*PlayerController::Instance());
    if (const auto* enemies = EnemyObjectPoolManager::Instance()) {
        enemies->object.ForEachInChildren<EnemyControllerBase>([this](const EnemyControllerBase& enemy) {
            if (enemy.isAlive) LookAt(enemy, enemy.IsClimbing || enemy.IsStepping);
        });
    }
    if (const auto* drops = ItemDropController::Instance()) {
        drops->object.ForEachInChildren<ItemDropBehavior>([this](const ItemDropBehavior& drop) {
            if (drop.IsLying()) LookAt(drop, true);
        });
    }
    object.scene.ForEach<SpecialLootBoxTrigger>([this](const SpecialLootBoxTrigger& box) { LookAt(box); });
}

void Lookout::LookAtHero(const PlayerController& hero) {
    constexpr float LongestScene = 35, LongestWay = 30, Step = 1;
    if (hero.isDead) return;
    LookAt(hero, hero.IsClimbing);
    const bool mayStand = hero.IsFrozen || !ChapterController::Instance()->IsWaveActive();  // he may be in a shop
    if (!hero.IsLed() && !mayStand) Note(hero, "can't be led", LongestScene);
    const Vec3& place = hero.transform.Position();
    const bool getsOn = hero.Movement == Zero || Distance(place, lastWay) > Step;
    getsOn ? void(lastWay = place) : Note(hero, "gets nowhere", LongestWay);
}

void Lookout::LookAt(const Component& who, bool isOnAWall) {
    constexpr float Deep = -1, Beyond = 0.5f, Chest = 1.2f, Thin = 0.1f;
    if (!who.object.IsActive()) return;
    const Vec3& place = who.transform.Position();
    if (!(place.y > Deep)) Note(who, "is below the ground", Patience);  // or nowhere at all
    // While a boss enters, all of the arena moves.
    if (!PlayerController::Instance()->IsControllable) return;
    if (Distance(place, MapGenerator::WithinBorder(place)) > Beyond) Note(who, "is beyond the border", Patience);
    const Filter walls(Layer::Mask(Layer::Environment, Layer::MutualPlatform), false);
    if (!isOnAWall && Physics::Touches(Shape::Sphere(place + Up * Chest, Thin), walls))
        Note(who, "is in a wall", Patience);
}

/// Tells it once, when it has lasted for so long.
void Lookout::Note(const Component& who, const char* what, float seconds) {
    const auto known = std::ranges::find_if(
        before, [&](const Trouble& trouble) { return trouble.who == &who && trouble.what == what; });
    const int looks = known == before.end() ? 1 : known->looks + 1;
    troubles.push_back({&who, what, looks});
    if (looks != int(seconds / Interval)) return;
    const Vec3& place = who.transform.Position();
    Log::Error(who, what, " at ", Fixed(place.x, 1), " ", Fixed(place.y, 1), " ", Fixed(place.z, 1), " in wave ",
               ChapterController::Instance()->currentWave, ", after ", int(Time::Now()), " s");
}
