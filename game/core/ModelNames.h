#pragma once
#include <string>
#include <vector>

#include "engine/core/NamedEnum.h"
#include "engine/core/Record.h"

/// Which models show what the game speaks of: data/models.csv lists them by kind and name, such as "bullet" and "Bow".
namespace ModelNames {
struct Entry {
    std::string kind, name;
    std::vector<std::string> models;

    RECORD(kind, name, models)
};
const std::vector<Entry>& List();

/// All builds of it; without any the log says so.
const std::vector<std::string>& All(std::string_view kind, std::string_view name);
/// One of its builds, by chance.
const std::string& One(std::string_view kind, std::string_view name);

template <class Enum>
requires std::is_enum_v<Enum>
const std::string& One(std::string_view kind, Enum member) {
    return One(kind, NameOf(member));
}
}  // namespace ModelNames
