#pragma once

#include "engine/canvas/graphics/image.h"
#include "ui/buttons/ui_button.h"

namespace Client {

// What a SimpleRewardWidget shows.
struct ImageWithTextInfo {
    Engine::Asset<Engine::Sprite> Sprite;
    std::string Text;
    bool IsChest = false;
};

// A reward that is promised, in small: its picture over its amount. The layout is "Reward - Small".
class SimpleRewardWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<>& BtRewardClick() const { return _btReward->Click; }

    void UpdateView(const ImageWithTextInfo& info) {
        _imChestReward->Object().SetActive(info.IsChest);
        _imReward->Object().SetActive(!info.IsChest);
        (info.IsChest ? _imChestReward : _imReward)->SetSprite(info.Sprite);
        _txtAmount->SetText(info.Text);
    }

private:
    Engine::Ref<Engine::Image> _imReward, _imChestReward;
    Engine::Ref<UIButton> _btReward;
    Engine::Ref<Engine::Label> _txtAmount;
};

} // namespace Client
