#pragma once

class PlayerController;
class World;

/// Everything that a run needs apart from its arena: physics as the game knows it, managers, cameras, the joystick and
/// the hero.
namespace GameScene {
PlayerController& Build();
/// The whole game: the endless town, and the player's progress. A new player is in the fight at once; from his second
/// run on he chooses a weapon first.
void OpenGame(World& world);
/// The same, and the given wave begins; the hero has bought what he would have by then. The player's chapter is the one
/// where he is, unless told otherwise.
void BeginGame(World& world, int wave = 1, int chapter = 0);
/// He meets the boss of a chapter.
void BeginBossWave(World& world, int chapter);
}  // namespace GameScene
