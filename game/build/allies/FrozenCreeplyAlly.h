#pragma once
#include "game/build/allies/CreeplyAlly.h"

/// Freezes everyone around it.
class FrozenCreeplyAlly : public CreeplyAlly {
public:
    static constexpr float stunDuration = 3;

    /// Switched off; the bullet manager's pool builds it.
    static Object& Build();

    void OnEnable() override;

private:
    void Warn() override;
    void Explode() override;
};
