/*
 * Registers the tutorial's save record, dialog definitions and dialog behaviours with the type
 * registry, each under a name given as a string. DescribeTutorial is the way in: it describes the
 * plain data itself, then calls the static Describe of each behaviour. As members of their
 * classes, these can take pointers to fields even where those are private. The strings are
 * separate from the C++ identifiers, so renaming a member in the code leaves its registered name
 * as it was.
 */
#include "data/definitions/references.h"
#include "engine/scene/behaviour_type.h"
#include "tutorial/dialog/tutorial_dialog_view.h"
#include "tutorial/floor.h"
#include "tutorial/steps/tutorial_ecs_model.h"

namespace Client {

void DialogCharacterView::Describe(TypeRegistry& types) {
    // Inside this member function the bare name Animation is looked up in DialogCharacterView
    // first, and the registered name spells out the same nesting.
    types.Describe<Animation>("Client.Tutorial.UI.DialogCharacterView.Animation")
        .Member("type", &Animation::Type)
        .Member("view", &Animation::View);
    // The registered name has Tutorial.UI in it, which the C++ namespace Client lacks, so it
    // cannot be derived from the type and has to be written out.
    Engine::BehaviourType<DialogCharacterView>(types, "Client.Tutorial.UI.DialogCharacterView")
        .Field("_defaultView", &DialogCharacterView::_defaultView)
        .Field("_animations", &DialogCharacterView::_animations);
}

void DialogCharacterSlot::Describe(TypeRegistry& types) {
    Engine::BehaviourType<DialogCharacterSlot>(types, "Client.Tutorial.UI.DialogCharacterSlot")
        .Field("_animRoot", &DialogCharacterSlot::_animRoot)
        .Field("_imageRef", &DialogCharacterSlot::_imageRef)
        .Field("_panel", &DialogCharacterSlot::_panel)
        .Field("_name", &DialogCharacterSlot::_name)
        .Field("_initialPos", &DialogCharacterSlot::_initialPos)
        .Field("_animTime", &DialogCharacterSlot::_animTime)
        .Field("_inactiveScale", &DialogCharacterSlot::_inactiveScale)
        .Field("_inactiveColor", &DialogCharacterSlot::_inactiveColor);
}

void TutorialDialogView::Describe(TypeRegistry& types) {
    // UIView is passed as a second template argument here, which the two behaviours above leave
    // out.
    Engine::BehaviourType<TutorialDialogView, UIView>(types, "Client.Tutorial.UI.TutorialDialogView")
        .Field("_uiBlurTexture", &TutorialDialogView::_uiBlurTexture)
        .Field("_topCut", &TutorialDialogView::_topCut)
        .Field("_bottomCut", &TutorialDialogView::_bottomCut)
        .Field("_cutHeight", &TutorialDialogView::_cutHeight)
        .Field("_cutAnimTime", &TutorialDialogView::_cutAnimTime)
        .Field("_charLeft", &TutorialDialogView::_charLeft)
        .Field("_charRight", &TutorialDialogView::_charRight)
        .Field("_characterPoolRoot", &TutorialDialogView::_characterPoolRoot)
        .Field("_card", &TutorialDialogView::_card)
        .Field("_text", &TutorialDialogView::_text)
        .Field("_pNextPostEnabled", &TutorialDialogView::_pNextPostEnabled)
        .Field("_btNext", &TutorialDialogView::_btNext)
        .Field("_btSkip", &TutorialDialogView::_btSkip);
}

void DescribeTutorial(TypeRegistry& types) {
    // Besides its name this type is given a second, fixed identifier. SegmentId, which
    // TutorialEcsModel writes and compares, is inherited from ILocationStorageSegment, so it is
    // not among the members listed here.
    types
        .Describe<TutorialStorage>(
            "Client.Tutorial.Model.Storage.TutorialStorage", "d9600efe-bc64-4989-bdb7-aa88d6f828ca")
        .Base<ILocationStorageSegment>()
        .Member("PassedSteps", &TutorialStorage::PassedSteps);

    types.Describe<DialogCharacterDefinition>("Client.Tutorial.Definitions.DialogCharacterDefinition")
        .Base<IDbEntity>()
        .Member("Id", &DialogCharacterDefinition::Id)
        .Member("NameTerm", &DialogCharacterDefinition::NameTerm)
        .Member("ViewName", &DialogCharacterDefinition::ViewName)
        .Member("TooltipIcon", &DialogCharacterDefinition::TooltipIcon);
    // An entry has no Id and no IDbEntity base, unlike the two definitions around it. Character is
    // registered as Computed, not as a Member, and the mark after it repeats the string
    // CharacterId, so the two strings have to change together.
    types.Describe<DialogEntryDefinition>("Client.Tutorial.Definitions.DialogEntryDefinition")
        .Member("CharacterId", &DialogEntryDefinition::CharacterId)
        .Computed("Character", &DialogEntryDefinition::Character)
        .Mark(KeyValue{"CharacterId"})
        .Member("Animation", &DialogEntryDefinition::Animation)
        .Member("Side", &DialogEntryDefinition::Side)
        .Member("TextTerm", &DialogEntryDefinition::TextTerm)
        .Member("AnalyticsId", &DialogEntryDefinition::AnalyticsId)
        .Member("ShowSingle", &DialogEntryDefinition::ShowSingle);
    types.Describe<DialogDefinition>("Client.Tutorial.Definitions.DialogDefinition")
        .Base<IDbEntity>()
        .Member("Id", &DialogDefinition::Id)
        .Member("Items", &DialogDefinition::Items);

    // A further behaviour needs its own call here, as its Describe is an ordinary static function
    // that somebody has to run.
    DialogCharacterView::Describe(types);
    DialogCharacterSlot::Describe(types);
    TutorialDialogView::Describe(types);
}

} // namespace Client
