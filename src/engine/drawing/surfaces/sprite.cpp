#include "engine/drawing/surfaces/sprite.h"

#include "base/files/files.h"
#include "base/log.h"
#include "base/text/format.h"
#include "engine/app.h"

#include <algorithm>
#include <cmath>
#include <future>

namespace Engine {

namespace {

constexpr float CanvasWidth = 1440;
constexpr int Gap = 4; // pixels between two sprites, so that they do not shine into each other when drawn small

struct Drawn {
    std::string Name;
    Vec2 Size;
    Picture Pixels;
    glm::ivec2 Place;
};

Drawn DrawOne(const std::filesystem::path& file, float scale) {
    const Svg svg(file);
    return {file.stem(), svg.Size(), svg.Draw(scale), {}};
}

// On all cores, because the start of the game waits for it.
std::vector<Drawn> DrawAll(const std::filesystem::path& folder, float scale) {
    std::vector<std::future<Drawn>> drawings;
    for (const auto& file : Files::List(folder, "*.svg"))
        drawings.push_back(std::async(std::launch::async, DrawOne, file, scale));

    std::vector<Drawn> drawn;
    for (std::future<Drawn>& drawing : drawings) {
        try {
            drawn.push_back(drawing.get());
        } catch (const std::exception& error) {
            Log::Error("{0}", error.what());
        }
    }
    return drawn;
}

// Puts them in rows, in their order. Returns how much room they take.
glm::ivec2 Arrange(std::vector<Drawn>& sprites) {
    int area = 0, widest = 1;
    for (const Drawn& sprite : sprites) {
        const glm::ivec2 size = sprite.Pixels.Size() + Gap;
        area += size.x * size.y;
        widest = std::max(widest, size.x);
    }
    const int width = std::max(widest, static_cast<int>(std::sqrt(static_cast<float>(area)) * 1.1f));
    glm::ivec2 place;
    int rowHeight = 0;
    for (Drawn& sprite : sprites) {
        const glm::ivec2 size = sprite.Pixels.Size() + Gap;
        if (place.x + size.x > width) place = {0, place.y + std::exchange(rowHeight, 0)};
        sprite.Place = place;
        place.x += size.x;
        rowHeight = std::max(rowHeight, size.y);
    }
    return {width, std::max(place.y + rowHeight, 1)};
}

} // namespace

SpriteAtlas::SpriteAtlas(const AssetFile& folder) {
    const float scale = static_cast<float>(App::ScreenSize.x) / CanvasWidth;
    std::vector<Drawn> sprites = DrawAll(folder.Path, scale);
    const glm::ivec2 room = (Arrange(sprites) + 15) / 16 * 16; // so that it can be halved four times
    Engine::Picture all(room);
    for (const auto& [name, size, pixels, place] : sprites) {
        const glm::ivec2 own = pixels.Size();
        for (int y = 0; y < own.y; ++y) std::copy_n(&pixels.At(0, y), own.x, &all.At(place.x, place.y + y));
        _pieces[name] = {size, Vec4(Vec2(place) / Vec2(room), Vec2(own) / Vec2(room))};
    }
    _picture.emplace(std::move(all));
}

Sprite::Sprite(const AssetFile& file) : _atlas(Assets::Get<SpriteAtlas>(file.Path.parent_path().filename().string())) {
    const auto piece = _atlas->Pieces().find(file.Address);
    if (piece == _atlas->Pieces().end()) throw FormatError(file.Path.string() + " cannot be drawn");
    _piece = &piece->second;
}

} // namespace Engine
