#include <png.h>

#include "engine/core/Log.h"
#include "engine/picture/Renderer.h"

bool Renderer::WritePng(const Image& image, const std::string& file) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = png_uint_32(image.width);
    png.height = png_uint_32(image.height);
    png.format = PNG_FORMAT_RGBA;
    if (png_image_write_to_file(&png, file.c_str(), 0, image.pixels.data(), 0, nullptr)) return true;
    Log::Error("Can't write ", file, ": ", png.message);
    return false;
}
