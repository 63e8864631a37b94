#include "screens/managers/detail/manager_detail_screen.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/model/production_components.h"
#include "buildings/model/slot_names.h"
#include "buildings/production/buildings_param_controller.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/missing_text.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/resources/game_resource_service.h"
#include "framework/assets/asset_provider.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "game/works/slot_params_definition.h"
#include "screens/managers/detail/manager_upgrade_flow.h"
#include "screens/upgrades/shared/upgrade_texts.h"

using namespace Engine;

namespace Client {

void ManagerDetailScreen::OnShow() {
    _manager = Arguments().Manager ? Arguments().Manager.Get() : GetManager(_game, Arguments().ManagerId);
    if (!_manager) throw KeyNotFoundError("There is no manager " + Arguments().ManagerId.Id() + " in this location");

    Refresh();
    ShowIncome();
    Listen(_manager->Events().OnComponentReplaced, [this](Entity&, AnyComponent) { Refresh(); });
    if (Entity* building = GetSlotForManager(_game, *_manager)) {
        Listen(building->Events().OnComponentReplaced, [this](Entity&, AnyComponent changed) {
            if (changed.As<CIncomePerSec>()) ShowIncome();
        });
    }
    Listen(View().UpgradeClick(), [this] { _upgrade.RunAsync(_manager, Ref(View()), WhileShown()).Forget(); });
}

void ManagerDetailScreen::OnHide() {
    _fundsChanged.End();
    _manager = {};
    View().StopUpgradeVFX();
}

void ManagerDetailScreen::Refresh() {
    const ManagerDefinition& manager = *GetManagerDef(*_manager);
    const ManagerItemViewModel model = _managers.ToViewModel(*_manager);
    View().UpdateView(model);

    const VisualStepDefinition* look = GetVisualStep(_game, *_manager);
    View().SetBuilding(LocalizationHelper::GetTranslation(manager.Slot->Building->NameTerm),
        look ? _assets.GetSprite(look->IconName) : Asset<Sprite>(),
        look ? look->IconOutlineColor : BuildingOutlineColorType::White);

    const ManagerLevelDefinition* next = manager.GetLevel(model.Level + 1, false);
    if (!model.SlotOpened)
        View().SetSlotRestriction(GetSlotTitle(_configs, manager.SlotId));
    else if (next)
        View().SetPriceLabel(_finance.GetLabel(next->Price));
    FollowFunds(next ? next->Price : nullptr);
}

// It follows the building's income and not the level, which is a moment ahead of that.
void ManagerDetailScreen::ShowIncome() {
    const Entity* building = GetSlotForManager(_game, *_manager);
    const ManagerItemViewModel model = _managers.ToViewModel(*_manager);
    if (!model.SlotOpened || !building->Has<CBuildingProdType>() || !model.NextMultiplier) return View().SetIncome("");

    const double perMinute = GetIncomePerSecond(*building) * 60;
    const double growth = static_cast<double>(*model.NextMultiplier) / static_cast<double>(model.CurrentMultiplier);
    View().SetIncome(UpgradeTexts::CoinsPerMinute(perMinute, perMinute * growth));
}

void ManagerDetailScreen::FollowFunds(const PricePtr& price) {
    _fundsChanged.End();
    ShowMissing(price);
    const auto* wanted = dynamic_cast<const IResourcePrice*>(price.get());
    if (!wanted) return View().SetFunds({}, 0, 0);

    _fundsChanged = _purse.AddResourceChanged(
        wanted->Id, [=, this, cost = wanted->Cost()](const GameResourceId& id, const BigInt&, const BigInt& held) {
            View().SetFunds(_resources.GetCurrencyViewSprite(id), held, cost);
            ShowMissing(price);
        });
}

// Of cards and cogs, that which a press asks for first.
void ManagerDetailScreen::ShowMissing(const PricePtr& price) {
    if (!price || !IsManagerSlotOpened(_game, *_manager)) return;
    const int cards = GetRequiredCardCount(*_manager).value_or(0) - _manager->GetValue<CCardCount>();
    View().SetMissing(cards > 0 ? LocalizationHelper::GetTranslation(
                                      "Window/Upgrade/Missing", RichTag::Sprite("cards") + std::to_string(cards))
                                : MissingText(price, _finance));
}

Ref<Transform> ManagerDetailScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    return anchor == TutorialObject::UnlockOrUpgradeManagerButton ? Ref(View().GetButtonTransform()) : Ref<Transform>();
}

} // namespace Client
