#pragma once
#include <functional>
#include <string>

#include "engine/core/Record.h"
#include "engine/files/Csv.h"
#include "engine/files/Http.h"
#include "engine/time/Routine.h"

/// A table that designers may also publish as a spreadsheet on the web.
struct OnlineTable {
    std::string title;    // as notices call it
    std::string address;  // of its export as CSV; empty: it isn't published
    std::string shipped;  // the file that serves in its place; empty where those numbers hold anyway
};

/// Whether the game asks for published tables, and where they lie: data/online_tables.json. Those of the waves stand
/// with their chapters.
struct OnlineTables {
    bool loadCSVOnline = false;
    std::string weaponStats, enemyConfig, chapterStats;

    RECORD(loadCSVOnline, weaponStats, enemyConfig, chapterStats)

    static OnlineTables& Settings();

    /// Hands over the published table if it may and can be had, else the shipped one: at once, if nobody has to be
    /// asked. `use` says whether the table held anything; from a published one that doesn't, the shipped one takes
    /// over.
    static Routine Load(OnlineTable table, std::function<bool(const Csv&)> use);
    /// What to log of an answer that is no table; empty if it is one.
    static std::string FaultOf(const Http::Answer& answer, const std::string& title);
};
