#pragma once

/// The automatic player meets a boss with 80 health, the arms that he has by then, and nothing that keeps blows off.
/// Prints who won, and how many of the blows that threatened him each ability landed. Gives the program's exit code.
int FightBoss(int seed, int number);
