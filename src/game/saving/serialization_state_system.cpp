/*
 * Recomputes one yes or no from two game tags and the active tutorial step, and hands it to the
 * save timer's flag and to the profile service. Each change of a tag or step triggers it anew.
 */
#include "game/saving/serialization_state_system.h"

#include "data/save/player_profile_service.h"
#include "framework/state/game_tags_model.h"
#include "game/saving/mission_components.h"
#include "game/saving/tutorial_components.h"
#include "game/world/game_tags.h"

namespace Client {

void SerializationStateSystem::Initialize() {
    Group& steps = _game.AllOf<CActiveTutorialStep>();
    const auto decide = [this](Entity&, AnyComponent) { Decide(); };
    _listening.push_back(steps.OnEntityAdded.Subscribe(decide));
    _listening.push_back(steps.OnEntityRemoved.Subscribe(decide));
    _listening.push_back(_tags.TagsChanged.Subscribe([this] { Decide(); }));
    // The subscriptions tell only of later changes, so the state at the start needs its own
    // decision.
    Decide();
}

void SerializationStateSystem::Decide() {
    // With saving enabled by the tutorial but a step active, the result is still no.
    const bool isAllowed = _tags.Has(GameTags::TutorialSaveEnabled) && !_tags.Has(GameTags::DisableSaving) &&
                           !_game.Has<CActiveTutorialStep>();
    _game.SetFlag<CSerializationByTimer>(isAllowed);
    _profile.SetSavingEnabled(LifeTime::Startup, isAllowed);
    _profile.SetSavingEnabled(LifeTime::AfterSceneLoaded, isAllowed);
}

} // namespace Client
