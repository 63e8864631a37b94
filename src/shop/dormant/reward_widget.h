#pragma once

#include "framework/helpers/ui_extensions.h"

namespace Client {

// The picture of a reward over its amount. A chest has a place of its own, since it is drawn larger.
class RewardWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Each hides the other picture. What is empty is hidden too.
    void SetRewardImage(Engine::Asset<Engine::Sprite> sprite) { UpdateView(std::move(sprite), {}); }
    void SetChestRewardImage(Engine::Asset<Engine::Sprite> sprite) { UpdateView({}, std::move(sprite)); }
    void SetText(std::string_view text) { UIExtensions::SetText(*_txtAmount, text); }

private:
    void UpdateView(Engine::Asset<Engine::Sprite> reward, Engine::Asset<Engine::Sprite> chest) {
        UIExtensions::SetSprite(*_imReward, std::move(reward));
        UIExtensions::SetSprite(*_imChestReward, std::move(chest));
    }

    Engine::Ref<Engine::Image> _imReward, _imChestReward;
    Engine::Ref<Engine::Label> _txtAmount;
};

} // namespace Client
