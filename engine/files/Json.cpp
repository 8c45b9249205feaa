#include "engine/files/Json.h"

#include <algorithm>
#include <cfloat>
#include <cmath>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/files/Files.h"

namespace {
using Value = nlohmann::ordered_json;

const Value& Of(const void* value) {
    static const Value empty;
    return value ? *static_cast<const Value*>(value) : empty;
}

bool Holds(const Value& value, bool) {
    return value.is_boolean();
}
bool Holds(const Value& value, int64_t) {
    return value.is_number_integer() && !(value.is_number_unsigned() && value.get<uint64_t>() > INT64_MAX);
}
bool Holds(const Value& value, float) {
    return value.is_number() && std::abs(value.get<double>()) <= FLT_MAX;
}
bool Holds(const Value& value, const std::string&) {
    return value.is_string();
}
}  // namespace

struct Json::Document {
    Value root;
    std::map<const void*, std::vector<std::string>> asked;  // of each object, the members that its readers know
};

Json Json::Load(const std::string& name) {
    const std::optional<std::string> text = Files::Shipped(name);
    if (!text) return {};
    Json json = Parse(name, *text);
    if (json.IsGiven() && json.Size() == 0) Log::Error(name, " is empty");
    return json;
}

Json Json::Parse(const std::string& name, std::string_view text) {
    Json json;
    json.where = name;
    try {
        json.document = std::make_shared<Document>(Document{Value::parse(text), {}});
        json.value = &json.document->root;
    } catch (const nlohmann::json::exception& error) {
        Log::Error(name, ": ", error.what());
    }
    return json;
}

Json Json::operator[](std::string_view member) const {
    Json found;
    found.document = document;
    found.where = ::Text(where, where.find(": ") == std::string::npos ? ": " : "/", member);
    if (Has(member)) found.value = &Of(value).at(member);
    return found;
}

Json Json::operator[](int entry) const {
    const Value& list = Of(value);
    if (entry == 0 && !list.is_array()) return *this;
    Json found;
    found.document = document;
    found.where = ::Text(where, "[", entry, "]");
    if (list.is_array() && entry >= 0 && size_t(entry) < list.size()) found.value = &list[size_t(entry)];
    return found;
}

bool Json::Has(std::string_view member) const {
    NoteAsked(member);
    return IsObject() && Of(value).contains(member);
}

int Json::Size() const {
    return int(Of(value).size());
}

std::vector<Json> Json::Parts() const {
    std::vector<Json> parts;
    for (int i = 0; i < Size(); i++) parts.push_back((*this)[i]);
    return parts;
}

bool Json::IsObject() const {
    return Of(value).is_object();
}

std::vector<std::string> Json::Members() const {
    std::vector<std::string> names;
    if (!IsObject()) return names;
    for (const auto& [name, member] : Of(value).items()) names.push_back(name);
    return names;
}

float Json::Real(std::string_view member, float otherwise) const {
    (*this)[member].To(otherwise);
    return otherwise;
}

int Json::Whole(std::string_view member, int otherwise) const {
    int64_t whole = otherwise;
    const Json found = (*this)[member];
    found.To(whole);
    if (std::in_range<int>(whole)) return int(whole);
    found.Complain("is too large a number");
    return otherwise;
}

bool Json::Flag(std::string_view member, bool otherwise) const {
    (*this)[member].To(otherwise);
    return otherwise;
}

std::string Json::Text(std::string_view member, const std::string& otherwise) const {
    std::string text = otherwise;
    (*this)[member].To(text);
    return text;
}

template <class T>
bool Json::Take(T& field, std::string_view kind) const {
    if (!value) return false;
    if (!Holds(Of(value), field)) return Complain(::Text("is not ", kind));
    field = Of(value).get<T>();
    return true;
}

bool Json::To(bool& field) const {
    return Take(field, "true or false");
}
bool Json::To(int64_t& field) const {
    return Take(field, "a whole number");
}
bool Json::To(float& field) const {
    return Take(field, "a number");
}
bool Json::To(std::string& field) const {
    return Take(field, "a text");
}

bool Json::Complain(std::string_view what) const {
    Log::Error(where, " ", what);
    return false;
}

void Json::NoteAsked(std::string_view member) const {
    if (!IsObject()) return;
    std::vector<std::string>& asked = document->asked[value];
    if (std::ranges::find(asked, member) == asked.end()) asked.emplace_back(member);
}

void Json::ComplainOfUnread() const {
    if (!IsObject()) return;
    const std::vector<std::string>& asked = document->asked[value];
    std::string known;
    for (const std::string& name : asked) known += ::Text(known.empty() ? "" : ", ", name);
    for (const std::string& name : Members()) {
        if (std::ranges::find(asked, name) == asked.end()) {
            Complain(::Text("has no field ", name, ", only ", known));
        }
    }
}
