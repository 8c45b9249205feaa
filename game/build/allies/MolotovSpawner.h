#pragma once
#include "game/build/allies/AllySpawner.h"

/// Throws a bottle at somebody near the hero, or up into the air if nobody is there.
class MolotovSpawner : public AllySpawner {
public:
    using AllySpawner::AllySpawner;

private:
    float FirstWait() const override { return 4; }
    void Send() override;
};
