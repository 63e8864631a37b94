#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "shop/widgets/chest_info_view_model.h"

namespace Client {

// What a chest holds at least: cogs, cards, and how many of those are of each rarity.
class ChestInfoWidget : public BaseWidget<ChestInfoViewModel> {
public:
    static void Describe(TypeRegistry& types);

    // Without counts by rarity, those stay as they are.
    void SetInfo(const ChestInfoViewModel& model) override {
        _txtUpgradeCurrency->SetText(model.TxtUpgradeCurrency);
        _imgUpgradeCurrency->SetSprite(model.CurrencyImage);
        _txtUpgradeTitle->SetText(model.CurrencyName);
        _txtCardReward->SetText(model.TxtCardReward);
        if (!model.CardsCount) return;
        for (const CardContainer& cards : _managersCards) {
            const auto count = model.CardsCount->find(cards.Type);
            cards.Container->SetActive(count != model.CardsCount->end());
            if (count != model.CardsCount->end()) cards.Text->SetText(count->second);
        }
    }

    struct CardContainer {
        ManagerCardType Type = ManagerCardType::Low;
        Engine::Ref<Engine::SceneObject> Container;
        Engine::Ref<Engine::Label> Text;
    };

private:
    Engine::Ref<Engine::Label> _txtUpgradeCurrency, _txtUpgradeTitle, _txtCardReward;
    Engine::Ref<Engine::Image> _imgUpgradeCurrency;
    std::vector<CardContainer> _managersCards;
};

} // namespace Client
