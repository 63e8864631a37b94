#include "engine/drawing/surfaces/sprite.h"

#include "base/files/files.h"
#include "base/log.h"
#include "engine/app.h"
#include "engine/drawing/drawing.h"

#include <algorithm>
#include <cmath>
#include <condition_variable>
#include <future>
#include <mutex>
#include <thread>

namespace Engine {

namespace {

constexpr float CanvasWidth = 1440;
constexpr int Gap = 4; // pixels between two sprites, so that they do not shine into each other when drawn small.
                       // Half of it lies on each side, for the soft edge of those that are shown tilted

struct Drawn {
    std::string Name;
    Svg Shapes;
    glm::ivec2 Pixels, Place;
};

std::vector<Drawn> ReadAll(const std::filesystem::path& folder, float scale) {
    std::vector<Drawn> sprites;
    for (const auto& file : Files::List(folder, "*.svg")) {
        try {
            const Svg svg(file);
            sprites.push_back({file.stem(), svg, svg.PixelsAt(scale), {}});
        } catch (const std::exception& error) {
            Log::Error("{0}", error.what());
        }
    }
    return sprites;
}

// All atlases are loaded at once. Half of the processor stays free for the thread that loads the island meanwhile.
// No std::counting_semaphore: that of the standard library which we build with can sleep through a release for good.
class TurnToDraw {
public:
    TurnToDraw() {
        std::unique_lock lock(_mutex);
        _freed.wait(lock, [] { return _free > 0; });
        --_free;
    }
    TurnToDraw(const TurnToDraw&) = delete;
    ~TurnToDraw() {
        const std::lock_guard lock(_mutex);
        ++_free;
        _freed.notify_one();
    }

private:
    static inline std::mutex _mutex;
    static inline std::condition_variable _freed;
    static inline unsigned _free = std::max(2u, std::thread::hardware_concurrency() / 2);
};

Picture DrawAll(const std::vector<Drawn>& sprites, float scale, glm::ivec2 room) {
    const TurnToDraw turn;
    Picture all(room);
    for (const auto& [name, shapes, pixels, place] : sprites) {
        const Picture own = shapes.Draw(scale);
        for (int y = 0; y < pixels.y; ++y) std::copy_n(&own.At(0, y), pixels.x, &all.At(place.x, place.y + y));
    }
    return all;
}

// Puts them in rows, in their order. Returns how much room they take.
glm::ivec2 Arrange(std::vector<Drawn>& sprites) {
    int area = 0, widest = 1;
    for (const Drawn& sprite : sprites) {
        const glm::ivec2 size = sprite.Pixels + Gap;
        area += size.x * size.y;
        widest = std::max(widest, size.x);
    }
    const int width = std::max(widest, static_cast<int>(std::sqrt(static_cast<float>(area)) * 1.1f));
    glm::ivec2 place;
    int rowHeight = 0;
    for (Drawn& sprite : sprites) {
        const glm::ivec2 size = sprite.Pixels + Gap;
        if (place.x + size.x > width) place = {0, place.y + std::exchange(rowHeight, 0)};
        sprite.Place = place + Gap / 2;
        place.x += size.x;
        rowHeight = std::max(rowHeight, size.y);
    }
    return {width, std::max(place.y + rowHeight, 1)};
}

} // namespace

SpriteAtlas::SpriteAtlas(const AssetFile& folder) {
    const float scale = static_cast<float>(App::ScreenSize.x) / CanvasWidth;
    std::vector<Drawn> sprites = ReadAll(folder.Path, scale);
    const glm::ivec2 room = (Arrange(sprites) + 15) / 16 * 16; // so that it can be halved four times
    _pixel = 1.f / Vec2(room);
    for (const auto& [name, shapes, pixels, place] : sprites)
        _pieces[name] = {shapes.Size(), Vec4(Vec2(place) / Vec2(room), Vec2(pixels) / Vec2(room))};
    _picture.emplace([sprites = std::move(sprites), scale, room] { return DrawAll(sprites, scale, room); },
        Drawing::IsOn() ? std::launch::async | std::launch::deferred : std::launch::deferred);
}

Sprite::Sprite(const AssetFile& file) : _atlas(Assets::Get<SpriteAtlas>(file.Path.parent_path().filename().string())) {
    const auto piece = _atlas->Pieces().find(file.Address);
    if (piece == _atlas->Pieces().end()) throw FormatError(file.Path.string() + " cannot be drawn");
    _piece = &piece->second;
}

} // namespace Engine
