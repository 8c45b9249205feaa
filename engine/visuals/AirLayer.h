#pragma once
#include <functional>
#include <utility>

#include "engine/picture/Frame.h"

/// A change that lies over the scene's air as long as this lives, such as a night, a weather or a screen of its own.
/// Whoever lays one takes away only that one, so in the end the scene's own air is back, whatever came and went
/// meanwhile:
///     night = AirLayer(2, [](Atmosphere& air) { air.sun *= 0.2f; }, 1.5f);
class AirLayer {
public:
    using Change = std::function<void(Atmosphere&)>;

    AirLayer() = default;
    /// Higher orders lie over lower ones. It comes, and later goes, within some seconds of game time; meanwhile the
    /// change may outlive whoever laid it, so one that fades captures only values.
    AirLayer(int order, Change change, float seconds = 0);
    AirLayer(AirLayer&& other) noexcept : number(std::exchange(other.number, 0)) {}
    AirLayer& operator=(AirLayer&& other) noexcept;
    ~AirLayer() { Lift(); }

    void Lift();
    explicit operator bool() const { return number != 0; }

    /// An air with all that lies over it now.
    static Atmosphere Over(const Atmosphere& air);

private:
    int number = 0;
};
