#include "engine/visuals/PhantomFollower.h"

#include "engine/time/Time.h"
#include "engine/visuals/Shapes.h"

void PhantomFollower::OnCreate() {
    object.ForEachInChildren<Trail>([this](Trail& trail) { trails.push_back(&trail); });
}

void PhantomFollower::OnEnable() {
    constexpr float MostFramesPerSecond = 240;
    history.clear();
    history.reserve(size_t(delay * MostFramesPerSecond) + 2);
    for (Trail* trail : trails) trail->Clear();
    hasStarted = false;
}

/// After all moves of the frame: without a delay it stands exactly where the target does.
void PhantomFollower::OnLateUpdate() {
    if (!target || !target->IsActive()) return object.SetActive(false);
    const Transform& now = target->transform;
    const bool isNew = history.empty() || history.back().time < Time::Now();  // a pause may last for hours
    if (isNew) history.push_back({Time::Now(), now.Position(), now.Rotation(), now.Scale()});
    if (!std::exchange(hasStarted, true)) lastAppliedSnap = history.front();
    const double due = Time::Now() - double(delay);
    const auto next = std::ranges::find_if(history, [due](const Snapshot& snap) { return snap.time > due; });
    if (next != history.begin()) lastAppliedSnap = *std::prev(next);
    history.erase(history.begin(), next);

    const Snapshot& snap = lastAppliedSnap;
    transform.SetPose(snap.position + snap.rotation * offsetDirection, snap.rotation);
    transform.SetLocalScale(snap.scale);
}
