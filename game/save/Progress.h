#pragma once

class Object;

/// Builds the object that keeps the player's progress: the save, the lifetime counters and the account's level.
Object& CreateProgress();
