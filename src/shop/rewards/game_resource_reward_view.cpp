/*
 * Dresses the card of a resource with its icon, background colour, tag and effect. The colours
 * come from _bgs, where the first entry with the same id counts.
 */
#include "shop/rewards/game_resource_reward_view.h"

#include "framework/helpers/ui_extensions.h"

#include <algorithm>

using namespace Engine;

namespace Client {

void GameResourceRewardView::SetIcon(Asset<Sprite> sprite) { UIExtensions::SetSprite(*_icon, std::move(sprite)); }

void GameResourceRewardView::SetBg(const GameResourceId& id) {
    const ResourcesBgData* own = FindBg(id);
    // An id without an entry takes the colour of 'Default'. That entry has to exist, as the result
    // is dereferenced; Check throws without it.
    _bg->SetColor((own ? own : FindBg(Default))->Color);
}

void GameResourceRewardView::SetLabel(std::string_view text) {
    _goLabel->SetActive(!text.empty());
    _multiplyTxt->SetText(text);
}

void GameResourceRewardView::SetVfx(SceneObject& effect) {
    // Clears _vfxRoot before the new effect is attached; the other way round the new one would be
    // destroyed as well.
    for (const Ref<Transform>& old : _vfxRoot->Children()) Engine::Destroy(old->Object());
    effect.Tm().SetParent(_vfxRoot.Get(), Keep::Local);
}

const GameResourceRewardView::ResourcesBgData* GameResourceRewardView::FindBg(const GameResourceId& id) const {
    const auto found = std::ranges::find(_bgs, id, &ResourcesBgData::Id);
    return found == _bgs.end() ? nullptr : &*found;
}

void GameResourceRewardView::Check() const {
    if (!FindBg(Default)) throw InvalidOperationError("_bgs has no entry 'Default'");
}

} // namespace Client
