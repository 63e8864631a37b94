// The shade of something that stands on the ground: darkest at its foot, and the softer the farther it has fallen.
// The first two axes of World span the ground below the thing, the third is its height.
uniform vec4 _Color;

BETWEEN vec2 Place; // from the middle of the foot, in units of the world
BETWEEN vec2 Half;  // of the foot's size
BETWEEN vec2 Fall;  // from the foot to the shade of the top
BETWEEN float Blur; // how wide the rim is at the far end

#ifdef VERTEX
const vec3 FallOfOneUnit = vec3(0.60, 0.0, -0.42); // away from the sun of body.glsl, and less far
const float AboveGround = 0.035;                   // over paving and paths

void main() {
    vec2 size = max(vec2(length(World[0]), length(World[1])), 0.001);
    float height = max(World[2].y, 0.0);
    // Few things fill their box, and a high one least.
    Half = 0.5 * size * mix(1.0, 0.78, min(height / 1.5, 1.0));
    Fall = height * vec2(dot(FallOfOneUnit, World[0]), dot(FallOfOneUnit, World[1])) / size;
    Blur = min(0.1 + 0.12 * height, 0.1 + 0.5 * min(size.x, size.y));
    Place = 0.5 * Fall + Position.xy * (2.0 * (Half + Blur) + abs(Fall));
    gl_Position = OnScreen(vec3(Place / size, 0.0)) + Camera * vec4(0.0, AboveGround, 0.0, 0.0);
}
#else
void main() {
    // The foot slides along the fall, to where it comes nearest.
    vec2 beyond = Place - 0.6 * clamp(Place, -Half, Half);
    float fallen = clamp(dot(beyond, Fall) / max(dot(Fall, Fall), 0.0001), 0.0, 1.0);
    vec2 core = Half * (1.0 - 0.25 * fallen);
    float narrow = min(core.x, core.y), corner = min(narrow, max(1.3 - narrow, 0.35)); // only large things have corners
    vec2 outside = abs(Place - fallen * Fall) - core + corner;
    float away = length(max(outside, 0.0)) + min(max(outside.x, outside.y), 0.0) - corner;
    float rim = mix(0.1, Blur, fallen);
    float opacity = _Color.a * mix(0.40, 0.28, fallen) * (1.0 - smoothstep(-rim, rim, away));
    Pixel = vec4(_Color.rgb * opacity, opacity);
}
#endif
