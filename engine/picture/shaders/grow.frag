// Added to the next finer picture.
#include "spread.glsl"

void main() {
    color = vec4(Spread(), 0);
}
