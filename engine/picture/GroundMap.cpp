#include "engine/picture/GroundMap.h"

void GroundMap::Begin(const Target& view) {
    constexpr GLenum Both[] = {GL_COLOR_ATTACHMENT0, GL_COLOR_ATTACHMENT1};
    constexpr float Nowhere[] = {1, 1, 1, 1};
    map.Make(view.width, view.height, GL_R32F, Target::Depth::None);
    if (!frame) glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, Both[0], GL_TEXTURE_2D, view.color, 0);
    glFramebufferTexture2D(GL_FRAMEBUFFER, Both[1], GL_TEXTURE_2D, map.color, 0);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, view.depth, 0);
    glDrawBuffers(2, Both);
    glClearBufferfv(GL_COLOR, 1, Nowhere);
}
