#pragma once

class Component;

/// Speeds game time up or slows it down over some real time.
void LerpTimeScale(Component& runner, float from, float to, float duration);
