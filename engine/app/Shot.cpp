#include "engine/app/Shot.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/app/Picture.h"

namespace {
/// Pictures of one size, side by side with a gap between them.
Renderer::Image Join(const std::vector<Renderer::Image>& pictures) {
    constexpr int Gap = 4;
    const int width = pictures.front().width, height = pictures.front().height;
    Renderer::Image strip{(width + Gap) * int(pictures.size()) - Gap, height, {}};
    const std::vector<uint8_t> gap(Gap * 4);
    for (int row = 0; row < height; row++) {
        for (const Renderer::Image& picture : pictures) {
            if (&picture != &pictures.front()) strip.pixels.insert(strip.pixels.end(), gap.begin(), gap.end());
            const uint8_t* from = &picture.pixels[size_t(row) * size_t(width) * 4];
            strip.pixels.insert(strip.pixels.end(), from, from + width * 4);
        }
    }
    return strip;
}
}  // namespace

bool Shot::Take(Playthrough& playthrough, const Options& options) {
    const int frames = std::max(1, int(std::lround((options.seconds > 0 ? options.seconds : 1) / World::FrameLength)));
    Picture picture(nullptr, true, options.quality);
    std::vector<Renderer::Image> pictures;
    for (int part = 1, frame = 0; part <= options.strip; part++) {
        for (; frame < frames * part / options.strip; frame++) playthrough.Step(World::FrameLength);
        picture.Show();
        pictures.push_back(picture.Read());
    }
    return Renderer::WritePng(Join(pictures), options.shot);
}
