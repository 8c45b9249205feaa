#pragma once

class PlayerController;
class World;

/// The game's one scene: all screens, home included, are panels of it.
namespace GameScene {
/// Everything that a fight needs apart from its arena: physics as the game knows it, managers, cameras, the joystick
/// and the hero.
PlayerController& Build();
/// The whole game as its player starts it: a loading screen, behind which all the rest is built, and then home.
void OpenGame(World& world);
/// The whole game at once, and the given wave begins; the hero has bought what he would have by then. The player's
/// chapter is the one where he is, unless told otherwise; of the power-ups he has so many tiers.
void BeginGame(World& world, int wave = 1, int chapter = 0, int tiers = 0);
/// He meets the boss of a chapter.
void BeginBossWave(World& world, int chapter);
}  // namespace GameScene
