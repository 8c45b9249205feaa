#include "game/events/ItemSpawnOnMap.h"

#include <algorithm>

#include "engine/time/Time.h"
#include "engine/tween/Tween.h"
#include "game/core/EventManager.h"
#include "game/player/Hero.h"
#include "game/run/ChapterController.h"
#include "game/run/town/Arena.h"

void ItemSpawnOnMap::OnCreate() {
    using EventManager::RegisterEvent;
    using enum EventName;
    RegisterEvent(onObjectOnMapDisappear, {this, &ItemSpawnOnMap::HideAllMapObject_SpecialEvent});
    RegisterEvent(onObjectOnMapAppear, {this, &ItemSpawnOnMap::RevealAllMapObject_SpecialEvent});
    RegisterEvent(onChapterEndOrRestartRun, {this, &ItemSpawnOnMap::ResetAll});
}

void ItemSpawnOnMap::AddPropsOf(const Object& tile, const std::vector<Ref<Object>>& props) {
    Tile& added = tiles.emplace_back(Tile{tile, {}});
    for (const Ref<Object>& prop : props) {
        added.props.push_back({prop, prop->transform.LocalPosition(), prop->name == Arena::Car});
    }
}

/// For a boss, all of the town makes way by itself.
void ItemSpawnOnMap::HideAllMapObject_SpecialEvent() {
    const auto* run = ChapterController::Instance();
    if (!IsMapHidden() && !(run && run->isBossWave)) hiding = StartRoutine(HideAroundHero());
}

/// Like a wave that runs from him to where the fog begins, and then goes with him.
Routine ItemSpawnOnMap::HideAroundHero() {
    constexpr float Speed = 60, Farthest = 60;
    for (float reach = 0;; reach = std::min(reach + Speed * Time::Delta(), Farthest)) {
        HideWithin(reach);
        co_await NextFrame();
    }
}

void ItemSpawnOnMap::HideWithin(float reach) {
    for (Tile& tile : tiles) {
        const Vec3 hero = tile.object->transform.ToLocal(Hero::Place());
        for (Prop& prop : tile.props) {
            if (!prop.isHidden && LengthSquared(Flat(prop.rest - hero)) < reach * reach) Hide(prop);
        }
    }
}

void ItemSpawnOnMap::Hide(Prop& prop) {
    constexpr float Depth = 30, Sinks = 2, Shrinks = 0.5f;
    prop.isHidden = true;
    Transform& place = prop.object->transform;
    Tween::KillAll(*prop.object);
    if (prop.isCar) {
        Tween::Scale(place, 0, Shrinks).SetEase(Ease::InBack);
    } else {
        Tween::MoveLocalY(place, prop.rest.y - Depth, Sinks).SetEase(Ease::InQuad);
    }
}

template <class Visit>
void ItemSpawnOnMap::ForEachHidden(Visit&& visit) {
    StopRoutine(hiding);
    for (Tile& tile : tiles) {
        for (Prop& prop : tile.props) {
            if (!std::exchange(prop.isHidden, false)) continue;
            Tween::KillAll(*prop.object);
            visit(prop);
        }
    }
}

void ItemSpawnOnMap::RevealAllMapObject_SpecialEvent() {
    constexpr float Rises = 1.5f, Grows = 0.5f;
    ForEachHidden([](Prop& prop) {
        Transform& place = prop.object->transform;
        if (prop.isCar) {
            Tween::Scale(place, 1, Grows).SetEase(Ease::OutBack);
        } else {
            Tween::MoveLocalY(place, prop.rest.y, Rises);
        }
    });
}

void ItemSpawnOnMap::ResetAll() {
    ForEachHidden([](Prop& prop) {
        prop.object->transform.SetLocalPosition(prop.rest);
        prop.object->transform.SetLocalScale(1);
    });
}
