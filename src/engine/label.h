#pragma once

#include "engine/renderer.h"
#include "engine/rich_text.h"

#include <limits>
#include <memory>
#include <optional>
#include <string>

namespace Engine {

class RectTransform;

// Shows a text, in the middle of its rectangle or around its object's place. rich_text.h says what a text can hold.
//
// Over the scene it needs an outline and a soft shade to be read: the material "text-over-scene" gives it both.
class Label : public Renderer {
public:
    static void Describe(TypeRegistry& types);

    // Setting what is there already costs nothing, so screens may refresh their texts in every frame.
    const std::string& Text() const { return _text; }
    void SetText(std::string_view text);

    float LetterSize() const { return _size; } // height of the writing
    void SetLetterSize(float size) { Set(_size, size); }
    Vantor::Color Color() const { return _color; }
    void SetColor(Vantor::Color color) { Set(_color, color); }
    TextAlignment Alignment() const { return _alignment; }
    void SetAlignment(TextAlignment alignment) { Set(_alignment, alignment); }

    // Where the pictures between the letters come from; by default from the atlas "text".
    const Asset<SpriteAtlas>& Sprites() const { return _sprites; }
    void SetSprites(Asset<SpriteAtlas> sprites) { Set(_sprites, std::move(sprites)); }

    // How many characters are drawn, for texts that appear letter by letter. A picture counts as one, a tag as none.
    void SetMaxVisible(int count);

    // What all of the text takes, at once after every change.
    Vec2 Size() const { return Written().Size(); }

    Box Bounds() const override;

private:
    std::string_view UsualShader() const override { return "text"; }
    void OnRectChanged() override { Changed(); }
    void Show(Style style) override;
    void Put() override;

    template <class T> void Set(T& own, T value) {
        if (own == value) return;
        own = std::move(value);
        Changed();
    }
    void Changed();
    const RichText& Written() const;
    const RectTransform* Rect() const; // null for one that stands free
    Vec2 Start() const;

    std::string _text;
    float _size = 40;
    Vantor::Color _color{1, 1, 1, 1};
    TextAlignment _alignment = TextAlignment::Center;
    bool _wraps = true; // goes on in the next line where its rectangle ends
    mutable Asset<SpriteAtlas> _sprites;
    int _maxVisible = std::numeric_limits<int>::max();

    mutable RichText _written;
    mutable bool _isWritten = false;

    std::shared_ptr<const Texture> _sheet;
    std::optional<Mesh> _letters, _pictures;
};

} // namespace Engine
