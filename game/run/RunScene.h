#pragma once

class PlayerController;

/// Everything that a run needs apart from its arena: physics as the game knows it, managers, cameras, the joystick and
/// the hero.
namespace RunScene {
PlayerController& Build();
}
