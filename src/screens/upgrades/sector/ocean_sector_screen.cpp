/*
 * Runs the window of an ocean sector, where the player buys new traps and upgrades all of them
 * together. OnOpen ties both buttons to a model and a purchase, and Refresh fills the panel on how
 * clear the water is. That panel stays hidden until FocusAsync has brought the camera to the
 * sector. One upgrade raises the levels of income and time together, so its model mixes numbers of
 * both.
 */
#include "screens/upgrades/sector/ocean_sector_screen.h"

#include "base/text/numbers.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "data/definitions/db_context.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

using namespace ScientificNotation;
using LocalizationHelper::GetTranslation;

OceanSectorScreen::OceanSectorScreen(
    const UpgradeSetting& setting, const LocationAdaptiveItemsService& items, const IDbContext& configs)
    : UpgradeScreen(setting), _items(items), _consts(*configs.Unique<GlobalConstsDefinition>()) {}

Engine::Ref<Engine::Transform> OceanSectorScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    switch (anchor) {
    case TutorialObject::UpgradeTrapButton: return View().UpgradeTrap().GetButtonTransform();
    case TutorialObject::BuyTrapButton: return View().BuyTrap().GetButtonTransform();
    default: return {};
    }
}

// What the player does

void OceanSectorScreen::OnOpen() {
    // Hidden here and shown again at the end of FocusAsync, so the panel does not appear while the
    // camera is still on its way.
    View().Info().ShowWidget(false);
    View().SetTitleTerm(Slot().Building()->NameTerm);
    Watch(_game.AllOf<CGPoint, COpened>());
    Watch(_game.AllOf<CGatherer, COpened>());
    Watch(_game.AllOf<CIncomePerSec, CCycleProdDurationScaled>());
    Sell(View().BuyTrap(), [this] { return GetTrapInfoModel(); }, [this] { BuyNewTrap(); });
    Sell(View().UpgradeTrap(), [this] { return GetUpgradeInfoModel(); }, [this] { UpgradeAllTraps(); });
}

Task<> OceanSectorScreen::FocusAsync(CancellationToken token) {
    co_await LookAtBuildingAsync();
    // The wait may outlast the window's focus; after a cancel the panel must stay as it is.
    if (!token.IsCancelled()) View().Info().ShowWidget(true);
}

void OceanSectorScreen::BuyNewTrap() {
    _upgrades.PurchaseCheapestChild(ChildType::GPoint, Building());
    View().BuyTrap().Celebrate();
    FlyWindFrom(View().BuyTrap());
}

// The level of income costs nothing: the one of time is paid for both.
void OceanSectorScreen::UpgradeAllTraps() {
    _upgrades.BuyUpgrade(BuildingUpgradeType::Income, Building());
    _upgrades.BuyUpgrade(BuildingUpgradeType::Time, Building());
    FlyWindFrom(View().UpgradeTrap());
}

// What the player sees

void OceanSectorScreen::Refresh() {
    const EntityList& traps = Building().GetValue<CSectorGPoints>();
    // Rounded to whole percents before the rest is taken from 1, so that both shares add up to
    // 100: one trap of three gives 33 and 67. A sector without traps counts as 0, which also
    // avoids dividing by zero.
    const double clear = traps.Count() > 0 ? Round(100. * CountOpened(traps) / traps.Count()) / 100 : 0;
    View().Info().SetInfo({
        .SectorImage = _items.GetSprite(Slot().SlotInfoIcon, LocationItemsType::Current),
        .Title = GetTranslation(Slot().SlotInfoTitle),
        .ClearPercent = GetTranslation("Window/OceanSector/ClearWater", GetIntPercentStringNormalized(clear)),
        .DirtyPercent = GetTranslation("Window/OceanSector/ContaminatedArea", GetIntPercentStringNormalized(1 - clear)),
    });
}

UpgradeViewModel OceanSectorScreen::GetTrapInfoModel() const {
    const auto openedOfAll = [](const EntityList& children) {
        return RichTag::Bold(Text::Format("{0}/{1}", CountOpened(children), children.Count()));
    };
    UpgradeViewModel model{
        .FirstInfo =
            GetTranslation("Window/OceanUpgrade/TrapsCount", openedOfAll(Building().GetValue<CSectorGPoints>())),
        .SecondInfo =
            GetTranslation("Window/OceanUpgrade/VolunteersCount", openedOfAll(Building().GetValue<CSectorWorkers>())),
    };
    // Once there is no trap left to buy, the model keeps its counts but gets no price.
    if (const Entity* next = GetChildToBuy(ChildType::GPoint, Building()))
        SetPrice(model, next->GetValue<CPurchasePrice>());
    return model;
}

UpgradeViewModel OceanSectorScreen::GetUpgradeInfoModel() const {
    const SlotInitialValuesDefinition& numbers = *Slot().InitialValue;
    // Rounded to a tenth of a second, and both the percentage and the test for the shortest cycle
    // below use this rounded value.
    const double seconds = Round(Building().GetValue<CCycleProdDurationScaled>() * 10) / 10;
    // The gain in speed, not the time saved: from 10 seconds down to 8 is 2 * 100 / 8 = 25
    // percent, where the time saved would be 20.
    const double faster = seconds > 0 ? (numbers.StartProdTime - seconds) * 100 / seconds : 0;
    UpgradeViewModel model{
        .Level = GetTranslation("Window/OceanUpgrade/LvlTerm", Building().GetValue<CLevelIncome>()),
        .FirstInfo = RichTag::Bold("+" + ToShortString(Building().GetValue<CIncomePerIteration>())),
        .SecondInfo = Text::Format("+{0}%", ToInt(Round(faster))),
    };
    // The hint on the next level's gain needs a next level. At the shortest cycle it says so
    // instead: with a minimum of 2, a cycle of 2.04 has been rounded to 2 and counts as there.
    if (HasNextLevel(BuildingUpgradeType::Time, Building()))
        model.AdditionalInfo = seconds <= _consts.MinCycleSectorDuration
                                   ? GetTranslation("Window/OceanUpgrade/Max")
                                   : Text::Format("+{0}%", numbers.ProdTimeDecrFactor);
    // The price is that of the time level, although the level shown is the one of income;
    // UpgradeAllTraps buys both at once.
    SetPriceOfLevel(model, BuildingUpgradeType::Time);
    return model;
}

} // namespace Client
