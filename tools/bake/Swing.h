#pragma once
#include "engine/assets/Model.h"
#include "tools/bake/Figure.h"

/// Lets hair, scarves and bellies follow late: the tips of loose bones hang on springs.
/// `speed` is how fast the figure runs forward in this clip, in metres a second; the wind of it blows them back.
void SwingLooseBones(const Figure& figure, float speed, bool floats, Clip& clip);
