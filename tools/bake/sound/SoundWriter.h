#pragma once
#include <string>

#include "engine/sound/SoundFile.h"

/// Writes the file that SoundFile reads. Throws if it can't be written.
void WriteSound(const Recording& recording, const std::string& out);
