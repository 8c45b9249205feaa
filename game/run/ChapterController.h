#pragma once
#include <string>
#include <vector>

#include "game/core/Singleton.h"

/// Leads the player through the chapters. So far it only lists them.
class ChapterController : public Singleton<ChapterController> {
public:
    std::vector<std::string> chapterConfigs;
};
