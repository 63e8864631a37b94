#pragma once

#include "screens/managers/cards/manager_item_view.h"
#include "shop/rewards/reward_view_item.h"

namespace Client {

// A manager's card among other rewards, with the number of cards that have come. Frame and rays take its colour.
class ManagerRewardView : public RewardViewItem {
public:
    static void Describe(TypeRegistry& types);

    ManagerItemView& Manager() const { return *_manager; }

    void UpdateView(const ManagerItemViewModel& model, std::string_view amount) {
        _manager->UpdateView(model);
        _imgFrame->SetColor(_manager->CardColor());
        _imgFx->SetColor(_manager->CardColor());
        _goAmount->SetActive(!amount.empty());
        _txtAmount->SetText(amount);
        ShowFx(false);
    }

    void ShowFx(bool isEnabled) override { _imgFx->Object().SetActive(isEnabled); }

private:
    Engine::Ref<ManagerItemView> _manager;
    Engine::Ref<Engine::Image> _imgFrame, _imgFx;
    Engine::Ref<Engine::SceneObject> _goAmount;
    Engine::Ref<Engine::Label> _txtAmount;
};

} // namespace Client
