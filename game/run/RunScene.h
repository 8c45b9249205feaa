#pragma once

class PlayerController;
class World;

/// Everything that a run needs apart from its arena: physics as the game knows it, managers, cameras, the joystick and
/// the hero.
namespace RunScene {
PlayerController& Build();
/// The whole game: the endless town, and the player's progress. Then the given wave begins.
void BeginGame(World& world, int wave = 1);
}  // namespace RunScene
