// The thick fog on the ground, for whatever lies, stands or shines in it.
uniform sampler2D _InteractiveRT;  // how far it was pushed aside
uniform vec4 _InteractiveArea;     // from the world to that picture: offset, scale
uniform vec4 _PlayerWorldPos;
uniform vec4 _EventFog;            // the clear disc around the hero: scale, offset; how much fog there is

vec2 InField(vec2 at) { return at * _InteractiveArea.z + _InteractiveArea.xy; }

// How much of it there is at a distance from the hero.
float Gathered(float away) { return clamp(away * _EventFog.x + _EventFog.y, 0.0, 1.0) * _EventFog.z; }
