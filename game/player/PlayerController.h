#pragma once
#include "game/core/Singleton.h"

/// The hero.
class PlayerController : public Singleton<PlayerController> {};
