#pragma once
#include "engine/scene/Object.h"

/// What kind of enemy its object is.
class EnemyData : public Component {
public:
    bool isBoss = false;
    bool isElite = false;
};
