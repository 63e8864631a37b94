// Stands before every shader. VERTEX is defined for the half that places the corners, PIXEL for the one that colours
// what lies between them. Light is reckoned with linear colours; ToScreen ends that. A pixel's colour is multiplied
// with its opacity. DETAIL is 500, or 200 where the player has chosen the low quality; keywords that are on are defined.
precision highp float;
precision highp sampler2D; // the distances to the shore are no colours

uniform mat4 Camera; // from the world to the screen
uniform float Time;  // seconds; begins anew after TimeRound
const float TimeRound = 628.3185307; // sine waves of 0.01, 0.02, 0.03 … a second go on evenly there

#ifdef VERTEX
#define BETWEEN out
layout(location = 0) in vec3 Position;
layout(location = 1) in vec3 Normal;
layout(location = 2) in vec2 Uv;
layout(location = 3) in vec4 Color;

// Of the whole thing; the same for all its corners
layout(location = 4) in mat4x3 World; // from its own space
layout(location = 8) in vec4 Part;    // of its picture
layout(location = 9) in vec4 Tint;

vec4 OnScreen(vec3 place) { return Camera * vec4(World * vec4(place, 1.0), 1.0); }
#else
#define BETWEEN in
out vec4 Pixel;
#endif

vec3 ToLinear(vec3 color) { return color * (color * (color * 0.305306011 + 0.682171111) + 0.012522878); }
vec3 ToScreen(vec3 light) { return max(1.055 * pow(light, vec3(0.416666667)) - 0.055, 0.0); }
