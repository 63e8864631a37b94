/*
 * Swaps the materials of a group of graphics and restores them from a saved list. The setters
 * change a wish or an exclusion and then call UpdateLook, which compares the graphics that are due
 * with those in _replacedObjects. If they differ, SetNormal puts the originals back before Replace
 * saves and changes each graphic anew. The list is thus both the record for undoing and the answer
 * of IsReplaced.
 */
#include "ui/effects/ui_material_replace.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

void UIMaterialReplace::SetReplaced(bool replace) {
    _isReplaced = replace;
    UpdateLook();
}

void UIMaterialReplace::EnableForceReplaced() {
    _forceReplaced = true;
    UpdateLook();
}

void UIMaterialReplace::DisableForceReplaced() {
    _forceReplaced = false;
    UpdateLook();
}

void UIMaterialReplace::SetObjectExcluded(SceneObject& object, bool excludeFromFx) {
    // Erasing first keeps an object from standing in the list twice when it is excluded again.
    std::erase(_extraExcludedObjects, Ref(object));
    if (excludeFromFx) _extraExcludedObjects.emplace_back(object);
    UpdateLook();
}

void UIMaterialReplace::OnEnable() {
    // Only the forced look depends on being active, so only that one has to be caught up on here.
    if (_forceReplaced) UpdateLook();
}

void UIMaterialReplace::UpdateLook() {
    if (!_isReplaced && !(_forceReplaced && IsActive())) return SetNormal();
    const std::vector<Ref<Graphic>> graphics = GraphicsToChange();
    // The order counts as well: the same graphics in another order are restored and replaced
    // again.
    if (std::ranges::equal(graphics, _replacedObjects, {}, {}, &ReplacedInfo::Graphic)) return;
    // Has to come before Replace, which would otherwise save the second look as the original.
    SetNormal();
    for (const Ref<Graphic>& graphic : graphics) Replace(*graphic);
}

void UIMaterialReplace::Replace(Graphic& graphic) {
    auto* label = dynamic_cast<Label*>(&graphic);
    _replacedObjects.push_back({graphic, graphic.Material(), label ? label->Sprites() : Asset<SpriteAtlas>()});
    if (!label) return graphic.SetMaterial(_material);
    label->SetMaterial(TextMaterialFor(*label));
    if (_textSprites) label->SetSprites(_textSprites);
}

std::shared_ptr<const Material> UIMaterialReplace::TextMaterialFor(const Label& label) const {
    if (_textReplaceMode == TextReplaceMode::FullReplace) return _textMaterial;

    // The label alone keeps the copy. Another shader would know nothing of its outline and shade.
    const std::string& shader = _textMaterial->ShaderName();
    const auto copy = shader == label.Material()->ShaderName() ? std::make_shared<Material>(*label.Material())
                                                               : std::make_shared<Material>(shader);
    // A property that the text material lacks stays as it is in the copy.
    if (_textMaterial->Has("_Color")) copy->SetColor("_Color", _textMaterial->ColorOf("_Color"));
    if (_textMaterial->Has("_Saturation")) copy->SetNumber("_Saturation", _textMaterial->NumberOf("_Saturation"));
    return copy;
}

void UIMaterialReplace::SetNormal() {
    for (const auto& [graphic, material, sprites] : _replacedObjects) {
        // The graphic may have been destroyed since it was replaced.
        if (!graphic) continue;
        graphic->SetMaterial(material);
        // Replace changes sprites only when _textSprites is set, so only then are they put back.
        if (auto* label = dynamic_cast<Label*>(graphic.Get()); label && _textSprites) label->SetSprites(sprites);
    }
    _replacedObjects.clear();
}

// Each of them once, even where groups overlap.
std::vector<Ref<Graphic>> UIMaterialReplace::GraphicsToChange() const {
    std::vector<Ref<Graphic>> graphics;
    for (const auto& [root, includeChildren] : _objects) {
        // An excluded root drops its whole entry, with the children that it would have included.
        if (!root || IsExcluded(*root)) continue;
        for (const Ref<Graphic>& graphic : includeChildren ? root->FindBelow<Graphic>() : root->FindAll<Graphic>()) {
            // Asks for the very material that Replace will use. TextMaterialFor relies on this
            // when it dereferences _textMaterial.
            const bool hasSecondLook =
                static_cast<bool>(dynamic_cast<Label*>(graphic.Get()) ? _textMaterial : _material);
            if (hasSecondLook && !IsExcluded(graphic->Object()) && std::ranges::count(graphics, graphic) == 0)
                graphics.push_back(graphic);
        }
    }
    return graphics;
}

bool UIMaterialReplace::IsExcluded(SceneObject& object) const {
    const auto holdsIt = [&](const Ref<SceneObject>& spared) { return spared && object.Tm().IsBelow(spared->Tm()); };
    return std::ranges::count(_excludeObjects, Ref(object)) > 0 || std::ranges::any_of(_extraExcludedObjects, holdsIt);
}

} // namespace Vantor
