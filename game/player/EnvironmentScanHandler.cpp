#include "game/player/EnvironmentScanHandler.h"

#include <array>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/EventManager.h"
#include "game/events/NavigationHandler.h"
#include "game/ui/run/GamePlayUIHandler.h"

void EnvironmentScanHandler::OnCreate() {
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &EnvironmentScanHandler::ClearTargetObj});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &EnvironmentScanHandler::ClearTargetObj});
}

const Object* EnvironmentScanHandler::FindNearest() const {
    std::array<Collider*, 150> results;
    const int count = Physics::OverlapSphere(transform.Position(), scanRadius, results, climbableLayer);
    const Object* nearest = nullptr;
    float shortest = 0;
    for (int i = 0; i < count; i++) {
        const Object& candidate = results[size_t(i)]->object;
        const float distance = LengthSquared(candidate.transform.Position() - transform.Position());
        if (candidate.tag != climbableTag || (nearest && distance >= shortest)) continue;
        nearest = &candidate;
        shortest = distance;
    }
    return nearest;
}

Vec3 EnvironmentScanHandler::GetHighestPoint(const Object& obj) const {
    Vec3 highest = obj.transform.Position();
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
    const Object* nearest = FindNearest();
    if (!nearest || !createDebugPoint) return nullptr;
    if (targetObj) targetObj->Destroy();
    const bool isSeen = bool(debugPointPrefab.Build);
    Object& mark = isSeen ? debugPointPrefab.Build() : Object::Create("HighestPoint_Debug");
    mark.transform.SetPosition(GetHighestPoint(*nearest) + (isSeen ? AboveGround : Zero));
    mark.SetActive(true);
    targetObj = mark;
    return targetObj;
}

void EnvironmentScanHandler::CheckEventTypeAndHandleAction() {
    constexpr float CloseEnough = 7;
    Object* target = StartScanNearestHighestPoint();
    NavigationHandler::TriggerTarget(target, CloseEnough);
    GamePlayUIHandler::ActiveAnyMessage_RedMessage("Reach the target now");
}

void EnvironmentScanHandler::TriggerVFXAndClear() {
    onReachedTarget_FB.Play();
    ClearTargetObj();
    NavigationHandler::TriggerTarget(nullptr, 4);
}

void EnvironmentScanHandler::ClearTargetObj() {
    if (targetObj) targetObj->SetActive(false);
}
