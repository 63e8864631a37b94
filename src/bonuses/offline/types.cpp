/*
 * Registers the saved offline income and the window behaviours with the TypeRegistry, tying
 * members to string names. DescribeOfflineBonuses is the way in and calls the Describe of each
 * behaviour. The strings stand apart from the C++ names: renaming a member leaves its string
 * alone, while changing a string changes the name under which the registry knows it.
 */
#include "bonuses/floor.h"
#include "bonuses/offline/offline_income_model.h"
#include "bonuses/offline/time_skip/idle_time_view.h"
#include "bonuses/offline/welcome_back/welcome_back_view.h"
#include "engine/scene/behaviour_type.h"

using namespace Engine;

namespace Client {

// A static member of the class, as it takes pointers to private fields.
void MaxOfflineIncomeWidget::Describe(TypeRegistry& types) {
    BehaviourType<MaxOfflineIncomeWidget>(types, "Client.OfflineBonuses.UI.MaxOfflineIncomeWidget")
        .Field("_activeStateGo", &MaxOfflineIncomeWidget::_activeStateGo)
        .Field("_unActiveStateGo", &MaxOfflineIncomeWidget::_unActiveStateGo);
}

// The second template argument names the base, UIPopupView. MaxOfflineIncomeWidget has none, as it
// derives straight from Behaviour.
void WelcomeBackView::Describe(TypeRegistry& types) {
    BehaviourType<WelcomeBackView, UIPopupView>(types, "Client.OfflineBonuses.UI.WelcomeBackView")
        .Field("_txtAmount", &WelcomeBackView::_txtAmount)
        .Field("_btBuy", &WelcomeBackView::_btBuy)
        .Field("_btAdvert", &WelcomeBackView::_btAdvert)
        .Field("_txtProductionDescription", &WelcomeBackView::_txtProductionDescription)
        .Field("_txtEarnedMoney", &WelcomeBackView::_txtEarnedMoney)
        .Field("_txtPossibleEarnedMoney", &WelcomeBackView::_txtPossibleEarnedMoney)
        .Field("_maxOfflineIncomeWidget", &WelcomeBackView::_maxOfflineIncomeWidget)
        .Field("_progressBar", &WelcomeBackView::_progressBar)
        .Field("_usualEnd", &WelcomeBackView::_usualEnd)
        .Field("_pnOffer", &WelcomeBackView::_pnOffer);
}

void IdleTimeRewardView::Describe(TypeRegistry& types) {
    // Described along with the view because _animInfos is a list of these.
    types.Describe<AnimInfo>("Client.IdleTimeBonuses.UI.AnimInfo")
        .Member("icon", &AnimInfo::Icon)
        .Member("gradKeyLeft", &AnimInfo::GradKeyLeft)
        .Member("gradKeyRight", &AnimInfo::GradKeyRight);
    // Check is handed over with the fields. It throws on an empty _animInfos, for which
    // SetAnimationState would have no first look to fall back on.
    BehaviourType<IdleTimeRewardView, RewardViewItem>(types, "Client.IdleTimeBonuses.UI.IdleTimeRewardView")
        .Field("_animInfos", &IdleTimeRewardView::_animInfos)
        .Field("_pOpened", &IdleTimeRewardView::_pOpened)
        .Field("_pClosed", &IdleTimeRewardView::_pClosed)
        .Field("_hourHand", &IdleTimeRewardView::_hourHand)
        .Field("_minuteHand", &IdleTimeRewardView::_minuteHand)
        .Field("_sparks", &IdleTimeRewardView::_sparks)
        .Check(&IdleTimeRewardView::Check);
}

// A new reference in the view needs its own line here to be known to the registry.
void IdleTimeView::Describe(TypeRegistry& types) {
    BehaviourType<IdleTimeView, UIPopupView>(types, "Client.IdleTimeBonuses.UI.IdleTimeView")
        .Field("_btBegin", &IdleTimeView::_btBegin)
        .Field("_btContinue", &IdleTimeView::_btContinue)
        .Field("_txtAmount", &IdleTimeView::_txtAmount)
        .Field("_viewRef", &IdleTimeView::_viewRef)
        .Field("_pPreview", &IdleTimeView::_pPreview)
        .Field("_cardFx", &IdleTimeView::_cardFx);
}

void DescribeOfflineBonuses(TypeRegistry& types) {
    using Choice = OfflineIncomeStorage::Choice;
    // The element type of Choices, so it is described as well as the storage that holds it.
    types.Describe<Choice>("Client.OfflineBonuses.Storage.Choice")
        .Member("Type", &Choice::Type)
        .Member("Seconds", &Choice::Seconds)
        .Member("Coins", &Choice::Coins);
    // Names its base too, so that the registry knows it as a mission storage segment.
    types
        .Describe<OfflineIncomeStorage>(
            "Client.OfflineBonuses.Storage.OfflineIncomeStorage", "c41f7be2-5a93-4d68-8e0b-72d9a6f3150c")
        .Base<IMissionStorageSegment>()
        .Member("Choices", &OfflineIncomeStorage::Choices)
        .Member("CountedSec", &OfflineIncomeStorage::CountedSec)
        .Member("TotalSec", &OfflineIncomeStorage::TotalSec);

    // The behaviours describe themselves, since their fields are private. A new one has to be
    // added to these calls.
    MaxOfflineIncomeWidget::Describe(types);
    WelcomeBackView::Describe(types);
    IdleTimeRewardView::Describe(types);
    IdleTimeView::Describe(types);
}

} // namespace Client
