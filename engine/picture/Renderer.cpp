#include "engine/picture/Renderer.h"

#include <png.h>

#include "engine/core/Log.h"

bool Renderer::WritePng(const Image& image, const std::string& file) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = png_uint_32(image.width);
    png.height = png_uint_32(image.height);
    png.format = PNG_FORMAT_RGB;
    std::vector<uint8_t> pixels;
    pixels.reserve(size_t(image.width) * size_t(image.height) * 3);
    for (size_t i = 0; i + 3 < image.pixels.size(); i += 4)
        pixels.insert(pixels.end(), &image.pixels[i], &image.pixels[i] + 3);
    if (!pixels.empty() && png_image_write_to_file(&png, file.c_str(), 0, pixels.data(), 0, nullptr)) return true;
    Log::Error("picture ", file, " cannot be written: ", pixels.empty() ? "it is empty" : png.message);
    return false;
}
