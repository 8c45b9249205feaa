#pragma once
#include <string>

// Recipes become WAV files. A mistake is thrown as RecipeMistake, with file and line.

/// An effect in mono, with its takes one after another.
void BakeEffect(const std::string& recipe, const std::string& out);
/// A piece of music in stereo, whose end leads back into its beginning.
void BakeMusic(const std::string& recipe, const std::string& out);
