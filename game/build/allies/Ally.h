#pragma once
#include "engine/scene/Object.h"

/// Came to the hero's help for one wave, and leaves with it.
class Ally : public Component {
public:
    void OnCreate() override;

private:
    void Leave() { object.SetActive(false); }
};
