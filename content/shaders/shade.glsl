// The ground around something that stands on it: darkest at its foot, and soon as bright as ever.
uniform vec4 _Color;

BETWEEN vec2 Place;  // from the middle of the foot, in units of the world
BETWEEN vec2 Half;   // of the foot's size
BETWEEN float Reach; // of the shade, beyond the foot

#ifdef VERTEX
void main() {
    vec2 size = vec2(length(World[0]), length(World[1]));
    Half = 0.5 * size;
    Reach = min(0.1 + 0.4 * min(size.x, size.y), 0.3);
    Place = Position.xy * (size + 2.0 * Reach);
    gl_Position = OnScreen(vec3(Place / size, 0.0));
}
#else
void main() {
    float narrow = min(Half.x, Half.y), corner = min(narrow, max(1.4 - narrow, 0.3)); // only large things have corners
    float away = length(max(abs(Place) - Half + corner, 0.0)) - corner;
    float shade = clamp(1.0 - away / Reach, 0.0, 1.0);
    float opacity = 0.4 * _Color.a * shade * shade;
    Pixel = vec4(_Color.rgb * opacity, opacity);
}
#endif
