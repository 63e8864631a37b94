// Solid things, made of coloured facets in the morning sun. Ground that lies flat shows its colours as they are.
uniform vec4 _Color;
uniform vec4 _OutlineColor;
uniform float Outline; // how far to blow the body up and show it in the outline's colour; 0 for the body itself

centroid BETWEEN vec4 Seen; // at a body's edge, still of the body

#ifdef VERTEX
const vec3 ToSun = vec3(-0.60, 0.79, 0.12), Sun = vec3(0.55, 0.51, 0.38);
const vec3 Sky = 1.0 - Sun * ToSun.y, Ground = vec3(0.34, 0.28, 0.22);

void main() {
    // What stretches a body bends its normals the other way.
    mat3 axes = mat3(World);
    vec3 normal = normalize(mat3(cross(axes[1], axes[2]), cross(axes[2], axes[0]), cross(axes[0], axes[1])) * Normal);
    vec3 light = mix(Ground, Sky, 0.5 + 0.5 * normal.y) + Sun * max(dot(normal, ToSun), 0.0);
    vec3 color = ToLinear(Color.rgb) * ToLinear(Tint.rgb) * ToLinear(_Color.rgb);
    Seen = Outline > 0.0 ? _OutlineColor : vec4(ToScreen(color * light), Color.a * _Color.a);
    gl_Position = OnScreen(Position) + Camera * vec4(normal * Outline, 0.0);
    // The outline comes forward, or the ground would hide its lower side.
    if (Outline > 0.0) gl_Position.z -= 4.0 * Outline * length(vec3(Camera[0].z, Camera[1].z, Camera[2].z));
}
#else
void main() { Pixel = vec4(Seen.rgb * Seen.a, Seen.a); }
#endif
