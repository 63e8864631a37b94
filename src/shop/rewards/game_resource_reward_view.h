#pragma once

#include "economy/finance/resources/game_resource_id.h"
#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "shop/rewards/reward_view_item.h"

namespace Client {

// The card of coins, pearls or another resource.
class GameResourceRewardView : public RewardViewItem {
public:
    static void Describe(TypeRegistry& types);

    static inline const GameResourceId Default{"Default"}; // the background of resources that have none of their own

    void SetTitleText(std::string_view text) { _title->SetText(text); }
    void SetAmount(std::string_view text) { _txtAmount->SetText(text); }
    void SetIcon(Engine::Asset<Engine::Sprite> sprite); // without one the icon is hidden
    void SetBg(const GameResourceId& id);

    // For the shop: a tag such as "x2 the first time", hidden when it is empty; and an effect, which replaces the last.
    void SetLabel(std::string_view text);
    void SetVfx(Engine::SceneObject& effect);

    struct ResourcesBgData {
        GameResourceId Id;
        Vantor::Color Color;
    };

private:
    const ResourcesBgData* FindBg(const GameResourceId& id) const;
    void Check() const;

    std::vector<ResourcesBgData> _bgs;
    Engine::Ref<Engine::Image> _icon, _bg;
    Engine::Ref<Engine::Label> _title, _txtAmount, _multiplyTxt;
    Engine::Ref<Engine::SceneObject> _goLabel;
    Engine::Ref<Engine::Transform> _vfxRoot;
};

} // namespace Client
