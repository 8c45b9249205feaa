#pragma once
#include <string>

/// Where the build found the project and put what it baked. Only this file's source knows, so that everything else
/// compiles to the same thing wherever the project lies.
namespace Folders {
std::string Project();
std::string Baked();
}  // namespace Folders
