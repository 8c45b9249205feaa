#pragma once
#include <cstddef>
#include <new>
#include <type_traits>
#include <utility>

template <class Signature, size_t Room = 48>
class Callback;

/// A function to call later. What it captures lives inside it, so keeping one never allocates.
template <class Result, class... Arguments, size_t Room>
class Callback<Result(Arguments...), Room> {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}
    template <class Function>
    requires(!std::is_same_v<std::decay_t<Function>, Callback> &&
             std::is_invocable_r_v<Result, std::decay_t<Function>&, Arguments...>) Callback(Function&& function) {
        using Kept = std::decay_t<Function>;
        static_assert(sizeof(Kept) <= Room, "captures too much: keep a handle to it instead");
        static_assert(alignof(Kept) <= alignof(std::max_align_t) && std::is_nothrow_move_constructible_v<Kept>);
        new (room) Kept(std::forward<Function>(function));
        call = [](void* kept, Arguments... arguments) -> Result {
            return (*static_cast<Kept*>(kept))(std::forward<Arguments>(arguments)...);
        };
        move = [](void* from, void* to) {
            if (to) new (to) Kept(std::move(*static_cast<Kept*>(from)));
            static_cast<Kept*>(from)->~Kept();
        };
    }
    Callback(Callback&& other) noexcept { Take(other); }
    Callback& operator=(Callback&& other) noexcept {
        if (this != &other) {
            Drop();
            Take(other);
        }
        return *this;
    }
    ~Callback() { Drop(); }

    explicit operator bool() const { return call; }
    Result operator()(Arguments... arguments) { return call(room, std::forward<Arguments>(arguments)...); }

private:
    alignas(std::max_align_t) std::byte room[Room];
    Result (*call)(void*, Arguments...) = nullptr;
    void (*move)(void* from, void* to) = nullptr;

    void Take(Callback& other) {
        if (other.move) other.move(other.room, room);
        call = std::exchange(other.call, nullptr);
        move = std::exchange(other.move, nullptr);
    }
    void Drop() {
        if (move) move(room, nullptr);
        call = nullptr;
        move = nullptr;
    }
};
