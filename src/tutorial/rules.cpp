#include "tutorial/rules.h"

#include "base/text/format.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/scene/template.h"
#include "game/missions/tutorial_object.h"
#include "game/works/slot_params_definition.h"
#include "game/world/game_tags.h"
#include "game/world/skin_definition.h"
#include "tutorial/chapters/tutorial_steps_config.h"
#include "tutorial/dialog/dialog_definition.h"
#include "tutorial/panorama/panorama_stop.h"

#include <map>

namespace Client {

namespace {

// Goes through a tutorial's steps in their order, and keeps track of what their actions switch on and off.
class TutorialWalk {
public:
    TutorialWalk(const SkinDefinition& skin, const IDbContext& configs, std::vector<std::string>& faults)
        : _skin(skin), _configs(configs), _faults(faults) {}

    void Check(const std::vector<const StepNode*>& steps) {
        for (const StepNode* step : steps) {
            _place = Text::Format("tutorial step {0}", step->Id);
            if (step->Id <= _lastId) Fault("The ids must rise in the order of play");
            _lastId = step->Id;
            for (const ActionNode& action : step->Actions) {
                CheckNames(action);
                CheckReach(action);
                Switch(action.Type, action.Settings);
            }
            if (!_isSaving) Fault("Saving must be on from the first step");
            for (const auto& [what, isLeft] : std::exchange(_left, {}))
                if (isLeft) Fault("It ends with " + what);
        }
        if (steps.empty()) return;
        if (!_isCompleted) Fault("No step has completed the tutorial");
        for (const UIVisibilityType part : Enums::Values<UIVisibilityType>())
            if (!_visible[part]) Fault(Text::Format("{0} is hidden at the end", Enums::Name(part)));
    }

private:
    void Fault(const std::string& text) { _faults.push_back(DescribeFault(_skin, {}, _place + ": " + text)); }

    void CheckNames(const ActionNode& action) {
        const NodeSettings& n = action.Settings;
        auto terms = n.Get<std::vector<std::string>>("_terms");
        if (action.Type == "ShowTooltipActionNode" || action.Type == "ShowTooltipInfoActionNode")
            terms = {n.Text("_term")};
        const auto stops = n.Get<std::vector<PanoramaStop>>("_stops");
        if (action.Type == "ShowPanoramaActionNode" && stops.empty()) Fault("A panorama needs _stops");
        for (const PanoramaStop& stop : stops)
            for (const std::string& term : {stop.TitleTerm, stop.TextTerm})
                if (!term.empty()) terms.push_back(term);
        for (const std::string& term : terms) CheckTerm(_skin, _place, term, _faults);

        const auto dialog = n.Get<DbEntityId>("_dialogId");
        if (action.Type == "PlayDialogActionNode" && !_configs.TryGet<DialogDefinition>(dialog))
            Fault(Text::Format("There is no dialog '{0}'", dialog));

        for (const char* setting : {"_entityId", "_dbEntityId", "_objectId", "_warehouseId"}) {
            const std::string id = n.Text(setting), slot = id.substr(0, id.find('@'));
            if (!slot.empty() && slot != "Gatherer" && !_configs.TryGet<SlotParamsDefinition>(DbEntityId(slot)))
                Fault("There is no slot '" + slot + "'");
        }
    }

    void CheckReach(const ActionNode& action) {
        static const std::map<TutorialObject, UIVisibilityType> partOf = {
            {TutorialObject::Quest, UIVisibilityType::QuestPanel}, {TutorialObject::ShopButton, UIVisibilityType::Shop},
            {TutorialObject::MapButton, UIVisibilityType::MainUI},
            {TutorialObject::WorkersButton, UIVisibilityType::Managers},
            {TutorialObject::DealsButton, UIVisibilityType::Orders},
            {TutorialObject::QuestButton, UIVisibilityType::Quests}};
        if (action.Type == "PressButtonActionNode") {
            const auto anchor = action.Settings.Get("_tutorialObject", TutorialObject::Quest);
            if (partOf.contains(anchor) && !_visible[partOf.at(anchor)])
                Fault(Text::Format("{0} is to be pressed while it is hidden", Enums::Name(anchor)));
        }
        const bool liftsNoLock = action.Type == "ForceShowDailyBonusNode" || action.Type == "ShowRateUsActionNode" ||
                                 action.Type == "EnableRemoteStorageActionNode";
        if (liftsNoLock && _left["the screen locked"]) Fault(action.Type + " opens a window under the lock");
        const bool takesGameTime = action.Type == "DelayActionNode" || action.Type == "FollowObjectActionNode" ||
                                   action.Type == "FocusOnObjectActionNode";
        if (takesGameTime && _speed <= 0) Fault(action.Type + " waits while the game stands still");
    }

    void Switch(std::string_view type, const NodeSettings& n) {
        if (type == "EnableSerializationActionNode") _isSaving = n.Get("_isEnabled", true);
        if (type == "TutorialCompletedActionNode") _isCompleted = true;
        if (type == "SetGameSpeedActionNode") _speed = n.Get("_speedMult", 2.f);
        if (type == "ResetGameSpeedActionNode") _speed = 1;
        if (type == "ChangeUIVisibilityActionNode") {
            for (const UIVisibilityType part : Enums::Values<UIVisibilityType>())
                if (n.Get("_allUi", false) || Enums::Has(n.Get<UIVisibilityType>("_view"), part))
                    _visible[part] = n.Get("_isVisible", true);
        }

        _left["the game at another speed"] = _speed != 1;
        if (type == "LockInputActionNode") _left["the screen locked"] = n.Get("_isLocked", true);
        if (type.find("Tooltip") != type.npos)
            _left["a tooltip open"] = type == "ShowTooltipActionNode" || type == "ShowTooltipInfoActionNode";
    }

    const SkinDefinition& _skin;
    const IDbContext& _configs;
    std::vector<std::string>& _faults;

    std::string _place;
    int _lastId = 0;
    bool _isSaving = false, _isCompleted = false;
    float _speed = 1;
    std::map<UIVisibilityType, bool> _visible;
    std::map<std::string, bool> _left; // what must not outlast a step
};

void CheckDialogs(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const DialogCharacterDefinition* character : configs.All<DialogCharacterDefinition>()) {
        CheckTerm(*character, "nameTerm", character->NameTerm, faults);
        CheckAsset(*character, "viewName", Engine::Template::Folders, character->ViewName, faults);
        CheckAsset(*character, "tooltipIcon", Engine::Sprite::Folders, character->TooltipIcon, faults);
    }
    for (const DialogDefinition* dialog : configs.All<DialogDefinition>()) {
        for (const DialogEntryDefinition& entry : dialog->Items) {
            CheckTerm(*dialog, "textTerm", entry.TextTerm, faults);
            if (entry.Animation == DialogCharacterAnimation())
                faults.push_back(DescribeFault(*dialog, {}, entry.TextTerm + " needs an animation"));
        }
    }
}

} // namespace

void CheckTutorial(const IDbContext& configs, std::vector<std::string>& faults) {
    CheckDialogs(configs, faults);
    for (const SkinDefinition* skin : configs.All<SkinDefinition>()) {
        try {
            const auto config = Engine::Assets::Get<TutorialStepsConfig>(TutorialStepsConfig::AssetName);
            TutorialWalk(*skin, configs, faults).Check(config->GetTutorialStepsDefinition(*skin).Steps());
        } catch (const std::exception& error) {
            faults.push_back(DescribeFault(*skin, {}, std::string("tutorialConfigName: ") + error.what()));
        }
    }
}

} // namespace Client
