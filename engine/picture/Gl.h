#pragma once
// Small owners of what lives on the graphics side; only the renderer's own files include this.
#include <GLES3/gl3.h>

#include <map>
#include <string>
#include <string_view>
#include <utility>

#include "engine/core/Math.h"

/// What is bound already isn't bound again: on a phone's page each call is dear.
namespace Bindings {
/// Anybody may have changed them since the last frame.
void Forget();
/// A texture to be made or changed; those that are set for the next draw stay.
void Edit(GLuint texture);
void Delete(GLuint texture);
}  // namespace Bindings

/// A linked pair of shaders whose values are set by name.
class Program {
public:
    /// Without an id it draws nothing and takes all values.
    explicit Program(GLuint id = 0) : id(id) {}
    ~Program() { glDeleteProgram(id); }
    Program(const Program&) = delete;

    void Use() const;
    void Set(std::string_view name, float value);
    void Set(std::string_view name, const Vec2& value);
    void Set(std::string_view name, const Vec4& value);
    void Set(std::string_view name, const Vec4* values, int count);
    void Texture(std::string_view name, int unit, GLuint texture);

private:
    struct Slot {
        GLint place;
        GLenum type;
        int unit = -1;  // of a texture
        Vec4 value{0};  // the first of an array
    };

    GLuint id;
    std::map<std::string, Slot, std::less<>> slots;

    Slot& Find(std::string_view name);
};

/// Something to draw into, with an optional depth that shaders can read.
class Target {
public:
    enum class Depth { None, Own, WithStencil, Only };

    int width = 0, height = 0;
    GLuint color = 0, depth = 0;

    Target() = default;
    ~Target() { Free(); }
    Target(const Target&) = delete;

    /// As large as the driver allows. Does nothing if it already has this shape. Says whether anything was made anew.
    bool Make(int newWidth, int newHeight, GLenum format, Depth newDepth, int levels = 1);
    /// Fills its smaller levels, for whoever shows it small.
    void Shrink() const;
    void Free();
    void Bind() const;
    /// Without its depth, so that a shader may read that meanwhile.
    void BindColor() const;

private:
    GLuint frames[2] = {0, 0};
    GLenum format = 0;
    Depth kind = Depth::None;
};

/// Vertices that are made anew for each frame.
class Stream {
public:
    explicit Stream(GLenum kind = GL_ARRAY_BUFFER) : kind(kind) {}
    ~Stream() { glDeleteBuffers(1, &id); }
    Stream(const Stream&) = delete;

    template <class List>
    void Upload(const List& list) {
        Upload(list.data(), list.size() * sizeof(list[0]));
    }
    /// Without data it only makes room.
    void Upload(const void* data, size_t bytes);
    /// Into that room, from one of its bytes on; returns how many bytes it took.
    template <class List>
    size_t Put(size_t from, const List& list) {
        const size_t bytes = list.size() * sizeof(list[0]);
        glBufferSubData(kind, GLintptr(from), GLsizeiptr(bytes), list.data());
        return bytes;
    }
    void Bind();

private:
    GLenum kind;
    GLuint id = 0;
};

/// A picture made of bytes: red, green, blue and alpha, or only one of them.
GLuint MakePicture(int width, int height, int channels, const uint8_t* pixels, bool smooth, bool repeats);

/// Draws triangles and keeps count of them.
namespace Draw {
struct Sum {
    int triangles = 0, calls = 0;
};
Sum& SoFar();  // on this thread
/// While true, nothing is drawn: who paints then only finds out which shaders he will need.
bool& IsTrial();  // on this thread

void Corners(int count, GLenum kind = GL_TRIANGLES);
void Indexed(int triangles, int firstIndex = 0, int instances = 1);
/// For screen.vert: one triangle that covers everything.
void Everywhere();
}  // namespace Draw

/// One attribute of a vertex or instance.
void Attribute(int place, int numbers, GLenum type, bool normalized, int stride, size_t offset,
               bool perInstance = false);
