#pragma once
#include <vector>

#include "engine/scene/Object.h"
#include "engine/tween/Tween.h"

/// Makes an object a pooled copy: it ends after its lifetime and is then free to be used again.
///
/// With soft pooling it stays switched on and hides far below the arena. Used again, it comes back without being
/// enabled, so what has to be set up for each use must not wait for that.
class MiniPoolableObject : public Component {
public:
    float LifeTime = 0;  // seconds of game time; 0: whoever uses the copy ends it
    bool useSoftPooling = false;
    bool canScaleToZeroWhenTimeOut = false;         // shrinks away at its end
    bool canDetachFromParentWhenSetActive = false;  // leaves its parent at its end
    bool canspawnVFXBeforeDeactive = false;
    std::vector<Callback<void()>> onSpawnVFXBeforeDeactive;  // at its end, if the flag above is set
    std::vector<Ref<Component>> parts;  // colliders and all that shows: switched off while the copy hides

    /// Ends the copy's use.
    void Deactivate();
    /// Hidden, and free to be used again.
    bool IsSoftAvailable() const { return isSoftAvailable; }
    /// Brings a hidden copy back; whoever asked for it then puts it in its place.
    void TriggerSoftEnable();
    void SpawnVFX();

    void OnEnable() override { Begin(); }
    void OnUpdate() override;

private:
    float lifeTimer = 0;
    bool isAlive = false;
    bool isSoftAvailable = false;
    Tween shrinking;

    void Begin();
    void End();
    void Hide();
    void SwitchParts(bool on);
};
