/*
 * Checks the tutorial's content without playing it, and appends what is wrong to the caller's
 * list. Dialogs come first, then each skin, whose chapters are fed in order to one TutorialWalk.
 * The walk imitates what the actions switch: visibility, saving and speed carry over from step to
 * step and across chapters, while the leftovers in _left are judged and emptied after each step.
 * CheckEnd judges the state that the whole walk has left, so it has to come last.
 */
#include "base/text/format.h"
#include "core/collections.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/scene/template.h"
#include "framework/state/game_tags_model.h"
#include "game/works/building_definition.h"
#include "game/works/slot_params_definition.h"
#include "game/world/skin_definition.h"
#include "guides/actions/flow_actions.h"
#include "guides/actions/focus_actions.h"
#include "guides/actions/follow_object_action.h"
#include "guides/actions/input_actions.h"
#include "guides/actions/press_actions.h"
#include "guides/actions/screen_actions.h"
#include "guides/actions/state_actions.h"
#include "guides/actions/tooltip_actions.h"
#include "tutorial/actions/tutorial_actions.h"
#include "tutorial/chapters/tutorial_steps_config.h"
#include "tutorial/dialog/dialog_definition.h"
#include "tutorial/floor.h"

#include <map>

namespace Client {

namespace {

// All that the player reads.
std::vector<std::string> TermsOf(const BaseAction& action) {
    // A kind that is not listed yields no terms, so a new action with words of its own has to be
    // added here, or its terms go unchecked.
    if (const auto* line = dynamic_cast<const ShowTooltipAction*>(&action)) return {line->Term()};
    if (const auto* info = dynamic_cast<const ShowTooltipInfoAction*>(&action)) return {info->Term()};
    if (const auto* lines = dynamic_cast<const ShowTooltipDialogAction*>(&action)) return lines->Terms();
    return {};
}

// True for derived kinds too, as dynamic_cast accepts them.
template <class... Kinds> bool IsOneOf(const BaseAction& action) {
    return (dynamic_cast<const Kinds*>(&action) || ...);
}

// Goes through a tutorial's steps in their order, and keeps track of what their actions switch on and off.
class TutorialWalk {
public:
    TutorialWalk(const SkinDefinition& skin, const IDbContext& configs, std::vector<std::string>& faults)
        : _skin(skin), _configs(configs), _faults(faults) {}

    void Check(const std::vector<const StepNode*>& chapter) {
        for (const StepNode* step : chapter) {
            // Stays in place after the last step, so the faults of CheckEnd name that one.
            _place = Text::Format("tutorial step {0}", step->Id);
            Check(*step);
        }
    }
    void CheckEnd() {
        if (!_isCompleted) Fault("No step has completed the tutorial");
        // Only the final state counts: a part that one step hides and a later one shows again
        // passes.
        for (const UIVisibilityType part : Enums::Values<UIVisibilityType>())
            if (!IsVisible(part)) Fault(Text::Format("{0} is hidden at the end", Enums::Name(part)));
    }

private:
    void Fault(const std::string& text) { _faults.push_back(DescribeFault(_skin, {}, _place + ": " + text)); }

    bool IsVisible(UIVisibilityType part) const { return _tags.Has(GameTags::Visibility::ToTag(part)); }

    void Check(const StepNode& step) {
        // Ids start above 0 and rise strictly, also from one chapter to the next: after 10,
        // another 10 or a 9 is a fault. The controller takes each step below the highest passed id
        // as behind, so a wrong order would skip steps that were never played.
        if (step.Id <= _lastId) Fault("The ids must rise in the order of play");
        _lastId = step.Id;
        for (const GuideAction& action : step.Actions) {
            for (const std::string& term : TermsOf(*action)) CheckTerm(_skin, _place, term, _faults);
            // Reach is judged by what the earlier actions have left, before this one is applied. A
            // button may thus be pressed by the action after the one that shows it, but not
            // before.
            CheckReach(*action);
            Switch(*action);
        }
        CheckRewardsGoFirst(step);
        CheckTrapPrice(step);
        // Looked at after the step's actions, so the first step may itself switch saving on.
        if (!_isSaving) Fault("Saving must be on from the first step");
        for (const auto& [what, isLeft] : std::exchange(_left, {}))
            if (isLeft) Fault("It ends with " + what);
    }

    // What was collected in a window shows as that closes. A lesson that begins then would come before it.
    void CheckRewardsGoFirst(const StepNode& step) {
        // The front() and back() below need an action. A step without one leaves _haveRewardsGone
        // as it was.
        if (step.Actions.empty()) return;
        // Only steps with this trigger are held to the rule, and they are excused if the step
        // before ended with the notice action.
        const bool waitsForAWindow = IndexOf(step.Triggers, FindTriggerKind("ScreenChangedNode")) >= 0;
        if (waitsForAWindow && !_haveRewardsGone && !IsOneOf<ForceShowNoticeAction>(*step.Actions.front()))
            Fault("Let rewards go first, by a ForceShowNoticeActionNode");
        _haveRewardsGone = IsOneOf<ForceShowNoticeAction>(*step.Actions.back());
    }

    // Whoever pays for a trap pays for the dearest one of its field.
    void CheckTrapPrice(const StepNode& step) {
        // Zero stands for not found, so a step that only pays or only presses passes. With several
        // matches the last one counts. For a field whose prices are 100, 200 and 400, the step has
        // to pay 400, even if its first trap costs 100.
        BigInt paid, price;
        for (const GuideAction& action : step.Actions) {
            if (const auto* pay = dynamic_cast<const EnsureSoftAction*>(action.get())) paid = pay->MinimalSoft();
            const auto* object = dynamic_cast<const PressObjectAction*>(action.get());
            const auto* slot = object ? _configs.TryGet<SlotParamsDefinition>(DbEntityId(object->EntityId())) : nullptr;
            const BuildingDefinition* field = slot ? slot->Building : nullptr;
            if (field && field->Type == BuildingType::Sector && !field->TransportersCountSteps.empty())
                price = field->TransportersCountSteps.back().PriceValue;
        }
        if (paid != 0 && price != 0 && paid != price)
            Fault(Text::Format("pays {0} for a trap that costs {1}", paid, price));
    }

    void CheckReach(const BaseAction& action) {
        // Buttons that are missing from this table are not checked.
        static const std::map<TutorialObject, UIVisibilityType> partOf = {
            {TutorialObject::Quest, UIVisibilityType::QuestPanel}, {TutorialObject::ShopButton, UIVisibilityType::Shop},
            {TutorialObject::MapButton, UIVisibilityType::MainUI},
            {TutorialObject::WorkersButton, UIVisibilityType::Managers},
            {TutorialObject::DealsButton, UIVisibilityType::Orders},
            {TutorialObject::QuestButton, UIVisibilityType::Quests}};
        if (const auto* press = dynamic_cast<const PressButtonAction*>(&action)) {
            const auto part = partOf.find(press->Anchor());
            if (part != partOf.end() && !IsVisible(part->second))
                Fault(Text::Format("{0} is to be pressed while it is hidden", Enums::Name(press->Anchor())));
        }
        const std::string name = TypeName(typeid(action));
        const bool liftsNoLock =
            IsOneOf<ForceShowNoticeAction, ForceShowDailyBonusAction, ShowRateUsAction, EnableRemoteStorageAction>(
                action);
        // Reading by operator[] adds a false entry if there was none, which raises no fault at the
        // end of the step.
        if (liftsNoLock && _left["the screen locked"]) Fault(name + " opens a window under the lock");
        const bool takesGameTime = IsOneOf<DelayAction, FollowObjectAction, FocusOnBuildingObjectAction,
            FocusOnTransporterObjectAction, FocusOnGathererAction, FocusOnGatheringPointAction>(action);
        // At speed 0 such a wait would not end. A speed of 0.5 passes here, but has to be back at
        // 1 when the step ends.
        if (takesGameTime && _speed <= 0) Fault(name + " waits while the game stands still");
    }

    void Switch(const BaseAction& action) {
        if (const auto* saving = dynamic_cast<const EnableSerializationAction*>(&action))
            _isSaving = saving->IsEnabled();
        if (const auto* parts = dynamic_cast<const ChangeUIVisibilityAction*>(&action))
            for (const GameTag& tag : parts->Tags()) _tags.Set(tag, parts->IsVisible());
        if (IsOneOf<TutorialCompletedAction>(action)) _isCompleted = true;

        if (const auto* speed = dynamic_cast<const SetGameSpeedAction*>(&action)) _speed = speed->Speed();
        // Set after every action and not only after a change of speed, so a speed left by an
        // earlier step is reported again in the next step that has actions.
        _left["the game at another speed"] = _speed != 1;
        if (const auto* lock = dynamic_cast<const LockInputAction*>(&action))
            _left["the screen locked"] = lock->IsLocked();
        if (IsOneOf<ShowTooltipAction, ShowTooltipInfoAction>(action)) _left["a tooltip open"] = true;
        // Unlike the two kinds above, the dialog kind needs no HideTooltipAction after it.
        if (IsOneOf<ShowTooltipDialogAction, HideTooltipAction>(action)) _left["a tooltip open"] = false;
    }

    const SkinDefinition& _skin;
    const IDbContext& _configs;
    std::vector<std::string>& _faults;

    std::string _place;
    int _lastId = 0;
    bool _isSaving = false, _isCompleted = false, _haveRewardsGone = false;
    float _speed = 1;
    GameTagsModel _tags;               // what is visible
    // Keys are the words that end the message "It ends with".
    std::map<std::string, bool> _left; // what must not outlast a step
};

void CheckChapters(const SkinDefinition& skin, const IDbContext& configs, std::vector<std::string>& faults) {
    const auto config = Engine::Assets::Get<TutorialStepsConfig>(TutorialStepsConfig::AssetName);
    const TutorialStepsDefinition& tutorial = config->GetTutorialStepsDefinition(skin);
    TutorialWalk walk(skin, configs, faults);
    for (const Engine::Asset<NodeGraphConfig>& chapter : tutorial.Chapters) {
        for (const auto& [kind, id, exists] : chapter->NamedRecords)
            if (!exists(configs, id))
                faults.push_back(DescribeFault(skin, {}, Text::Format("tutorial: There is no {0} '{1}'", kind, id)));
        // Steps that are not enabled are left out, so nothing they would show or switch on counts
        // for the later ones.
        walk.Check(chapter->EnabledSteps());
    }
    // Without steps there is no end to judge. That is a fault too, except for a skin of an Event
    // location.
    if (!tutorial.Steps().empty())
        walk.CheckEnd();
    else if (skin.LocationType != LocationType::Event)
        faults.push_back(DescribeFault(
            skin, {.Name = "tutorialConfigName"}, "Needs a tutorial, whose steps show the buttons and begin to save"));
}

void CheckDialogs(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const DialogCharacterDefinition* character : configs.All<DialogCharacterDefinition>()) {
        CheckTerm(*character, "nameTerm", character->NameTerm, faults);
        CheckAsset(*character, "viewName", Engine::Template::Folders, character->ViewName, faults);
        CheckAsset(*character, "tooltipIcon", Engine::Sprite::Folders, character->TooltipIcon, faults);
    }
    for (const DialogDefinition* dialog : configs.All<DialogDefinition>()) {
        for (const DialogEntryDefinition& entry : dialog->Items) {
            CheckTerm(*dialog, "textTerm", entry.TextTerm, faults);
            // An animation equal to a default-constructed one counts as not chosen.
            if (entry.Animation == DialogCharacterAnimation())
                faults.push_back(DescribeFault(*dialog, {}, entry.TextTerm + " needs an animation"));
        }
    }
}

} // namespace

void CheckTutorial(const IDbContext& configs, std::vector<std::string>& faults) {
    CheckDialogs(configs, faults);
    for (const SkinDefinition* skin : configs.All<SkinDefinition>()) {
        // One skin whose check throws gets a fault of its own, and the others are still checked.
        try {
            CheckChapters(*skin, configs, faults);
        } catch (const std::exception& error) {
            faults.push_back(DescribeFault(*skin, {}, std::string("tutorialConfigName: ") + error.what()));
        }
    }
}

} // namespace Client
