// The thick fog on the ground, for whatever lies, stands or shines in it.
uniform sampler2D _InteractiveRT;
uniform vec4 _PlayerWorldPos;
uniform vec2 _InteractiveCenter;
uniform float _InteractiveSize, _EventFogRadius, _EventFogFeather, _EventFogFade;

// From the world to the picture of what was pushed aside.
vec2 InField(vec2 at) { return (at - _InteractiveCenter) / _InteractiveSize + 0.5; }

// How much of it there is at a distance from the hero: none in the clear disc around him. As that gets narrower than its
// soft edge, the edge closes too, until he stands in the fog.
float Gathered(float away) {
    float clear = _EventFogRadius / _EventFogFeather;
    return clamp(away / _EventFogFeather + (clear < 1.0 ? 1.0 - 2.0 * clear : -clear), 0.0, 1.0) * _EventFogFade;
}
