// A picture out of focus, behind what is to be read.
uniform sampler2D _MainTex;
uniform vec4 _Color;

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
    vec2 size = vec2(textureSize(_MainTex, 0));
    float level = max(log2(size.x / 150.0), 0.0); // its copy that is about so wide
    vec2 next = exp2(level) / size;
    vec4 sum = vec4(0.0);
    for (float x = -1.0; x <= 1.0; ++x)
        for (float y = -1.0; y <= 1.0; ++y)
            sum += (2.0 - abs(x)) * (2.0 - abs(y)) * textureLod(_MainTex, Map + vec2(x, y) * next, level);
    Pixel = sum / 16.0 * Paint;
}
#endif
