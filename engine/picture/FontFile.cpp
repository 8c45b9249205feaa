#include "engine/picture/FontFile.h"

#include <ft2build.h>

#include FT_FREETYPE_H

#include "engine/core/Log.h"

namespace {
/// The game's own font first, then anything that can be read.
constexpr const char* Files[] = {
    "/usr/share/fonts/truetype/quicksand/Quicksand-Bold.ttf",
    "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf",
};
}  // namespace

FontFile::FontFile() {
    if (FT_Init_FreeType(&library) != 0) return;
    for (const char* file : Files) {
        if (FT_New_Face(library, file, 0, &face) == 0) return;
        face = nullptr;
        Log::Error("font ", file, " cannot be read");
    }
}

FontFile::~FontFile() {
    if (face) FT_Done_Face(face);
    if (library) FT_Done_FreeType(library);
}
