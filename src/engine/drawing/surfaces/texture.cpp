#include "engine/drawing/surfaces/texture.h"

#include "base/log.h"

#include <epoxy/gl.h>
#include <glm/common.hpp>

#include <algorithm>
#include <chrono>
#include <climits>

namespace Engine {

namespace {

// Makes a texture and selects it, so that the calls which follow fill it.
GlObject MakeTexture(GLint edge, GLint smaller) {
    GLuint id;
    glGenTextures(1, &id);
    glBindTexture(GL_TEXTURE_2D, id);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smaller);
    return {id, [](unsigned texture) { glDeleteTextures(1, &texture); }};
}

// Colours that already hold their share of the whole: those of see-through points do not show at the edges.
Picture Weighted(Picture picture) {
    for (int y = 0; y < picture.Size().y; ++y) {
        for (int x = 0; x < picture.Size().x; ++x) {
            Picture::Pixel& pixel = picture.At(x, y);
            for (int i = 0; i < 3; ++i) pixel[i] = static_cast<std::uint8_t>((pixel[i] * pixel[3] + 127) / 255);
        }
    }
    return picture;
}

// Half as wide and high, each point the mean of four.
Picture Halved(const Picture& picture) {
    const glm::ivec2 last = picture.Size() - 1;
    Picture half(glm::max(picture.Size() / 2, 1));
    for (int y = 0; y < half.Size().y; ++y) {
        for (int x = 0; x < half.Size().x; ++x) {
            const int left = 2 * x, right = std::min(left + 1, last.x), top = 2 * y, bottom = std::min(top + 1, last.y);
            const Picture::Pixel &a = picture.At(left, top), &b = picture.At(right, top), &c = picture.At(left, bottom),
                                 &d = picture.At(right, bottom);
            Picture::Pixel& mean = half.At(x, y);
            for (int i = 0; i < 4; ++i) mean[i] = static_cast<std::uint8_t>((a[i] + b[i] + c[i] + d[i] + 2) / 4);
        }
    }
    return half;
}

// An image comes with ever smaller copies. The driver's own way draws each of them, which takes ten times as long.
std::vector<Picture> Levels(Picture picture, Texture::Kind kind) {
    std::vector<Picture> levels;
    levels.reserve(16); // or growing would copy them
    levels.push_back(Weighted(std::move(picture)));
    while (kind == Texture::Kind::Image && levels.back().Size() != glm::ivec2(1))
        levels.push_back(Halved(levels.back()));
    return levels;
}

GlObject Load(const std::vector<Picture>& levels, Texture::Kind kind) {
    GlObject texture = kind == Texture::Kind::Pattern ? MakeTexture(GL_REPEAT, GL_LINEAR)
                                                      : MakeTexture(GL_CLAMP_TO_EDGE, GL_LINEAR_MIPMAP_LINEAR);
    for (int level = 0; const Picture& own : levels) {
        glTexImage2D(GL_TEXTURE_2D, level++, GL_RGBA8, own.Size().x, own.Size().y, 0, GL_RGBA, GL_UNSIGNED_BYTE,
            own.Pixels().data());
    }
    return texture;
}

// An image that is being drawn and then moves to the graphics card, if need be piece by piece.
class Passage {
public:
    // Where no thread is to be had, the second try needs `draw` whole: no move.
    Passage(const std::function<Picture()>& draw, std::launch when)
        : _levels(std::async(when, [draw] { return Levels(draw(), Texture::Kind::Image); }).share()) {}

    bool CanMove() const {
        return _levels.valid() && _levels.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    }

    // Takes up to so many points along.
    void Move(int points) {
        const std::vector<Picture>& levels = _levels.get();
        const glm::ivec2 size = levels.front().Size();
        if (!_texture) {
            _texture = MakeTexture(GL_CLAMP_TO_EDGE, GL_LINEAR_MIPMAP_LINEAR);
            glTexStorage2D(GL_TEXTURE_2D, static_cast<GLsizei>(levels.size()), GL_RGBA8, size.x, size.y);
        }
        glBindTexture(GL_TEXTURE_2D, _texture->Id());
        for (; points > 0 && _level < std::ssize(levels); ++_level) {
            const Picture& own = levels[_level];
            const int width = own.Size().x, rows = std::min(own.Size().y - _row, std::max(points / width, 1));
            glTexSubImage2D(GL_TEXTURE_2D, _level, 0, _row, width, rows, GL_RGBA, GL_UNSIGNED_BYTE, &own.At(0, _row));
            points -= rows * width;
            _row += rows;
            if (_row < own.Size().y) return;
            _row = 0;
        }
        if (_level == std::ssize(levels)) _levels = {};
    }

    GlObject Arrive() {
        if (_levels.valid()) Move(INT_MAX);
        return std::move(*_texture);
    }

private:
    std::shared_future<std::vector<Picture>> _levels; // until all of them have arrived
    std::optional<GlObject> _texture;
    int _level = 0, _row = 0; // the next to go
};

std::vector<std::weak_ptr<Passage>> passages; // some may be over

} // namespace

Texture::Texture(Picture source, Kind kind)
    : _load([picture = std::move(source), kind]() mutable { return Load(Levels(std::move(picture), kind), kind); }) {}

Texture::Texture(std::function<Picture()> draw, std::launch when) {
    const auto passage = std::make_shared<Passage>(draw, when);
    passages.push_back(passage);
    _load = [passage] {
        try {
            return passage->Arrive();
        } catch (const std::exception& error) {
            Log::Error("{0}", error.what());
            return Load({Picture({1, 1})}, Kind::Image);
        }
    };
}

void Texture::MoveAhead() {
    constexpr int points = 1 << 16; // a fraction of a millisecond, once the driver has made room for the whole image
    for (const std::weak_ptr<Passage>& one : passages) {
        const std::shared_ptr<Passage> passage = one.lock();
        if (!passage || !passage->CanMove()) continue;
        try {
            return passage->Move(points);
        } catch (const std::exception&) {
            continue; // its first use tells
        }
    }
    std::erase_if(passages, [](const auto& passage) { return passage.expired(); });
}

Texture::Texture(glm::ivec2 size, std::vector<float> values)
    : _load([size, values = std::move(values)] {
          GlObject texture = MakeTexture(GL_CLAMP_TO_EDGE, GL_LINEAR);
          glTexImage2D(GL_TEXTURE_2D, 0, GL_R16F, size.x, size.y, 0, GL_RED, GL_FLOAT, values.data());
          return texture;
      }) {}

unsigned Texture::Id() const {
    if (!_texture) _texture = std::exchange(_load, nullptr)();
    return _texture->Id();
}

GrowingTexture::GrowingTexture(glm::ivec2 size, const std::uint8_t* points)
    : Texture([size] {
          GlObject texture = MakeTexture(GL_CLAMP_TO_EDGE, GL_LINEAR);
          glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, size.x, size.y, 0, GL_RED, GL_UNSIGNED_BYTE, nullptr);
          return texture;
      }),
      _size(size),
      _points(points),
      _endChanged(size.y) {}

void GrowingTexture::Changed(int firstRow, int endRow) {
    const bool wasCurrent = _firstChanged == _endChanged;
    _firstChanged = wasCurrent ? firstRow : std::min(firstRow, _firstChanged);
    _endChanged = wasCurrent ? endRow : std::max(endRow, _endChanged);
}

unsigned GrowingTexture::Id() const {
    const unsigned id = Texture::Id();
    if (_firstChanged < _endChanged) {
        glBindTexture(GL_TEXTURE_2D, id);
        glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, _firstChanged, _size.x, _endChanged - _firstChanged, GL_RED,
            GL_UNSIGNED_BYTE, _points + std::size_t(_firstChanged) * _size.x);
        glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
        _firstChanged = _endChanged = 0;
    }
    return id;
}

} // namespace Engine
