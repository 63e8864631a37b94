// A sprite that lights up: lamps and beacons.
uniform sampler2D _MainTex;
uniform vec4 _Color;
uniform float _AnimTime;   // how far it is lit, from 0 to 1
uniform vec4 _AnimVector0; // the light that is added then

BETWEEN vec2 Map;
BETWEEN vec4 Paint;

#ifdef VERTEX
void main() {
    Map = Part.xy + Uv * Part.zw;
    Paint = Color * Tint * _Color;
    Paint.rgb *= Paint.a;
    gl_Position = OnScreen(Position);
}
#else
void main() {
    Pixel = texture(_MainTex, Map) * Paint;
    Pixel.rgb = min(Pixel.rgb + _AnimVector0.rgb * _AnimVector0.a * _AnimTime * Pixel.a, Pixel.a);
}
#endif
