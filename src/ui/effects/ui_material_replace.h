#pragma once

#include "engine/canvas/graphics/label.h"

#include <memory>
#include <vector>

namespace Vantor {

// Gives a group of graphics a second look and takes it back: greys out a button that cannot be pressed.
//
//     { "type": "UIMaterialReplace", "_objects": [{ "root": ".", "includeChildren": true }],
//       "_material": "greyed-out", "_textMaterial": "greyed-out" }
class UIMaterialReplace : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Asking for the look that is there already builds nothing anew.
    void SetReplaced(bool replace);
    bool IsReplaced() const { return !_replacedObjects.empty(); }

    // Holds the second look, whatever is asked for meanwhile; afterwards the last wish counts. One that is hidden takes
    // it only when it is shown, so that the copies of a hidden model are not born with it.
    void EnableForceReplaced();
    void DisableForceReplaced();

    // Spares an object with all below it, or ceases to.
    void SetObjectExcluded(Engine::SceneObject& object, bool excludeFromFx);

    enum class TextReplaceMode {
        OnlyShader,  // a label keeps its outline and shade, and takes only shader, tint and saturation
        FullReplace, // it gets the material as it is
    };
    struct ReplaceData {
        Engine::Ref<Engine::SceneObject> Root;
        bool IncludeChildren = false;
    };

private:
    struct ReplacedInfo {
        Engine::Ref<Engine::Graphic> Graphic;
        std::shared_ptr<const Engine::Material> OriginalMaterial;
        Engine::Asset<Engine::SpriteAtlas> OriginalSprites; // of a label
    };

    void OnEnable() override;
    void OnDestroy() override { SetNormal(); }
    void UpdateLook();
    void Replace(Engine::Graphic& graphic);
    void SetNormal();
    std::vector<Engine::Ref<Engine::Graphic>> GraphicsToChange() const;
    bool IsExcluded(Engine::SceneObject& object) const;
    std::shared_ptr<const Engine::Material> TextMaterialFor(const Engine::Label& label) const;

    std::vector<ReplaceData> _objects;
    std::vector<Engine::Ref<Engine::SceneObject>> _excludeObjects; // these themselves, not what is below them
    Engine::Asset<Engine::Material> _material, _textMaterial;      // without one, pictures or labels stay as they are
    Engine::Asset<Engine::SpriteAtlas> _textSprites;               // other pictures between the letters, if any
    TextReplaceMode _textReplaceMode = TextReplaceMode::OnlyShader;

    bool _isReplaced = false, _forceReplaced = false;
    std::vector<Engine::Ref<Engine::SceneObject>> _extraExcludedObjects;
    std::vector<ReplacedInfo> _replacedObjects;
};

} // namespace Vantor
