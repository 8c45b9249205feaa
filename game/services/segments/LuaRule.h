#pragma once
#include <memory>
#include <optional>
#include <string>
#include <variant>

#include "engine/core/Callback.h"

struct lua_State;

/// A small program from afar that chooses a name. It can reckon and nothing else: it reaches neither files nor the
/// system, and has little room and little time.
class LuaRule {
public:
    using Value = std::variant<double, std::string>;

    LuaRule() = default;
    explicit LuaRule(const std::string& text);

    /// False if its text is no program.
    bool IsValid() const { return bool(lua); }
    /// What it finds under a name.
    void Set(const char* name, const Value& value);
    /// Nothing if it fails, or gives no text.
    std::optional<std::string> Run();

private:
    struct Room {
        size_t taken = 0;  // bytes
        lua_State* lua = nullptr;
    };
    struct Close {
        std::unique_ptr<Room> room;  // outlives the state, which still asks for it at its end

        void operator()(lua_State* state) const;
    };

    std::unique_ptr<lua_State, Close> lua;

    bool Protect(Callback<void(lua_State*)> work);
    static void* Allocate(void* room, void* old, size_t oldSize, size_t newSize);
};
