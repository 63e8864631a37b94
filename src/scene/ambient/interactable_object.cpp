/*
 * Lets an object roam, offer a bubble from time to time and react to taps, with _state deciding
 * which input counts. The loop in RunDynamicInteraction halts the animal, shows the bubble, waits
 * for a click or the end of the time, and lets it roam again. A tap while roaming takes over
 * _flow, plays its own animation and then begins the loop anew. Construct has to come before the
 * loop, which ends at once without an offer.
 */
#include "scene/ambient/interactable_object.h"

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "analytics/parameters.h"
#include "animation/actors/animator_actor.h"
#include "base/log.h"
#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "buildings/model/production_components.h"
#include "core/text/strings.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/state/game_tags_model.h"
#include "framework/text/scientific_notation.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/level_name.h"
#include "scene/ambient/animals/animal_object.h"
#include "scene/bubbles/ui_bubble.h"
#include "scene/views/production/income_vfx.h"

#include <cmath>

namespace Client {

void InteractableObject::Construct(const IDbContext& configs, GameContext& game, FinanceProcessor& finance,
    const GameTagsModel& tags, const AnalyticsManager& analytics, const CoreModel& core) {
    _game = &game;
    _finance = &finance;
    _tags = &tags;
    _analytics = &analytics;
    _core = &core;
    // A default id means that there is no interaction: _offer stays empty and the object only
    // answers taps.
    if (_interactionId == DbEntityId()) return;

    const auto* definition = configs.TryGet<InteractableObjectsDefinition>(_interactionId);
    if (!definition || definition->Interactions.empty() || !definition->Interactions.front().InteractableType)
        return Log::Error("There is no interaction {0} for {1}", _interactionId, Object().FullPath());
    // Only the first interaction is used. The pointer leads into the definition, which must
    // outlive this object.
    _offer = &definition->Interactions.front();
    _uiBubble->BubbleClick = [this](UIBubble::BubbleType) { ClickBubble(); };
}

void InteractableObject::Check() const {
    // The loop and the bubble's click use both references without testing them, so they are
    // demanded wherever an id is set.
    if (_interactionId != DbEntityId() && (!_uiBubble || !_incomeVFX))
        throw InvalidOperationError("An interaction needs _uiBubble and _incomeVFX");
}

void InteractableObject::OnEnable() {
    _state = State::Roaming;
    _flow = {};
    RunDynamicInteraction(_flow.Token()).Forget();
}

void InteractableObject::Stop() {
    // The state stays Busy until OnEnable sets it back to Roaming.
    _flow.Cancel();
    _state = State::Busy; // no tap wakes it again
    if (_uiBubble) _uiBubble->HideBubble();
}

Task<> InteractableObject::StopAsync(CancellationToken) {
    Stop();
    return {};
}

InputHandleResult InteractableObject::ProcessClick() {
    DoClick();
    return InputHandleResult::StopHandling;
}

void InteractableObject::DoClick() {
    // Refuses taps during an offer and during the tap animation itself, so neither is cut short.
    if (_state != State::Roaming) return;
    _flow = {};
    TapAnimationAsync(_flow.Token()).Forget();
}

Task<> InteractableObject::TapAnimationAsync(CancellationToken token) {
    co_await Halt(token);
    co_await _animatorActor->Once(_interactionAnimation, token);
    Roam();
    // The loop starts from the top, so each tap puts the next offer off by a full new pause.
    co_await RunDynamicInteraction(token);
}

Task<> InteractableObject::RunDynamicInteraction(CancellationToken token) {
    if (!_offer) co_return;
    // Parsed once before the loop. A bad value ends the offers for good, but taps still work.
    const std::optional<Range> pause = ParsePause(_offer->TriggerValue);
    if (!pause) co_return Log::Error("TriggerValue is not correct");

    while (true) {
        co_await WaitUntil([this] { return _tags->Has(GameTags::TutorialCompleted); }, token);
        // The pause begins only when the tutorial is completed, and a new length is drawn each
        // round.
        co_await GameDelay(static_cast<float>(pause->GetRandom()), token);

        co_await Halt(token);
        // Set before the start animation, so the bubble can already be clicked while that plays;
        // the wait below then finds the offer taken.
        _state = State::Offering;
        _uiBubble->ShowBubble(UIBubble::BubbleType::Emotion, GetBubbleIcon(_offer), UIBubble::BubbleColor::Green);
        co_await _animatorActor->Once(_startInteractionAnimation, token);
        co_await WaitUntilTaken(token);

        // Needed when the time has run out: the state is still Offering then, and a late click
        // would be paid.
        _state = State::Busy;
        _uiBubble->HideBubble();
        co_await _animatorActor->Once(_endInteractionAnimation, token);
        Roam();
    }
}

// Or until its time is up.
Task<> InteractableObject::WaitUntilTaken(CancellationToken token) {
    // The time counts from the end of the start animation: a duration of 10 begun at 200 ends at
    // 210.
    const double end = Clock::Time() + _offer->InteractableType->OfferDuration;
    co_await WaitUntil([this, end] { return _state != State::Offering || Clock::Time() >= end; }, token);
}

Task<> InteractableObject::Halt(CancellationToken token) {
    // Busy is set before the animal is asked to stop, so no tap gets in between.
    _state = State::Busy;
    return _animalObject ? _animalObject->StopAsync(std::move(token)) : Task<>();
}

void InteractableObject::Roam() {
    _state = State::Roaming;
    if (_animalObject) _animalObject->PlayWalkAnimation();
}

void InteractableObject::ClickBubble() {
    if (_state != State::Offering) return;
    // Changed before anything is paid, so a second click earns nothing. It also ends
    // WaitUntilTaken, even if the number below cannot be read.
    _state = State::Busy;
    const std::optional<int> seconds = Text::ParseNumber<int>(_offer->InteractableType->ActionValue);
    if (!seconds) return Log::Error("ActionValue is not int");

    // The reward is the income of that many seconds, rounded down: 2.5 a second for 45 seconds is
    // 112.5 and pays 112.
    const double amount = std::floor(_game->GetValue<CSummaryIncomePerSecIgnoreBonus>() * *seconds);
    _finance->ProcessAsync(GameResourceReward::Soft(amount)).Forget();
    _incomeVFX->ShowIncome(ScientificNotation::ToShortString(amount));
    _analytics->LogEvent(AnalyticsTriggers::TapCrab,
        {LevelParameter(_core->CurMissionNumber()), LevelNameOf(_core->CurrentMissionDef())});
}

} // namespace Client
