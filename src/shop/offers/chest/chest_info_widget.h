/*
 * Puts the contents of a chest on screen. SetInfo first copies the currency texts and the picture
 * from the view model, then walks the card rows that the widget holds and looks up each row's type
 * in the model's map. The rows lead the search, so a type in the map that has no row is passed
 * over without a word.
 */
#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "game/works/manager_definition.h"
#include "shop/widgets/base_widget.h"

#include <map>
#include <optional>

namespace Client {

// What a chest holds at least: cogs, and cards of each rarity.
struct ChestInfoViewModel : WidgetViewModel {
    ChestInfoViewModel() : WidgetViewModel(WidgetType::ChestInfo) {}

    std::string TxtUpgradeCurrency, TxtCardReward, CurrencyName;
    Engine::Asset<Engine::Sprite> CurrencyImage;
    // Unset and empty differ: unset leaves the rows untouched, while an empty map hides every one
    // of them.
    std::optional<std::map<ManagerCardType, std::string>> CardsCount;
};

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
            // With a map that holds only Low, the Low row is switched on and a row of another type
            // is switched off.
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
