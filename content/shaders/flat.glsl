// Pictures and plain areas without light: sprites, canvases, particles.
uniform sampler2D _MainTex;
uniform vec4 _MainTexPlace; // where it begins, and how often it repeats
uniform vec4 _Color;
uniform float _Saturation; // 0 is grey

BETWEEN vec2 Map;
BETWEEN vec4 Paint;
// An area of a canvas without a picture. Not `flat`: a driver without a graphics card compiles a program for each set
// of such values, and this way the set is that of shade.glsl.
BETWEEN float IsPlain;

#ifdef VERTEX
void main() {
    Map = (Part.xy + Uv * Part.zw) * _MainTexPlace.zw + _MainTexPlace.xy;
    Paint = Color * Tint * _Color;
    Paint.rgb *= Paint.a;
    IsPlain = float(Normal.x == 4.0);
    gl_Position = OnScreen(Position);
}
#else
void main() {
    Pixel = max(texture(_MainTex, Map), IsPlain) * Paint;
    Pixel.rgb = mix(vec3(dot(Pixel.rgb, vec3(0.30, 0.59, 0.11))), Pixel.rgb, _Saturation);
}
#endif
