#pragma once

#include "engine/drawing/surfaces/sprite.h"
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
    std::optional<std::map<ManagerCardType, std::string>> CardsCount;
};

} // namespace Client
