#include "engine/files/Preferences.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/files/Files.h"

namespace {
using Values = nlohmann::json;

struct Store {
    std::string path;
    Values values = Values::object();
};

Values ReadValues(const std::string& path) {
    if (!Files::Exists(path)) return Values::object();
    const std::optional<std::string> text = Files::Read(path);
    Values values = Values::parse(text.value_or(""), nullptr, false);
    if (values.is_object()) return values;
    Log::Error("The preferences can't be read and start anew. The old ones are kept as ", Files::MoveAside(path));
    return Values::object();
}

/// Read on first use, and again when the save folder has changed.
Store& Current() {
    static Store store;
    const std::string path = Files::SaveFolder() + "/preferences.json";
    if (store.path != path) store = {path, ReadValues(path)};
    return store;
}

void Write(const Store& store) {
    Files::Write(store.path, store.values.dump(1, ' ', false, Values::error_handler_t::replace));
}

void Set(const std::string& name, Values value) {
    Store& store = Current();
    store.values[name] = std::move(value);
    Write(store);
}

template <class T>
T Get(const std::string& name, bool (Values::*isRight)() const noexcept, const T& otherwise) {
    const Values& values = Current().values;
    const auto found = values.find(name);
    return found != values.end() && ((*found).*isRight)() ? found->get<T>() : otherwise;
}
}  // namespace

bool Preferences::Has(const std::string& name) {
    return Current().values.contains(name);
}

int Preferences::Whole(const std::string& name, int otherwise) {
    return Get(name, &Values::is_number_integer, otherwise);
}

float Preferences::Real(const std::string& name, float otherwise) {
    return Get(name, &Values::is_number, otherwise);
}

std::string Preferences::Text(const std::string& name, const std::string& otherwise) {
    return Get(name, &Values::is_string, otherwise);
}

void Preferences::SetWhole(const std::string& name, int value) {
    Set(name, value);
}

void Preferences::SetReal(const std::string& name, float value) {
    Set(name, value);
}

void Preferences::SetText(const std::string& name, const std::string& value) {
    Set(name, value);
}

void Preferences::Remove(const std::string& name) {
    Store& store = Current();
    if (store.values.erase(name)) Write(store);
}
