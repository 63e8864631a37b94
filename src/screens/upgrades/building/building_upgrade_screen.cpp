/*
 * Runs the upgrade window of a production building and lets the player step through the open ones
 * of its kind. OnOpen gathers these and ties each upgrade button to a model and a purchase. StepBy
 * exchanges the current building, and the models, purchases and Refresh then read the new one
 * through Building() and Slot(). Title, arrows and manager are not part of Refresh, so ShowWhoItIs
 * has to follow each exchange.
 */
#include "screens/upgrades/building/building_upgrade_screen.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/managers/managers_controller.h"
#include "buildings/model/production_components.h"
#include "buildings/model/slot_names.h"
#include "buildings/production/buildings_param_controller.h"
#include "data/definitions/db_context.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "game/works/slot_formulas.h"
#include "game/world/settings/global_consts.h"
#include "game/world/settings/global_consts_definition.h"

#include <algorithm>
#include <cmath>

namespace Client {

using namespace ScientificNotation;
using LocalizationHelper::GetTranslation;

// The base comes first because the groups are taken from its _game. The global constants are
// dereferenced at once, so the configs must already hold them.
BuildingUpgradeScreen::BuildingUpgradeScreen(
    const UpgradeSetting& setting, const ManagersController& managers, const IDbContext& configs)
    : UpgradeScreen(setting),
      _managers(managers),
      _configs(configs),
      _consts(*configs.Unique<GlobalConstsDefinition>()),
      _incomeGroup(_game.AllOf<CBuilding, CCycleProdDurationUnscaled, CIncomePerSec, CBuildingProdType, COpened>()),
      _managersGroup(_game.AllOf<CManager, CManagerLevel, CCardCount>()) {}

// The number is ignored, since each anchor here has just one button. An anchor of another screen
// gives an empty reference.
Engine::Ref<Engine::Transform> BuildingUpgradeScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    switch (anchor) {
    case TutorialObject::BuildingUpgradeIncomeButton: return View().IncomeUpgrade().GetButtonTransform();
    case TutorialObject::BuildingUpgradeTimeButton: return View().TimeUpgrade().GetButtonTransform();
    case TutorialObject::BuildingManagerButton: return View().Manager().GetButtonTransform();
    default: return {};
    }
}

// What the player does

void BuildingUpgradeScreen::OnOpen() {
    // The list is a copy, so filtering and sorting it leaves the group untouched.
    std::vector<Entity*> ofKind = _incomeGroup.ToList();
    std::erase_if(ofKind, [&](Entity* other) { return GetBuildingSlotDef(*other)->Building() != Slot().Building(); });
    std::ranges::sort(ofKind, {}, [](const Entity* building) { return building->GetValue<CBuildingIndex>(); });
    // Weak references, because a building may go while the window is open; StepBy tests for that
    // before it uses one.
    _availableBuildingsOfType.assign(ofKind.begin(), ofKind.end());
    // The position in the sorted list, from 0. Were the building not in it, this would be the
    // count: a step forward is then refused and a step back leads to the last one.
    _currentBuildingIndex = static_cast<int>(std::ranges::find(ofKind, &Building()) - ofKind.begin());

    Watch(_incomeGroup);
    Watch(_managersGroup);
    // The lambdas ask for the building when they run, not now, so they serve the next building
    // after StepBy without being tied again.
    Sell(View().IncomeUpgrade(), [this] { return IncomeModel(); }, [this] { BuyIncome(); });
    Sell(View().TimeUpgrade(), [this] { return TimeModel(); }, [this] { BuyTime(); });
    Listen(View().PrevClick(), [this] { StepBy(-1); });
    Listen(View().NextClick(), [this] { StepBy(1); });
    // Taking front() relies on ShowManager, which hides this button for a slot without managers.
    Listen(View().Manager().Click(), [this] {
        Screens()
            .ShowAsync<IManagerDetailScreen>(ManagerDetailArgs{.ManagerId = Slot().Managers().front()->Id})
            .Forget();
    });
    // Refresh leaves the manager button alone, so a manager who joins while the window is open
    // appears only through this.
    Listen(_managersGroup.OnEntityAdded, [this](Entity&, AnyComponent) { ShowManager(); });
    ShowWhoItIs();
}

// At either end, or where the neighbour is gone, nothing changes: the index moves only once the
// target is known to exist, so it keeps matching the building shown.
void BuildingUpgradeScreen::StepBy(int distance) {
    const int index = _currentBuildingIndex + distance;
    if (index < 0 || index >= std::ssize(_availableBuildingsOfType) || !_availableBuildingsOfType[index]) return;
    _currentBuildingIndex = index;
    SwitchTo(*_availableBuildingsOfType[index]);
    ShowWhoItIs();
}

void BuildingUpgradeScreen::BuyIncome() {
    // At a bonus a held button stops, so that the player sees what they have reached.
    const int level = Building().GetValue<CLevelIncome>();
    // Must be read before the purchase, while level + 1 is still the level being bought. With a
    // step at 25, buying from 24 celebrates. The comparison of levels rules out a step that
    // FindStep returns for some other level.
    const BuildingStepDefinition* step = FindStep(Slot().Multiplier->Steps, level + 1);
    if (step && step->Level == level + 1) {
        View().IncomeUpgrade().ResetButton();
        View().IncomeUpgrade().Celebrate();
        View().IncomeUpgrade().AnimateMultiplier();
    }
    _upgrades.BuyUpgrade(BuildingUpgradeType::Income, Building());
    FlyWindFrom(View().IncomeUpgrade());
}

void BuildingUpgradeScreen::BuyTime() {
    _upgrades.BuyUpgrade(BuildingUpgradeType::Time, Building());
    FlyWindFrom(View().TimeUpgrade());
}

// What the player sees

// Apart from the rest, which is filled again and again while a button is held.
void BuildingUpgradeScreen::ShowWhoItIs() {
    const int count = static_cast<int>(_availableBuildingsOfType.size());
    View().SetTitleText(GetSlotNameTermWithIndex(_configs, Slot().Params->Id));
    // The second of three buildings gets both arrows, the first only the next one, and a single
    // building none.
    View().ShowArrows(_currentBuildingIndex > 0, _currentBuildingIndex < count - 1);
    ShowManager();
}

void BuildingUpgradeScreen::ShowManager() {
    // Null if the slot has no managers or the game has no entity for the first of them; the button
    // is hidden in both cases. Further managers of the slot are not looked at.
    const Entity* manager = Slot().Managers().empty() ? nullptr : GetManager(_game, Slot().Managers().front()->Id);
    View().Manager().Object().SetActive(manager);
    if (manager) View().Manager().Show(_managers.ToViewModel(*manager));
}

// Income is per second and shown per minute, rounded to two decimals: 1.2999999 a second makes
// 77.999994 and is shown as 78.
void BuildingUpgradeScreen::Refresh() {
    const BuildingDefinition& kind = *Slot().Building();
    // Single precision may leave 77.99999 of 78, and the short form drops fractions.
    const double perMinute = std::round(GetIncomePerSecond(Building()) * 60 * 100) / 100;
    const std::string coin = RichTag::Sprite(GlobalConsts::SoftSpriteName) + " ";
    // Some kinds have no resource to put out; their cycle time then stands without a sprite.
    const std::string good = kind.ProdOutResource ? RichTag::Sprite(kind.ProdOutResource->DefaultIconTerm) + " " : "";
    View().Picture().Show(kind, Building().GetValue<CLevelIncome>());
    View().SetCommonInfo(coin + GetTranslation("Window/BuildingUpgrade/PerMinute", ToShortString(perMinute)),
        good + GetTranslation("Window/BuildingUpgrade/Second",
                   GetStringOneDecimal(Building().GetValue<CCycleProdDurationScaled>())));
}

UpgradeViewModel BuildingUpgradeScreen::IncomeModel() const {
    const std::vector<BuildingStepDefinition>& steps = Slot().Multiplier->Steps;
    const int level = Building().GetValue<CLevelIncome>();
    // The index of the last step reached, or -1 before the first one.
    const int reached = FindStepIndex(steps, level);

    UpgradeViewModel model{.Level = LevelText(level)};
    // The end is reached when either steps or levels run out. An empty table ends here too, as -1
    // + 1 equals its size of 0, which keeps steps[reached + 1] below in range. This model gets no
    // price, progress or requirement.
    if (reached + 1 == std::ssize(steps) || !HasNextLevel(BuildingUpgradeType::Income, Building())) {
        float total = 1;
        // Step values multiply: 2 and then 3 make 6. With no step reached the loop does not run
        // and the total stays 1.
        for (int i = 0; i <= reached; ++i) total *= steps[i].Value;
        model.FirstInfo = GetTranslation("Window/BuildingUpgrade/TotalIncomeMultiplier");
        model.SecondInfo = GetTranslation("Window/BuildingUpgradeView/StepMultiplier", GetMultiplierShortString(total));
        return model;
    }

    const BuildingStepDefinition& next = steps[reached + 1];
    const int from = reached < 0 ? 0 : steps[reached].Level;
    model.FirstInfo = GetTranslation("Window/BuildingUpgrade/NextStep");
    model.SecondInfo = GetTranslation("Window/BuildingUpgradeView/StepMultiplier", GetMultiplierString(next.Value));
    model.Step = LevelText(next.Level);
    // The share of the way between two steps: level 30 between 25 and 50 gives 5 / 25 = 0.2.
    // Before the first step it counts from 0. Step levels must rise, or the divisor would be 0 or
    // negative.
    model.Progress = static_cast<float>(level - from) / static_cast<float>(next.Level - from);
    model.Requirements = Requirement(BuildingUpgradeType::Income);
    SetPriceOfLevel(model, BuildingUpgradeType::Income);
    return model;
}

UpgradeViewModel BuildingUpgradeScreen::TimeModel() const {
    const double atFirst = GetProdCycleDuration(Slot(), 1, _consts);
    // The share of time saved against level 1: a cycle down from 10 seconds to 7.5 gives 0.25,
    // shown as 25 percent.
    const double saved = 1 - Building().GetValue<CCycleProdDurationScaled>() / atFirst;
    UpgradeViewModel model{
        .Level = LevelText(Building().GetValue<CLevelTime>()),
        .FirstInfo = GetTranslation("Window/BuildingUpgrade/ImproveSpeedBy", GetIntPercentStringNormalized(saved)),
        .Requirements = Requirement(BuildingUpgradeType::Time),
    };
    SetPriceOfLevel(model, BuildingUpgradeType::Time);
    return model;
}

// "Needs Wren at level 2", while the next level waits for her.
std::string BuildingUpgradeScreen::Requirement(BuildingUpgradeType type) const {
    // Empty text stands for nothing to wait for: either there is no next level or it is open
    // already.
    if (!HasNextLevel(type, Building()) || IsNextLevelOpen(_game, type, Building())) return "";
    const BuildingDefinition& kind = *Slot().Building();
    const int level = GetUpgradeLevel(type, Building());
    // The current level gives the index of its step, and that step holds the manager level needed.
    // Time and income have separate tables, so index and value must come from the same one.
    const int needed = type == BuildingUpgradeType::Time
                           ? GetTimeConstraintValue(kind, GetTimeStepIndex(kind, level))
                           : GetIncomeConstraintValue(kind, GetIncomeStepIndex(kind, level));
    return GetTranslation(
        "Window/BuildingUpgrade/Requirement", GetTranslation(Slot().Managers().front()->NameTerm), needed);
}

} // namespace Client
