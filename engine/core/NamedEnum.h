#pragma once
#include <algorithm>
#include <array>
#include <optional>
#include <string_view>

#include "engine/core/Text.h"

/// An enumeration counted from 0 whose members also have their names as text, for tables, files and logs.
#define NAMED_ENUM(Name, ...)                     \
    enum class Name : int { __VA_ARGS__ };        \
    constexpr std::string_view MemberList(Name) { \
        return #__VA_ARGS__;                      \
    }

template <class Enum>
constexpr int CountOf = int(std::ranges::count(MemberList(Enum()), ',')) + 1;

template <class Enum>
constexpr auto NamesOf = [] {
    std::array<std::string_view, size_t(CountOf<Enum>)> names;
    std::string_view list = MemberList(Enum());
    for (std::string_view& name : names) {
        const size_t end = std::min(list.find(','), list.size());
        name = list.substr(0, end);
        list.remove_prefix(std::min(end + 2, list.size()));
    }
    return names;
}();

template <class Enum>
constexpr bool IsMember(Enum value) {
    return int(value) >= 0 && int(value) < CountOf<Enum>;
}

/// The member's name, or "" for a value that is no member.
template <class Enum>
constexpr std::string_view NameOf(Enum value) {
    return IsMember(value) ? NamesOf<Enum>[size_t(value)] : std::string_view();
}

/// The member of that name; capitals and small letters count as the same.
template <class Enum>
std::optional<Enum> MemberNamed(std::string_view name) {
    for (int i = 0; i < CountOf<Enum>; i++) {
        if (IsSameText(NamesOf<Enum>[size_t(i)], name)) return Enum(i);
    }
    return {};
}

/// All members in order: for (ProjectileType weapon : MembersOf<ProjectileType>) ...
template <class Enum>
constexpr auto MembersOf = [] {
    std::array<Enum, size_t(CountOf<Enum>)> members;
    for (int i = 0; i < CountOf<Enum>; i++) members[size_t(i)] = Enum(i);
    return members;
}();
