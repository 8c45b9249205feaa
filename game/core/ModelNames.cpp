#include "game/core/ModelNames.h"

#include <map>
#include <sstream>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/files/Csv.h"

namespace {
using Models = std::vector<std::string>;
using List = std::map<std::string, Models>;

std::string Key(std::string_view kind, std::string_view name) {
    return Text(kind, " ", name);
}

List Load() {
    List list;
    const Csv table = Csv::Load("models.csv");
    for (int row = 0; row < table.RowCount(); row++) {
        Models& models = list[Key(table.Cell(row, "kind"), table.Cell(row, "name"))];
        std::istringstream words(table.Cell(row, "models"));
        for (std::string model; words >> model;) models.push_back(model);
    }
    return list;
}
}  // namespace

const Models& ModelNames::All(std::string_view kind, std::string_view name) {
    static const List list = Load();
    static const Models none;
    const auto found = list.find(Key(kind, name));
    if (found != list.end()) return found->second;
    Log::Error("models.csv names no model for the ", kind, " ", name);
    return none;
}

const std::string& ModelNames::One(std::string_view kind, std::string_view name) {
    static const std::string missing;
    const Models& models = All(kind, name);
    return models.empty() ? missing : models[size_t(Random::Looks().Index(int(models.size())))];
}
