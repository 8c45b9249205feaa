#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/picture/Gl.h"

/// Shaders by name, read from engine/picture/shaders/ when first wanted.
class ShaderLibrary {
public:
    /// `switches` are lines of "#define". A missing or broken shader is named in the log and replaced by a visible one.
    /// In a trial it is only begun: the driver makes several at once, as long as nobody asks for one.
    Program& Get(const std::string& vertex, const std::string& fragment, const std::string& switches = "");
    /// Whether the driver still makes something that was begun in a trial. Some drivers don't tell: never, then.
    bool IsBusy() const;

private:
    /// What the driver is busy with.
    struct Begun {
        GLuint program = 0, vertex = 0, fragment = 0;
    };

    std::map<std::string, std::unique_ptr<Program>, std::less<>> programs;
    std::map<std::string, Begun, std::less<>> begun;
    Program nobody;  // for trials

    static Begun Begin(const std::string& vertex, const std::string& fragment, const std::string& switches);
    /// 0 if the two don't make a program; the log then says why.
    static GLuint Finish(const Begun& begun, const std::string& vertex, const std::string& fragment);
};
