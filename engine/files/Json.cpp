#include "engine/files/Json.h"

#include <nlohmann/json.hpp>
#include <type_traits>

#include "engine/core/Log.h"
#include "engine/files/Files.h"

namespace {
using Value = nlohmann::ordered_json;

const Value& Of(const void* value) {
    static const Value empty;
    return value ? *static_cast<const Value*>(value) : empty;
}

template <class T>
bool Holds(const Value& value) {
    if constexpr (std::is_same_v<T, bool>) return value.is_boolean();
    if constexpr (std::is_same_v<T, int>) return value.is_number_integer();
    if constexpr (std::is_same_v<T, float>) return value.is_number();
    return value.is_string();
}
}  // namespace

Json Json::Load(const std::string& name) {
    const std::optional<std::string> text = Files::Shipped(name);
    return text ? Parse(name, *text) : Json();
}

Json Json::Parse(const std::string& name, std::string_view text) {
    Json json;
    json.where = name;
    try {
        const auto parsed = std::make_shared<const Value>(Value::parse(text));
        json.document = parsed;
        json.value = parsed.get();
    } catch (const nlohmann::json::exception& error) {
        Log::Error(name, ": ", error.what());
    }
    return json;
}

Json Json::operator[](std::string_view member) const {
    Json found;
    found.document = document;
    found.where = ::Text(where, where.find(": ") == std::string::npos ? ": " : "/", member);
    const Value& object = Of(value);
    const auto at = object.is_object() ? object.find(member) : object.end();
    if (at != object.end()) found.value = &*at;
    return found;
}

Json Json::operator[](int entry) const {
    Json found;
    found.document = document;
    found.where = ::Text(where, "[", entry, "]");
    const Value& list = Of(value);
    if (list.is_array() && entry >= 0 && size_t(entry) < list.size()) found.value = &list[size_t(entry)];
    return found;
}

bool Json::Has(std::string_view member) const {
    return Of(value).is_object() && Of(value).contains(member);
}

int Json::Size() const {
    return Of(value).is_structured() ? int(Of(value).size()) : 0;
}

std::vector<std::string> Json::Members() const {
    std::vector<std::string> names;
    if (!Of(value).is_object()) return names;
    for (const auto& [name, member] : Of(value).items()) names.push_back(name);
    return names;
}

template <class T>
T Json::Get(std::string_view member, const T& otherwise, std::string_view kind) const {
    if (!Has(member)) return otherwise;
    const Json found = (*this)[member];
    if (Holds<T>(Of(found.value))) return Of(found.value).get<T>();
    found.Complain(::Text("is not ", kind));
    return otherwise;
}

float Json::Real(std::string_view member, float otherwise) const {
    return Get(member, otherwise, "a number");
}

int Json::Whole(std::string_view member, int otherwise) const {
    return Get(member, otherwise, "a whole number");
}

bool Json::Flag(std::string_view member, bool otherwise) const {
    return Get(member, otherwise, "true or false");
}

std::string Json::Text(std::string_view member, const std::string& otherwise) const {
    return Get(member, otherwise, "a text");
}

Vec3 Json::Vector(std::string_view member, const Vec3& otherwise) const {
    if (!Has(member)) return otherwise;
    const std::vector<float> numbers = Reals(member);
    if (numbers.size() == 3) return {numbers[0], numbers[1], numbers[2]};
    (*this)[member].Complain("is not three numbers");
    return otherwise;
}

Color Json::Colour(std::string_view member, const Color& otherwise) const {
    if (!Has(member)) return otherwise;
    const Color unreadable(-1);
    const Color colour = Hex(Text(member).c_str(), unreadable);
    if (colour != unreadable) return colour;
    (*this)[member].Complain("is not a colour like \"#ff8a1c\"");
    return otherwise;
}

std::vector<float> Json::Reals(std::string_view member) const {
    std::vector<float> numbers;
    const Json list = (*this)[member];
    for (int i = 0; i < list.Size(); i++) {
        const Value& entry = Of(list[i].value);
        if (!entry.is_number()) list[i].Complain("is not a number");
        numbers.push_back(entry.is_number() ? entry.get<float>() : 0);
    }
    return numbers;
}

std::vector<std::string> Json::Texts(std::string_view member) const {
    std::vector<std::string> texts;
    const Json list = (*this)[member];
    for (int i = 0; i < list.Size(); i++) {
        const Value& entry = Of(list[i].value);
        if (!entry.is_string()) list[i].Complain("is not a text");
        texts.push_back(entry.is_string() ? entry.get<std::string>() : "");
    }
    return texts;
}

void Json::Complain(std::string_view what) const {
    Log::Error(where, " ", what);
}
