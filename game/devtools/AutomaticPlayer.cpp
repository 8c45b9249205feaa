#include "game/devtools/AutomaticPlayer.h"

#include <array>
#include <cmath>

#include "engine/input/Input.h"
#include "engine/interface/Interface.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/build/choice/LevelUpUIHandler.h"
#include "game/core/Layers.h"
#include "game/devtools/Lookout.h"
#include "game/devtools/ThriftyBuyer.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/attacks/SkillIndicator.h"
#include "game/events/NavigationHandler.h"
#include "game/events/lava/EventOnMapHandler.h"
#include "game/events/lava/UnstablePlatform.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/player/EnvironmentScanHandler.h"
#include "game/player/Hero.h"
#include "game/player/PlayerController.h"
#include "game/run/ChapterController.h"
#include "game/save/SaveGameClass.h"
#include "game/shop/ShopController.h"
#include "game/ui/UIManager.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

void AutomaticPlayer::OnCreate() {
    object.Add<Lookout>();
}

void AutomaticPlayer::OnUpdate() {
    const auto* screens = UIManager::Instance();
    if (Time::IsPaused() || (screens && screens->IsAtHome())) return Agree();
    timer -= Time::Delta();
    if (timer > 0 || !PlayerController::Instance()) return;
    constexpr float Tap = 0.12f;  // on an island he steers in small taps
    timer = ground == Footing::Plain ? reaction : Tap;
    const auto* shop = ShopController::Instance();
    if (shop && shop->IsOpen()) return Shop();
    if (Interface::Focused()) return Agree();  // a menu has come up: steering would move through it
    if (standsStill) return;
    constexpr float Gently = 0.05f;  // on an island one step too many is a bath
    heading = Decide();
    const float tilt = ground == Footing::Island && isCalm && LavaAhead(heading) == 0 ? Gently : 1;
    Input::Post({.kind = InputEvent::Kind::Stick, .position = Vec2(heading.x, heading.z) * tilt});
}

/// To whatever stops the fight, or begins one. Of three skills he takes any.
void AutomaticPlayer::Agree() {
    auto* choice = LevelUpUIHandler::Instance();
    if (choice && choice->IsOpen()) return choice->ActiveSkillViaButton(whims.Index(int(choice->cards.skills.size())));
    const auto* screens = UIManager::Instance();
    const bool isLost = screens && screens->isOnShopNow;  // where he has nothing to buy with
    for (const bool isDown : {true, false}) Input::Key(isLost ? "Escape" : "Return", isDown);
}

void AutomaticPlayer::Shop() {
    auto& shop = *ShopController::Instance();
    if (Hands(Saved()).FirstPair()) return shop.DoMergeAll();
    const ShopOffer* wish = ThriftyBuyer::Choose(shop.cachedOffers, shop.boughtSlots);
    wish ? shop.Take(wish->SlotIndex) : shop.FadeOutAndCloseShopPanel();
}

/// Weighs sixteen ways against each other.
Vec3 AutomaticPlayer::Decide() {
    constexpr int Ways = 16;
    constexpr float Habit = 0.35f;  // how gladly he runs on as he did
    const Vec3 place = Flat(PlayerController::Instance()->transform.Position());
    ChangeMind(place);
    ground = FindFooting();
    const Vec3 goal = WayToGoal(place), wish = WishAmongEnemies(place) + WayToPickup(place) + goal;
    Vec3 best = heading;
    float mostWorth = -1e9f;
    const auto* weather = StepDayNightCycle::Instance();
    const bool isFreezing = weather && weather->CurrentWeather == WeatherType::Snowy && heading == Zero;
    if (ground == Footing::Island && !isFreezing) {  // he may as well stay where he is
        best = Zero;
        mostWorth = -DangerAhead(place, Zero, goal) - BlowsAhead(place, Zero) - ShotsAhead(place, Zero);
        isCalm = mostWorth > -1;
    }
    for (int i = 0; i < Ways; i++) {
        const Vec3 way = Euler(0, 360.0f * float(i) / Ways, 0) * Forward;
        float worth =
            Dot(way, wish) + Habit * Dot(way, heading) - DangerAhead(place, way, goal) - BlowsAhead(place, way);
        if (ground == Footing::Island || ground == Footing::Shaky) worth -= LavaAhead(way) + ShotsAhead(place, way);
        if (worth <= mostWorth) continue;
        mostWorth = worth;
        best = way;
    }
    return best;
}

Vec3 AutomaticPlayer::WishAmongEnemies(const Vec3& place) const {
    constexpr float Sight = 20;
    Vec3 middle = Zero, nearest = Zero;
    float distance = Sight;
    int count = 0;
    EnemyJobBurstController::Instance()->ForEachNear(place, Sight, [&](EnemyControllerBase& enemy, ITakeDamage&) {
        const Vec3 way = Flat(enemy.transform.Position()) - place;
        middle += way;
        count++;
        if (Length(way) >= distance) return;
        distance = Length(way);
        nearest = way;
    });
    if (count == 0) return heading;
    const Vec3 around = Normalize(Cross(Up, middle)) * turn;
    const float wanted = ChapterController::Instance()->isBossWave ? comfortableWithBoss : comfortable;
    const float crowded = Clamp((wanted - distance) / wanted, -1, 1);  // below 0 he comes closer
    return around - Normalize(nearest) * crowded * 1.5f;
}

Vec3 AutomaticPlayer::WayToPickup(const Vec3& place) {
    constexpr float Reach = 9, Greed = 0.8f;
    std::array<Collider*, 32> things;
    const int count = Physics::Overlap(Shape::Sphere(place, Reach), things, Layer::Mask(Layer::PlayerItem));
    Vec3 nearest = Zero;
    for (int i = 0; i < count; i++) {
        const Vec3 way = Flat(things[size_t(i)]->transform.Position()) - place;
        if (nearest == Zero || Length(way) < Length(nearest)) nearest = way;
    }
    return Normalize(nearest) * Greed;
}

/// Where the arrow leads, unless that is an enemy. Once he is there and a fight has begun, it leads nowhere new. Out of
/// lava he finds the way by himself, and away from what gives way.
Vec3 AutomaticPlayer::WayToGoal(const Vec3& place) const {
    constexpr float Urge = 2, Burning = 24;  // in lava nothing else matters
    if (ground == Footing::Lava || ground == Footing::Shaky) {
        const UnstablePlatform* platform = UnstablePlatform::UnderHero();
        const Object* shore = EnvironmentScanHandler::Instance()->FindNextShore(platform ? &platform->object : nullptr);
        return shore ? Normalize(Flat(shore->transform.Position()) - place) * Burning : Zero;
    }
    const auto* guide = NavigationHandler::Instance();
    const Object* goal = guide ? guide->target.Get() : nullptr;
    const auto* enemy = goal ? goal->Get<EnemyControllerBase>() : nullptr;
    if (!goal || (enemy && enemy->state) || ChapterController::Instance()->isEventPlaying) return Zero;
    return Normalize(Flat(goal->transform.Position()) - place) * Urge;
}

/// How many teeth wait where he would be in a moment, and whether a wall does.
float AutomaticPlayer::DangerAhead(const Vec3& place, const Vec3& way, const Vec3& goal) const {
    constexpr float Ahead = 3.5f, Bite = 3, Chest = 1.1f, Wall = 1.5f, Straight = 1.8f;
    const float height = PlayerController::Instance()->transform.Position().y;
    float danger = 0;
    for (const float metres : {Ahead / 2, Ahead}) {
        const Vec3 there =
            place + way * metres + Up * (ground == Footing::Plain ? 0 : height);  // who is below can't bite
        EnemyJobBurstController::Instance()->ForEachNear(there, Bite, [&](EnemyControllerBase& enemy, ITakeDamage&) {
            danger += 1 - Length(Flat(enemy.transform.Position()) - there) / Bite;
        });
    }
    const Vec3 eyes = place + Up * (height + Chest);
    if (way == Zero) return danger;
    const Hit wall = Physics::Raycast({eyes, way}, Ahead, Filter(Layer::Mask(Layer::Environment), false));
    const bool isOnHisWay = wall && Dot(way, goal) > Straight && wall.collider->object.tag == Tag::ClimbableObject;
    if (wall && !isOnHisWay) danger += Wall;
    return danger;
}

AutomaticPlayer::Footing AutomaticPlayer::FindFooting() {
    if (!EventOnMapHandler::IsLavaThere()) return Footing::Plain;
    if (EventOnMapHandler::DepthAt(Hero::Place()) > 0) return Footing::Lava;
    const UnstablePlatform* platform = UnstablePlatform::UnderHero();
    const bool isSafe = !IsLavaBelow(Hero::Place()) && !(platform && platform->IsGivingWay());
    return isSafe ? Footing::Island : Footing::Shaky;
}

bool AutomaticPlayer::IsLavaBelow(const Vec3& place) {
    constexpr float Above = 1, Deep = 20;
    const Hit ground =
        Physics::Raycast({place + Up * Above, -Up}, Deep, Filter(Layer::Mask(Layer::Environment), false));
    return ground && EventOnMapHandler::DepthAt(ground.point) > 0;
}

/// He may hop through a little of it to the next high ground.
float AutomaticPlayer::LavaAhead(const Vec3& way) {
    constexpr float Step = 0.8f, Stride = 3, Sight = 8, Hop = 3.3f, Fear = 12;
    float lava = 0;
    int dry = 0;  // steps without a break: he must be able to stop there
    for (float metres = Step; metres < Sight; metres += Step) {
        const bool isLava = IsLavaBelow(Hero::Place() + way * metres);
        dry = isLava ? 0 : dry + 1;
        if (isLava) lava += Step;
        if (dry > 1 && (lava > 0 || metres > Stride)) break;
    }
    return lava > Hop ? Fear : lava > 0 ? 1.2f + 0.4f * lava : 0;
}

/// How many blows would find him on this way, each at its time. Until then he may run through their marks. Like a
/// person he takes in one mark after the other.
float AutomaticPlayer::BlowsAhead(const Vec3& place, const Vec3& way) const {
    constexpr float Fear = 4, Moment = 0.25f;
    const auto& hero = *PlayerController::Instance();
    float danger = 0, sinceLast = 1e9f;  // seconds since he has seen the mark before
    for (const SkillIndicatorHandler* mark : SkillIndicatorHandler::Shown()) {
        sinceLast = std::min(mark->Age(), sinceLast) - noticing;
        if (sinceLast < 0) break;
        const float left = std::max(mark->SecondsLeft(), 0.0f);
        for (const float seconds : {left, left + Moment}) {
            if (mark->Covers(place + way * hero.moveSpeed * seconds)) danger += Fear;
        }
    }
    return danger;
}

/// Who can't run far has to step aside: what flies would strike him there.
float AutomaticPlayer::ShotsAhead(const Vec3& place, const Vec3& way) {
    constexpr float Sight = 7, Stride = 1.2f, Near = 0.8f, Fear = 13;  // a moment in the lava is better
    float danger = 0;
    for (const BulletCore* shot : BulletPoolingManager::Instance()->LiveBullets()) {
        const Vec3 from = Flat(shot->transform.Position()) - place, path = way * Stride - from;
        if (!shot->settings.isEnemyBullet || Length(from) > Sight) continue;
        const float along = Dot(path, shot->direction);
        if (along > 0 && Length(path - shot->direction * along) < Near) danger += Fear;
    }
    return danger;
}

/// From time to time he turns round; at once where he gets no further.
void AutomaticPlayer::ChangeMind(const Vec3& place) {
    constexpr float Between = 12, Stuck = 0.3f;
    sinceWhim += reaction;
    const bool isStuck = heading != Zero && Distance(place, lastPlace) < Stuck && sinceWhim > 1;
    lastPlace = place;
    if (!isStuck && sinceWhim < Between) return;
    sinceWhim = 0;
    turn = -turn;
    if (isStuck) heading = Euler(0, whims.Range(0, 360), 0) * Forward;
}
