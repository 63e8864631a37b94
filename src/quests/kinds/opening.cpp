/*
 * Measures what the player has opened: one production building, sectors, traps, or the vehicles of
 * one carrier. Each task hands Watch a group of opened entities, and the look that Watch runs, at
 * once and on later additions, either completes the quest or passes a fresh total to Observe. A
 * click on the quest gives guide actions, and may give an empty list. The static fault checks need
 * no running task, since they go by the mission's definitions.
 */
#include "base/log.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_processor.h"
#include "guides/actions/arrow_actions.h"
#include "guides/actions/focus_actions.h"
#include "guides/pointing/guide_anchors.h"
#include "quests/kinds/quest_island.h"
#include "quests/kinds/slot_task.h"
#include "quests/kinds/works_guides.h"

// Opening more of the works. What is open at the first start counts.
namespace Client {

// One production building. There is nothing to count: it is 0/1 until it is open.
struct OpenBuildingTaskDefinition : IQuestTaskDefinition {
    // ISlotTaskDefinition would bring a target along, so this record has an Id of its own.
    // DescribeQuest registers it because the record has a member of that name.
    DbEntityId Id; // of the slot
    DbEntityId Subject() const override { return Id; }
};

struct OpenBuildingTask : SlotTask<OpenBuildingTaskDefinition> {
    using SlotTask::SlotTask;

    void OnStart() override {
        // The group takes in all opened production buildings, so another one's opening runs the
        // look too; hence the check of the own slot. The first look can already complete the
        // quest, since Start sets the status to Process before OnStart.
        Watch(_game.AllOf<CBuildingProdType, COpened>(), [this] {
            if (IsSlotOpened(_game, SlotId())) Complete();
        });
    }

    GuideActions HandleQuestViewClick() const override { return GuideToPlot(_configs, Slot()); }
    std::optional<QuestHint> Hint() const override { return AtPanel; }

    static std::string FindFault(const Record& task, const QuestIsland& island) {
        return island.FaultOfMachine(task.Id);
    }
};

struct OpenSectorsTaskDefinition : IQuestTaskWithTarget {};
struct OpenSectorsTask : QuestTaskOf<OpenSectorsTaskDefinition> {
    OpenSectorsTask(const QuestSetting& setting, const GuideAnchors& anchors)
        : QuestTaskOf(setting), _anchors(anchors) {}

    void OnStart() override {
        Group& sectors = _game.AllOf<CBuildingSectorType, COpened>();
        // With 0 as the previous value, 2 open sectors are a progress of 2 at the first look, and
        // the next one adds 1. The group is held by reference and must outlive the subscription.
        Watch(sectors, [this, &sectors] { Observe(sectors.Count()); });
    }

    GuideActions HandleQuestViewClick() const override {
        const Entity* closed = _game.AllOf<CBuildingSectorType, CPurchasePrice>().First();
        if (!closed) {
            Log::Error("Can't find closed sector");
            return {};
        }
        // Too little money is an ordinary case: nothing is logged, and the click leads nowhere.
        if (!_finance.IsEnough(closed->GetValue<CPurchasePrice>())) return {};

        constexpr TutorialObject sign = TutorialObject::BuySectorPopup;
        return {std::make_shared<FocusOnTransformAction>(_anchors.FindObject(sign), GuideFocusTime(_configs)),
            std::make_shared<ShowArrowAction>(sign, TutorialArrowSide::Top, std::nullopt, TutorialArrowLayer::UnderUI)};
    }
    std::optional<QuestHint> Hint() const override { return NoHint; }

    static std::string FindFault(const Record&, const QuestIsland& island) {
        // Each sector slot counts as 1, so with 3 of them a target of 4 is a fault.
        return island.FaultOfSum(BuildingType::Sector, [](const auto&) { return 1; });
    }

    const GuideAnchors& _anchors;
};

// The traps of all sectors together.
struct OpenTrapsTaskDefinition : IQuestTaskWithTarget {};
struct OpenTrapsTask : QuestTaskOf<OpenTrapsTaskDefinition> {
    using QuestTaskOf::QuestTaskOf;

    void OnStart() override {
        Group& traps = _game.AllOf<CGPoint, COpened>();
        Watch(traps, [this, &traps] { Observe(traps.Count()); });
    }

    GuideActions HandleQuestViewClick() const override {
        // The first opened sector that still has a trap to buy is taken, whether or not the money
        // is there. If none has, the list stays empty.
        for (const Entity& sector : _game.AllOf<CSectorGPoints, COpened>()) {
            if (GetChildToBuy(ChildType::GPoint, sector))
                return GuideToButton(_configs, sector, TutorialObject::BuyTrapButton);
        }
        return {};
    }
    std::optional<QuestHint> Hint() const override { return AtPanel; }

    static std::string FindFault(const Record&, const QuestIsland& island) {
        // FaultOfSum takes a plain function pointer that returns int. Without the cast the lambda
        // would return the type of size() and not convert to it.
        return island.FaultOfSum(BuildingType::Sector,
            [](const auto& slot) { return static_cast<int>(slot.Building()->TransportersCountSteps.size()); });
    }
};

// The vehicles of one carrier.
struct OpenVehiclesTaskDefinition : ISlotTaskDefinition {};
struct OpenVehiclesTask : SlotTask<OpenVehiclesTaskDefinition> {
    using SlotTask::SlotTask;

    void OnStart() override {
        Watch(_game.AllOf<CTransporter, COwner, COpened>(), [this] {
            int opened = 0;
            // A vehicle of any carrier sets off the look, so only the own carrier's are counted,
            // each as 0 or 1.
            for (const Entity& vehicle : Slot().GetValue<CChildTransporters>()) opened += vehicle.Has<COpened>();
            Observe(opened);
        });
    }

    GuideActions HandleQuestViewClick() const override {
        const Entity* closed = GetChildToBuy(ChildType::Transporter, Slot());
        if (!closed) Log::Error("Can't find closed vehicle for Building {0}", SlotId());
        // The test for null has to stand before the price is read, as the log above does not
        // return.
        if (!closed || !_finance.IsEnough(closed->GetValue<CPurchasePrice>())) return {};
        return GuideToVehicleButton(_configs, Slot(), TutorialObject::BuyTransporterButton);
    }
    std::optional<QuestHint> Hint() const override { return NoHint; }

    static std::string FindFault(const Record& task, const QuestIsland& island) {
        return island.FaultOfCarrier(task.Id, &MissionSlotDefinition::MaxUpgradedIncomeLevel);
    }
};

void DescribeOpeningQuests(TypeRegistry& types) {
    // Being relative only delays the start until the quest is shown. No previous value is set, so
    // a building that is open by then completes it at once.
    DescribeRelativeQuest<OpenBuildingTask>(types, "7a24bfbd-e982-466d-935d-b1c82863f420");
    DescribeQuest<OpenSectorsTask>(types);
    DescribeQuest<OpenTrapsTask>(types, "f3d20dec-af2b-4069-aec6-503758ddb4b7");
    DescribeQuest<OpenVehiclesTask>(types, "fb6bb9e2-dc30-46a1-aa10-a81a3500fa90");
}

} // namespace Client
