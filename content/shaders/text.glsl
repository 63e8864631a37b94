// Canvases: writing, pictures and plain areas. Letters come from a sheet that holds how far each point is from their
// edge. WITHOUT_LETTERS is defined where there are none: without a graphics card a picture's pixels would pay for them.
uniform sampler2D _MainTex;
uniform sampler2D Letters;
uniform vec4 _Color;
uniform float _Saturation;   // 0 is grey
uniform vec4 _Veil; // lies over it all, as thick as it is opaque
uniform float _Weight; // what letters are bolder than usual; all lengths are shares of the writing's height
uniform vec4 _EdgeColor;
uniform float _EdgeWidth;
uniform vec4 _ShadeColor;

const float SheetHeight = 40.0, SheetReach = 6.0; // points
const float Weight = 0.013; // Comfortaa Bold is not quite as bold as our buttons
const float ShadeDrop = 0.05;

// Normal says what a corner belongs to: part, height, what it is bolder than usual.
const float Picture = 0.0, Letter = 1.0, Edge = 2.0, Shade = 3.0, Plain = 4.0;

BETWEEN vec2 Map;
BETWEEN vec4 Paint;
flat BETWEEN vec2 Look; // part, what it is wider than the letter

#ifdef VERTEX
void main() {
    float part = Normal.x;
    Map = Uv;
    Paint = Tint * _Color * (part == Edge ? vec4(_EdgeColor.rgb, _EdgeColor.a * Color.a)
                           : part == Shade ? vec4(_ShadeColor.rgb, _ShadeColor.a * Color.a) : Color);
    Paint.rgb *= Paint.a;
    Look = vec2(part, Weight + _Weight + Normal.z + (part == Edge || part == Shade ? _EdgeWidth : 0.0));
    vec3 place = Position;
    if (part == Shade) place.y -= ShadeDrop * Normal.y;
    gl_Position = OnScreen(place);
}
#else
#ifdef WITHOUT_LETTERS
float Covered() { return 0.0; }
#else
float Covered() {
    float inside = (texture(Letters, Map).r * 2.0 - 1.0) * SheetReach / SheetHeight;
    if (Look.x == Shade) return smoothstep(-SheetReach / SheetHeight, -Look.y, inside);
    vec2 points = vec2(textureSize(Letters, 0)) / SheetHeight;
    float pixel = 0.5 * (length(dFdx(Map) * points) + length(dFdy(Map) * points));
    return clamp((inside + Look.y) / pixel + 0.5, 0.0, 1.0);
}
#endif

void main() {
    Pixel = Paint * (Look.x == Plain ? vec4(1.0) : Look.x == Picture ? texture(_MainTex, Map) : vec4(Covered()));
    Pixel.rgb = mix(vec3(dot(Pixel.rgb, vec3(0.30, 0.59, 0.11))), Pixel.rgb, _Saturation);
    Pixel.rgb = mix(Pixel.rgb, _Veil.rgb * Pixel.a, _Veil.a);
}
#endif
