#pragma once
#include "game/core/Singleton.h"

/// Makes the hero invincible for a while. So far it only holds back what he gains meanwhile.
class PlayerInvincibilityStarHandler : public Singleton<PlayerInvincibilityStarHandler> {
public:
    bool isInvincible = false;
    float stackedExp = 0, stackedMaterial = 0;

    void StackExp(float exp, float material) {
        stackedExp += exp;
        stackedMaterial += material;
    }
};
