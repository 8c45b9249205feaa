/*
 * Writes one colour into the body's look and the shadow's mark.
 */
#include "engine/visuals/Candle.h"

#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/Shapes.h"

void Candle::SetColor(const Color& color) {
    rendererBody->look.color = color;
    rendererShadow->mark.color = color;
}
