#pragma once
#include "game/core/Singleton.h"

/// The pools of the chapter's enemies. So far there are none, and they never get ready.
class EnemyObjectPoolManager : public Singleton<EnemyObjectPoolManager> {
public:
    /// False from the end of a run until the pools of the selected chapter stand.
    bool IsEnemyPoolReady() const { return isEnemyPoolReady; }
    /// Whether it is promised to somebody who hasn't appeared yet.
    bool IsReserved(const Object&) const { return false; }

private:
    bool isEnemyPoolReady = false;
};
