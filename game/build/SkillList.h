#pragma once
#include "engine/core/NamedEnum.h"

/// What the hero can learn in a run; a `JackPot` fills an empty card. Saves hold the numbers: new members come last.
NAMED_ENUM(SkillList, HPRestore, Gunslinger, EvilEye, PowerShot, Vitality, Boost, Defense, LuckyShot, Empower,
           RicochetTime, MoreBullet, SuperSize, PickEmUp, GiantStrength, RunningMan, DraculaHeir, StandingStill, TheOne,
           Dice, Magnificat, Communion, VowOfPoverty, Sanctuary, Fortune, Longshot, Deadeye, HeavyRounds, SteadyHand,
           Scattershot, Anathema, JackPot)
