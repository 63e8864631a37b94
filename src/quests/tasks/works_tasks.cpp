/*
 * Each task watches a group of entities from OnStart and, in the callback, works out its whole
 * value afresh and passes it to Observe, or calls Complete when there is nothing to count. A click
 * on the quest is answered with a list of guide actions, and an empty list leads nowhere.
 * FindFault is static, so a definition can be held against the island before any task exists for
 * it.
 */
#include "quests/tasks/works_tasks.h"

#include "base/log.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_processor.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "guides/actions/arrow_actions.h"
#include "guides/actions/focus_actions.h"
#include "guides/pointing/guide_anchors.h"
#include "quests/tasks/quest_island.h"
#include "quests/tasks/works_guides.h"

namespace Client {

// Buildings

void OpenBuildingTask::OnStart() {
    // The group holds opened production buildings of every slot, so the callback still has to ask
    // for the one of this task.
    Watch(_game.AllOf<CBuildingProdType, COpened>(), [this] {
        if (IsSlotOpened(_game, SlotId())) Complete();
    });
}

GuideActions OpenBuildingTask::HandleQuestViewClick() const { return GuideToPlot(_configs, Slot()); }

std::string OpenBuildingTask::FindFault(const DefinitionType& task, const QuestIsland& island) {
    return island.FaultOfMachine(task.Id);
}

// Sectors and their traps

void OpenSectorsTask::OnStart() {
    // Observe gets the total and not the increase: with two sectors open and a third just bought
    // it is told 3.
    Group& sectors = _game.AllOf<CBuildingSectorType, COpened>();
    Watch(sectors, [this, &sectors] { Observe(sectors.Count()); });
}

GuideActions OpenSectorsTask::HandleQuestViewClick() const {
    // A sector that still carries a purchase price counts as closed. First gives null when none is
    // left.
    const Entity* closed = _game.AllOf<CBuildingSectorType, CPurchasePrice>().First();
    if (!closed) {
        Log::Error("Can't find closed sector");
        return {};
    }
    // Too little money is an ordinary state and not an error, so the click does nothing and logs
    // nothing.
    if (!_finance.IsEnough(closed->GetValue<CPurchasePrice>())) return {};

    constexpr TutorialObject sign = TutorialObject::BuySectorPopup;
    return {std::make_shared<FocusOnTransformAction>(_anchors.FindObject(sign), GuideFocusTime(_configs)),
        std::make_shared<ShowArrowAction>(sign, TutorialArrowSide::Top, std::nullopt, TutorialArrowLayer::UnderUI)};
}

std::string OpenSectorsTask::FindFault(const DefinitionType&, const QuestIsland& island) {
    // Each sector slot adds 1, so the sum is the number of sectors that the island has to offer.
    return island.FaultOfSum(BuildingType::Sector, [](const auto&) { return 1; });
}

void OpenTrapsTask::OnStart() {
    Group& traps = _game.AllOf<CGPoint, COpened>();
    Watch(traps, [this, &traps] { Observe(traps.Count()); });
}

GuideActions OpenTrapsTask::HandleQuestViewClick() const {
    // Only opened sectors are searched, and the first with a trap left to buy is taken. The price
    // is not looked at here, so the player is led to the button even without the money.
    for (const Entity& sector : _game.AllOf<CSectorGPoints, COpened>()) {
        if (GetChildToBuy(ChildType::GPoint, sector))
            return GuideToButton(_configs, sector, TutorialObject::BuyTrapButton);
    }
    return {};
}

std::string OpenTrapsTask::FindFault(const DefinitionType&, const QuestIsland& island) {
    // A sector adds as many traps as its building has count steps: two sectors with 3 steps each
    // make 6.
    return island.FaultOfSum(BuildingType::Sector,
        [](const auto& slot) { return static_cast<int>(slot.Building()->TransportersCountSteps.size()); });
}

// Vehicles

void OpenVehiclesTask::OnStart() {
    // Vehicles of any carrier wake the callback, but it counts only the children of its own slot,
    // each opened one as 1.
    Watch(_game.AllOf<CTransporter, COwner, COpened>(), [this] {
        int opened = 0;
        for (const Entity& vehicle : Slot().GetValue<CChildTransporters>()) opened += vehicle.Has<COpened>();
        Observe(opened);
    });
}

GuideActions OpenVehiclesTask::HandleQuestViewClick() const {
    const Entity* closed = GetChildToBuy(ChildType::Transporter, Slot());
    if (!closed) Log::Error("Can't find closed vehicle for Building {0}", SlotId());
    // The test for null comes first, because after the log entry above the price would be read
    // from a null pointer.
    if (!closed || !_finance.IsEnough(closed->GetValue<CPurchasePrice>())) return {};
    return GuideToVehicleButton(_configs, Slot(), TutorialObject::BuyTransporterButton);
}

std::string OpenVehiclesTask::FindFault(const DefinitionType& task, const QuestIsland& island) {
    return island.FaultOfCarrier(task.Id, &MissionSlotDefinition::MaxUpgradedIncomeLevel);
}

// Goods

void EarnedPerBuildingTask::OnStart() {
    Group& producers = _game.AllOf<CBuildingProdType, CEarnedProduction>();
    // A relative task takes what has been made so far as its starting point. A value other than 0
    // was set earlier and is kept, so that starting again does not throw away progress.
    if (_task.IsRelative && PreviousValue() == 0) SetPreviousValue(Output(producers));
    Watch(producers, [this, &producers] { Observe(Output(producers)); });
}

QuestLabel EarnedPerBuildingTask::GetLabel() const {
    // The end stays in place while PreviousValue and CurrentValue grow by the same amount: 100 +
    // 50 - 0 and 120 + 50 - 20 are both 150.
    const BigInt end = PreviousValue() + TargetValue() - CurrentValue();
    // Once completed the label shows the end on both sides, as 150/150, whatever is produced
    // afterwards.
    return LabelFor(Status() >= QuestTaskStatus::Completed ? end : PreviousValue(), end);
}

BigInt EarnedPerBuildingTask::Output(const Group& producers) const {
    BigInt cycles;
    for (const Entity& producer : producers) {
        // Several slots may hold the same kind of building, so they are matched by the id of the
        // definition and added up.
        if (GetBuildingSlotDef(producer)->Building()->Id == _task.Id) cycles += producer.GetValue<CEarnedProduction>();
    }
    return cycles;
}

const BuildingDefinition& EarnedPerBuildingTask::Building() const {
    // The id has to name a building definition, since the result is dereferenced at once; title
    // and icon both rely on it.
    return *_configs.Get<BuildingDefinition>(_task.Id);
}

std::string EarnedPerBuildingTask::GetTitle() const {
    using LocalizationHelper::GetTranslation;
    const std::string term = _items.GetTerm(QuestType().TitleTerm, LocationItemsType::Current);
    return GetTranslation(term, GetTranslation(Building().NameTerm), GetTitleConcreteArg());
}

std::string EarnedPerBuildingTask::GetTitleConcreteArg() const {
    const std::string good = RichTag::Sprite(Building().ProdOutResource->DefaultIconTerm);
    return good + " " + ScientificNotation::ToShortString(_task.TargetValue);
}

std::string EarnedPerBuildingTask::GetIcon() const {
    // The icon is the look of the building at visual step 1, or that of the quest type if there is
    // no such step.
    const VisualStepDefinition* look = FindStep(Building().VisualSteps, 1);
    return look ? look->IconName : QuestType().Icon;
}

GuideActions EarnedPerBuildingTask::HandleQuestViewClick() const {
    const Entity* building = GetBuilding(_game, _task.Id);
    return building ? GuideToPlot(_configs, *building) : GuideActions();
}

std::string EarnedPerBuildingTask::FindFault(const DefinitionType& task, const QuestIsland& island) {
    return island.FaultOfGoods(task.Id);
}

} // namespace Client
