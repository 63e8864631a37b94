// Solid things, made of coloured facets in the morning sun. Ground that lies flat shows its colours as they are.
BETWEEN vec3 Seen;

#ifdef VERTEX
const vec3 ToSun = vec3(-0.385, 0.880, 0.275);

void main() {
    vec3 normal = mat3(World) * Normal;
    vec3 light = vec3(0.36, 0.41, 0.49) * (0.75 + 0.25 * normal.y) + vec3(0.73, 0.67, 0.58) * max(dot(normal, ToSun), 0.0);
    Seen = ToScreen(ToLinear(Color.rgb) * light);
    gl_Position = Camera * World * vec4(Position, 1.0);
}
#else
void main() { Pixel = vec4(Seen, 1.0); }
#endif
