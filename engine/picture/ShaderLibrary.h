#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/picture/Gl.h"

/// Shaders by name, read from engine/picture/shaders/ when first wanted.
class ShaderLibrary {
public:
    /// `switches` are lines of "#define". A missing or broken shader is named in the log and replaced by a visible one.
    Program& Get(const std::string& vertex, const std::string& fragment, const std::string& switches = "");

private:
    std::map<std::string, std::unique_ptr<Program>, std::less<>> programs;
};
