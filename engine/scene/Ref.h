#pragma once
#include <concepts>
#include <cstddef>
#include <cstdint>

/// Whether something still lives: its generation moves on when it dies. Never freed, so it can always be asked.
struct Life {
    uint32_t generation = 1;
};

/// What can die and be asked about afterwards: objects and components.
class Mortal {
public:
    /// Never used twice in a process.
    const uint32_t id;

    Mortal(const Mortal&) = delete;
    Mortal& operator=(const Mortal&) = delete;

protected:
    Mortal();
    virtual ~Mortal();

private:
    template <class T>
    friend class Ref;
    Life* const life;
};

/// A weak handle. It reads as missing from the moment its object or component is destroyed.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) {
        if (target) *this = Ref(*target);
    }
    Ref(T& target) : target(&target), life(LifeOf(target)), generation(life->generation) {}

    T* Get() const { return life->generation == generation ? target : nullptr; }
    operator T*() const { return Get(); }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }

private:
    static inline Life nobody{0};

    T* target = nullptr;
    const Life* life = &nobody;
    uint32_t generation = 1;

    static const Life* LifeOf(T& target) {
        if constexpr (requires { static_cast<const Mortal&>(target); }) {
            return static_cast<const Mortal&>(target).life;
        } else {
            const auto* mortal = dynamic_cast<const Mortal*>(&target);  // an interface of a component
            return mortal ? mortal->life : &nobody;
        }
    }
};
