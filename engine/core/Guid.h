#pragma once
#include <string>

/// A new name that nobody else has, in its hyphenated form of 36 characters. Its chance comes from the machine, not the
/// run.
std::string NewGuid();
