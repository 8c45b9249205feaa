#pragma once
#include "game/build/allies/CreeplyAlly.h"

/// Takes a share of everyone's health around it, and throws them back.
class ExplosionCreeplyAlly : public CreeplyAlly {
public:
    static constexpr float damagePercentOfMaxHP = 0.15f;

    /// Switched off; the bullet manager's pool builds it.
    static Object& Build();

private:
    void Explode() override;
};
