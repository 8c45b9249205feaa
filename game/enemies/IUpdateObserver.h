#pragma once

class EnemyControllerBase;
class Transform;

/// What the enemies' scheduler drives: the near ones always, those farther away less often.
class IUpdateObserver {
public:
    int observerPlace = -1;  // in the scheduler's list; -1: not in it

    virtual ~IUpdateObserver() = default;

    virtual bool IsDead() const = 0;  // gets no more ticks, and is forgotten
    virtual Transform& CachedTransform() = 0;
    virtual void ObservedUpdate() = 0;                                 // of each frame
    virtual void ObservedFixedUpdate() {}                              // of each physics step
    virtual void ObservedLateUpdate() {}                               // after the frame
    virtual EnemyControllerBase* BaseController() { return nullptr; }  // whose body the scheduler moves
};
