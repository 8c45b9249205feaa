#pragma once
#include <map>
#include <vector>

#include "engine/files/Csv.h"
#include "game/run/SpawnCommand.h"

struct ChapterConfig;

/// A chapter's waves by their numbers, each with its streams in the file's order.
using SpawnTable = std::map<int, std::vector<SpawnCommand>>;

/// A row in which something is missing or wrong is told and left out. Where it names kinds of enemies, it may also name
/// a sort, such as "Melee": then those come whom the chapter has of it.
SpawnTable ParseSpawnTable(const Csv& table, const ChapterConfig& chapter);
