#include "engine/text/font_face.h"

#include "base/log.h"

#include <fontconfig/fontconfig.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <future>
#include <memory>
#include <string>

namespace Engine {

namespace {

// The library measures in whole points. With still more of them it takes ten times as long.
constexpr int MeasuredSize = 250;

struct FontFile {
    std::string Path;
    int Index = 0;
};

using FontConfig = std::unique_ptr<FcConfig, void (*)(FcConfig*)>;

// A list of our own. The library's is shared with others, such as the title bar of a window, and could only be freed by
// FcFini, which aborts while they use it.
const std::shared_future<FontConfig>& FontList() {
    static const std::shared_future<FontConfig> list = std::async(std::launch::async | std::launch::deferred, [] {
        return FontConfig(FcInitLoadConfigAndFonts(), FcConfigDestroy);
    }).share();
    return list;
}

FontFile FindFile(const char* name) {
    FcConfig* const fonts = FontList().get().get();
    FontFile file;
    FcPattern* wanted = FcNameParse(reinterpret_cast<const FcChar8*>(name));
    FcConfigSubstitute(fonts, wanted, FcMatchPattern);
#if FC_VERSION < 21701
    FcDefaultSubstitute(wanted);
#else // the older function now reads all fonts again
    FcConfigSetDefaultSubstitute(fonts, wanted);
#endif
    FcResult result;
    if (FcPattern* found = FcFontMatch(fonts, wanted, &result)) {
        FcChar8* path;
        if (FcPatternGetString(found, FC_FILE, 0, &path) == FcResultMatch) file.Path = reinterpret_cast<char*>(path);
        FcPatternGetInteger(found, FC_INDEX, 0, &file.Index);
        FcPatternDestroy(found);
    }
    FcPatternDestroy(wanted);
    return file;
}

TTF_Font* Open(const FontFile& file, int size) {
    TTF_Font* font = TTF_OpenFontIndex(file.Path.c_str(), size, file.Index);
    if (font) TTF_SetFontHinting(font, TTF_HINTING_NONE);
    return font;
}

struct Metrics {
    int Left, Right, Lower, Upper, Advance;
};
Metrics Measure(TTF_Font* font, char32_t character) {
    Metrics metrics{};
    TTF_GlyphMetrics32(
        font, character, &metrics.Left, &metrics.Right, &metrics.Lower, &metrics.Upper, &metrics.Advance);
    return metrics;
}

} // namespace

FontFace::Library::Library() { TTF_Init(); }
FontFace::Library::~Library() { TTF_Quit(); }

FontFace::FontFace(const char* name) : _drawn(nullptr, TTF_CloseFont), _measured(nullptr, TTF_CloseFont) {
    const FontFile file = FindFile(name);
    _drawn.reset(Open(file, DrawnSize));
    _measured.reset(Open(file, MeasuredSize));
    if (!_drawn || !_measured) Log::Error("The font {0} cannot be opened: {1}", name, TTF_GetError());
}

void FontFace::ListAhead() { FontList(); }

bool FontFace::Has(char32_t character) const {
    return _drawn && _measured && TTF_GlyphIsProvided32(_drawn.get(), character);
}

float FontFace::Advance(char32_t character) const {
    return static_cast<float>(Measure(_measured.get(), character).Advance) / MeasuredSize;
}

// From the width of both: it ends where the right one ends or where the pen stands after it, whichever is further.
float FontFace::Kerning(char32_t left, char32_t right) const {
    if (std::max(left, right) > 0xFFFF) return 0;
    const Uint16 both[] = {static_cast<Uint16>(left), static_cast<Uint16>(right), 0};
    int width, height;
    if (TTF_SizeUNICODE(_measured.get(), both, &width, &height) != 0) return 0;
    const Metrics first = Measure(_measured.get(), left), second = Measure(_measured.get(), right);
    const int apart = std::max(0, -first.Left) + first.Advance + std::max(second.Advance, second.Right);
    const int kerning = width - apart;
    return std::abs(kerning) > 1 ? static_cast<float>(kerning) / MeasuredSize : 0; // a single point is rounding
}

FontFace::Drawing FontFace::Draw(char32_t character, float share) const {
    TTF_SetFontSize(_drawn.get(), static_cast<int>(std::lround(share * DrawnSize)));
    const Metrics box = Measure(_drawn.get(), character);
    Drawing drawing{Bytes({box.Right - box.Left, box.Upper - box.Lower}), {box.Left, box.Lower}};
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        TTF_RenderGlyph32_Shaded(_drawn.get(), character, {255, 255, 255, 255}, {0, 0, 0, 255}), SDL_FreeSurface);
    if (!surface || drawing.Covered.Points.empty()) return drawing; // a blank
    // The surface holds the whole line, and more where the character reaches out of it.
    const int left = std::max(box.Left, 0), top = std::max(TTF_FontAscent(_drawn.get()) - box.Upper, 0);
    const int width = std::min(drawing.Covered.Size.x, surface->w - left);
    for (int y = 0; y < std::min(drawing.Covered.Size.y, surface->h - top); ++y) {
        const auto* row = static_cast<const std::uint8_t*>(surface->pixels) + (top + y) * surface->pitch + left;
        std::copy_n(row, width, &drawing.Covered.At(0, y));
    }
    return drawing;
}

} // namespace Engine
