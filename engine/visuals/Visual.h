#pragma once
#include "engine/picture/Frame.h"
#include "engine/scene/Object.h"

/// Something that can be seen. It holds plain data; once a frame, if there is a picture, it adds itself to it.
class Visual : public Component {
public:
    virtual void Show(Frame& frame) const = 0;

    void OnEnable() override;
    void OnDisable() override;

private:
    int place = -1;  // among all visuals
};

/// The whole visible scene.
namespace Visuals {
/// Sun, sky, fog and clouds of this scene. What changes them for a while is an AirLayer.
Atmosphere& Air();
/// Steps of quality that are never drawn, to spare the machine.
void SetCoarser(int steps);
/// Adds all that can be seen now to an empty frame, the interface included.
void Fill(Frame& frame);
}  // namespace Visuals
