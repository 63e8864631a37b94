// The sea. Colours whose names end in Masked belong to the water near the island, the others to the open sea.
uniform sampler2D Shore;   // how far it is to the next land
uniform sampler2D Pattern; // red: a net of veins, green: sparks
uniform vec4 ColorMain, ColorMainMasked;               // the water itself
uniform vec4 FadeColor, FadeColorMasked;               // where the ground is near
uniform vec4 FoamColor, FoamColorMasked;               // along the shore
uniform vec4 OnWaterFoamColor, OnWaterFoamColorMasked; // veins of light

BETWEEN vec2 Map;
BETWEEN vec4 Layers; // two places in the pattern, which drift past each other
BETWEEN vec3 Main, Fade, Foam, Veins;
BETWEEN float Island; // 1 near the island, 0 on the open sea
BETWEEN float Wash;   // how far the water has run up the beach
BETWEEN float Breaker; // how far from the shore the next line of foam is
BETWEEN float Sun;

#ifdef VERTEX
void main() {
    vec2 at = Position.xz;
    float bays = 1.2 * sin(at.x * 0.5 + Time * 0.1) + 0.8 * sin(at.y * 0.7 - at.x * 0.3);
    Island = 1.0 - smoothstep(1.0, 9.0, texture(Shore, Uv).r + bays);

    float swell = 0.6 * sin(at.y * 0.9 + 0.7 * sin(at.x * 0.6) - Time * 0.55) + 0.4 * sin(at.y * 0.53 + at.x * 0.4 - Time * 0.37);
    float light = 1.0 + 0.06 * swell;
    Main = ToScreen(mix(ColorMain, ColorMainMasked, Island).rgb) * light;
    Fade = ToScreen(mix(FadeColor, FadeColorMasked, Island).rgb) * light;
    Foam = ToScreen(mix(FoamColor, FoamColorMasked, Island).rgb);
    Veins = ToScreen(mix(OnWaterFoamColor, OnWaterFoamColorMasked, Island).rgb);

    float along = sin(at.x * 1.1 + at.y * 0.4);
    Wash = 0.05 + 0.05 * sin(Time * 0.8 + along * 1.5);
    Breaker = 0.43 + 0.12 * sin(Time * 0.4 + along);
    Sun = 0.3 + 0.3 * sin(at.x * 0.6 + at.y * 0.45 + Time * 0.2);

    Map = Uv;
    vec2 bend = 0.05 * vec2(sin(at.y * 0.8 + Time * 0.3), sin(at.x * 0.9 - Time * 0.26));
    float rounds = Time / TimeRound; // the pattern drifts by whole lengths
    Layers = vec4(at * vec2(0.13, 0.19) + bend + rounds * vec2(4.0, 3.0),
                  at * vec2(-0.11, 0.16) - bend + rounds * vec2(-3.0, 4.0));
    gl_Position = OnScreen(vec3(Position.x, 0.04, Position.z)); // so that it can run up a beach
}
#else
void main() {
    float land = texture(Shore, Map).r;
    float shallow = clamp(1.0 - land * 0.3, 0.0, 1.0);
    vec3 color = mix(Main, Fade, shallow * shallow);
    float edge = land - Wash, breaker = abs(land - Breaker);

#if DETAIL >= 300
    vec4 one = texture(Pattern, Layers.xy), other = texture(Pattern, Layers.zw);
    color = mix(color, Veins, smoothstep(0.86, 0.92, one.r + 0.55 * other.r) * (0.35 + 0.3 * Island));
    color += smoothstep(0.0, 0.25, one.g - max(1.6 - 1.2 * other.r - Sun, 0.1));
    float ragged = (one.r - other.r) * 0.12;
    edge += ragged * 0.6;
    breaker += ragged;
#endif

    color = mix(color, Foam, max(1.0 - smoothstep(0.10, 0.13, edge), 0.7 - 0.7 * smoothstep(0.03, 0.06, breaker)));
    float opacity = smoothstep(-0.20, -0.16, edge);
    Pixel = vec4(color * opacity, opacity);
}
#endif
