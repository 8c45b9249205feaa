#pragma once
#include <memory>

struct FT_LibraryRec_;
struct FT_FaceRec_;

/// The game's font, opened once for measuring and once for drawing: FreeType keeps no two threads apart.
class FontFile {
public:
    FontFile();
    ~FontFile();
    FontFile(const FontFile&) = delete;

    /// Nothing if no font was found; the log names it once.
    FT_FaceRec_* Face() const { return face; }

private:
    FT_LibraryRec_* library = nullptr;
    FT_FaceRec_* face = nullptr;
};
