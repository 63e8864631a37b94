/*
 * Checks an SVG's text and viewBox once when it is read, then draws it from memory at any scale,
 * with PixelsAt fixing the picture's size.
 */
#include "engine/drawing/surfaces/svg.h"

#include "base/files/files.h"
#include "base/text/text.h"

#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <memory>

namespace Engine {

Svg::Svg(const std::filesystem::path& file) : _file(file), _text(Files::ReadText(file).value_or("")) {
    constexpr float largest = 2048;
    const auto place = _text.find("viewBox=\"");
    if (place != _text.npos) std::sscanf(_text.c_str() + place, "viewBox=\"%*f %*f %f %f", &_size.x, &_size.y);
    // Put as a negation so that NaN, which fails these comparisons, is refused along with zero and
    // negative sizes. PixelsAt divides by the width.
    if (!(_size.x > 0 && _size.x <= largest && _size.y > 0 && _size.y <= largest))
        throw FormatError(file.string() + " is not an SVG with a viewBox of up to 2048 x 2048");
    if (!Text::Trim(_text).ends_with("</svg>")) throw FormatError(file.string() + " is cut short: </svg> is missing");
}

glm::ivec2 Svg::PixelsAt(float scale) const {
    // The height follows the rounded width, not the scale: 100 x 50 at 0.333 becomes 33 wide, and
    // 16.5 is rounded up to 17.
    const float width = std::max(1.f, std::round(_size.x * scale));
    return {width, std::ceil(_size.y * (width / _size.x))};
}

Picture Svg::Draw(float scale) const {
    Picture picture(PixelsAt(scale));
    const int width = picture.Size().x, height = picture.Size().y;
    SDL_RWops* reader = SDL_RWFromConstMem(_text.data(), static_cast<int>(_text.size()));
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> drawn(
        IMG_LoadSizedSVG_RW(reader, width, 0), SDL_FreeSurface);
    SDL_RWclose(reader);
    if (!drawn) throw FormatError(_file.string() + ": " + SDL_GetError());

    // Should the surface's size differ from the picture's, only what both have is copied, so
    // neither is overrun.
    SDL_ConvertPixels(std::min(drawn->w, width), std::min(drawn->h, height), drawn->format->format, drawn->pixels,
        drawn->pitch, SDL_PIXELFORMAT_RGBA32, &picture.At(0, 0), 4 * width);
    return picture;
}

} // namespace Engine
