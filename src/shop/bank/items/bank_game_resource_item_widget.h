/*
 * Passes what the shop sets on a card to a nested reward view, and keeps one pooled effect of its
 * own beside it. Descriptions are ignored, as the base class does nothing with them.
 */
#pragma once

#include "shop/bank/items/bank_item_widget.h"
#include "shop/rewards/game_resource_reward_view.h"

namespace Client {

// The card of so many cogs or pearls: that of the reward, with a button.
class BankGameResourceItemWidget : public BankItemWidget {
public:
    static void Describe(TypeRegistry& types);

    void SetTitle(std::string_view title) override { _view->SetTitleText(title); }
    void SetAmount(std::string_view amount) override { _view->SetAmount(amount); }
    void SetIcon(Engine::Asset<Engine::Sprite> icon) override { _view->SetIcon(std::move(icon)); }
    void SetLabel(std::string_view label) override { _view->SetLabel(label); }

    void SetVfx(const Engine::SceneObject* model) override {
        // The old effect goes back to the pool before another is spawned, and the field is emptied
        // so that a null model leaves no reference to a recycled object.
        if (_effect) ObjectPool::Recycle(std::exchange(_effect, {}), 0, ObjectPool::ClearParent);
        if (!model) return;
        _effect = ObjectPool::Spawn(*model, &Tm());
        _view->SetVfx(*_effect);
    }

private:
    void OnCreate() override {
        // The base call connects the buy button.
        BankItemWidget::OnCreate();
        _view->SetOpened(true);
    }

    Engine::Ref<GameResourceRewardView> _view;
    Engine::Ref<Engine::SceneObject> _effect;
};

} // namespace Client
