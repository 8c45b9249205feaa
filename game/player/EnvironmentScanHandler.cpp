#include "game/player/EnvironmentScanHandler.h"

#include <algorithm>
#include <array>
#include <span>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/EventManager.h"
#include "game/core/ITakeDamage.h"
#include "game/events/NavigationHandler.h"
#include "game/ui/run/GamePlayUIHandler.h"

void EnvironmentScanHandler::OnCreate() {
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &EnvironmentScanHandler::ClearTargetObj});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &EnvironmentScanHandler::ClearTargetObj});
}

/// Nobody survives on a step, a barrel or a wall, nor on a car that blows up.
bool EnvironmentScanHandler::IsIsland(const Collider& collider) const {
    if (collider.object.FindInParents<ITakeDamage>()) return false;
    const Shape shape = collider.WorldShape();
    const float width = 2 * (std::min(shape.core.x, shape.core.z) + shape.radius);
    return collider.object.tag == climbableTag && shape.WorldBounds().Max().y >= lowest && width >= narrowest;
}

std::span<Collider* const> EnvironmentScanHandler::Islands(std::span<Collider*> found) const {
    const int count = Physics::OverlapSphere(transform.Position(), scanRadius, found, climbableLayer);
    const auto end = std::partition(found.begin(), found.begin() + count,
                                    [this](const Collider* collider) { return IsIsland(*collider); });
    return {found.begin(), end};
}

/// Rather one from which he can jump to the next.
Object* EnvironmentScanHandler::FindNearest() const {
    constexpr float Alone = 1e6f;
    std::array<Collider*, MostFound> results;
    const auto islands = Islands(results);
    const auto hasNeighbour = [&](const Collider& island) {
        return std::ranges::any_of(islands, [&](const Collider* other) {
            const Vec3 shore = island.ClosestPoint(other->WorldBounds().center);
            return other != &island && Length(Flat(other->ClosestPoint(shore) - shore)) <= jump;
        });
    };
    const auto effort = [&](const Collider* island) {
        const float away = LengthSquared(island->transform.Position() - transform.Position());
        return hasNeighbour(*island) ? away : away + Alone;
    };
    const auto nearest = std::ranges::min_element(islands, {}, effort);
    return nearest == islands.end() ? nullptr : &(*nearest)->object;
}

Object* EnvironmentScanHandler::FindNextShore(const Object* here) const {
    std::array<Collider*, MostFound> results;
    const Vec3 place = transform.Position();
    Object* next = nullptr;
    float shortest = scanRadius;
    for (const Collider* island : Islands(results)) {
        const float way = Length(Flat(island->ClosestPoint(place) - place));
        if (&island->object == here || way >= shortest) continue;
        next = &island->object;
        shortest = way;
    }
    return next;
}

Vec3 EnvironmentScanHandler::GetHighestPoint(const Object& obj) const {
    const Bounds solid = obj.Get<Collider>()->WorldBounds();
    Vec3 highest{solid.center.x, solid.Max().y, solid.center.z};
    bool isFirst = true;
    obj.ForEachInChildren<ModelRenderer>([&](const ModelRenderer& part) {
        const Bounds bounds = part.WorldBounds();
        if (!isFirst && bounds.Max().y <= highest.y) return;
        highest = {bounds.center.x, bounds.Max().y, bounds.center.z};
        isFirst = false;
    });
    return highest;
}

Object* EnvironmentScanHandler::StartScanNearestHighestPoint() {
    constexpr Vec3 AboveGround{0, 0.1f, 0};
    island = FindNearest();
    if (!island || !createDebugPoint) return nullptr;
    if (targetObj) targetObj->Destroy();
    const bool isSeen = bool(debugPointPrefab.Build);
    Object& mark = isSeen ? debugPointPrefab.Build() : Object::Create("HighestPoint_Debug");
    mark.transform.SetPosition(GetHighestPoint(*island) + (isSeen ? AboveGround : Zero));
    mark.SetActive(true);
    targetObj = mark;
    return targetObj;
}

Object* EnvironmentScanHandler::CheckEventTypeAndHandleAction() {
    constexpr float CloseEnough = 7;
    Object* target = StartScanNearestHighestPoint();
    NavigationHandler::TriggerTarget(target, CloseEnough);
    if (target) GamePlayUIHandler::ActiveAnyMessage_RedMessage("Reach the target now");
    return target;
}

Object* EnvironmentScanHandler::Ground() const {
    constexpr float Knee = 0.5f, Reach = 0.7f;
    const Hit ground = Physics::Raycast({transform.Position() + Up * Knee, -Up}, Reach, climbableLayer);
    return ground ? &ground.collider->object : nullptr;
}

bool EnvironmentScanHandler::IsReached() const {
    return island && Ground() == island.Get();
}

bool EnvironmentScanHandler::IsLeftBehind() const {
    return !island || !targetObj || Distance(targetObj->transform.Position(), transform.Position()) > 2 * scanRadius;
}

void EnvironmentScanHandler::TriggerVFXAndClear() {
    onReachedTarget_FB.Play();
    ClearTargetObj();
}

void EnvironmentScanHandler::ClearTargetObj() {
    if (!targetObj) return;
    targetObj->SetActive(false);
    NavigationHandler::ClearTarget(targetObj);
}
