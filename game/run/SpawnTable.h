#pragma once
#include <map>
#include <vector>

#include "engine/files/Csv.h"
#include "game/run/SpawnCommand.h"

/// A chapter's waves by their numbers, each with its streams in the file's order.
using SpawnTable = std::map<int, std::vector<SpawnCommand>>;

/// A row in which something is missing or wrong is told and left out.
SpawnTable ParseSpawnTable(const Csv& table);
