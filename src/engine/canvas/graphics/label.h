#pragma once

#include "engine/canvas/graphics/graphic.h"
#include "engine/text/rich_text.h"

#include <limits>
#include <string>

namespace Engine {

// Shows a text in the middle of its rectangle. rich_text.h says what a text can hold.
//
// Over the scene it needs an outline and a soft shade to be read: the material "text-over-scene" gives it both.
class Label : public Graphic {
public:
    static void Describe(TypeRegistry& types);
    Label() : Graphic(false) {}

    const std::string& Text() const { return _text; }
    void SetText(std::string_view text);

    float LetterSize() const { return _size; } // height of the writing
    void SetLetterSize(float size) { Set(_size, size); }
    TextAlignment Alignment() const { return _alignment; }
    void SetAlignment(TextAlignment alignment) { Set(_alignment, alignment); }

    // Where the pictures between the letters come from; by default from the atlas "text".
    const Asset<SpriteAtlas>& Sprites() const { return _sprites; }
    void SetSprites(Asset<SpriteAtlas> sprites) { Set(_sprites, std::move(sprites)); }

    // How many characters are drawn, for texts that appear letter by letter. A picture counts as one, a tag as none.
    void SetMaxVisible(int count) { Set(_maxVisible, count); }

    // What all of the text takes, at once after every change.
    Vec2 Size() const { return Written().Size(); }
    Vec2 ContentSize(float width) const override;

    // For mesh effects: how high the baseline is below each pair of triangles that they get.
    std::vector<float> Baselines() const { return Written().Baselines(Start(), _maxVisible, HasEdge()); }

    void SetVerticesDirty() override;

private:
    void Build(GraphicMesh& mesh) override;
    TextStyle Style(float width) const;
    const RichText& Written() const;
    Vec2 Start() const;
    bool HasEdge() const;

    std::string _text;
    float _size = 40;
    TextAlignment _alignment = TextAlignment::Center;
    bool _wraps = true; // goes on in the next line where its rectangle ends
    mutable Asset<SpriteAtlas> _sprites;
    int _maxVisible = std::numeric_limits<int>::max();

    mutable RichText _written;
    mutable bool _isWritten = false;
};

} // namespace Engine
