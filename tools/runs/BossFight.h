#pragma once

/// The automatic player meets a boss with 80 health and the arms that he has by then. Prints who won, and how often
/// each ability found him. Gives the program's exit code.
int FightBoss(int seed, int number);
