#include "game/saving/serialization_state_system.h"

#include "data/save/player_profile_service.h"
#include "framework/state/game_tags_model.h"
#include "game/saving/mission_components.h"
#include "game/saving/tutorial_components.h"
#include "game/world/game_tags.h"

namespace Client {

void SerializationStateSystem::Subscribe() {
    // A step may begin in the frame of the very purchase that leads to it, and last until the player quits.
    OnAdded(_game.AllOf<CActiveTutorialStep>(), [this] {
        if (IsAllowedByTags()) _profile.Save(true);
    });
    OnAddedOrRemoved(_game.AllOf<CActiveTutorialStep>(), [this] { Decide(); });
    OnAdded(_game.AllOf<CPassedTutorialSteps>(), [this] { Decide(); });
}

void SerializationStateSystem::Initialize() {
    _tagsChanged = _tags.TagsChanged.Subscribe([this] { Decide(); });
    Decide();
}

bool SerializationStateSystem::IsAllowedByTags() const {
    return _tags.Has(GameTags::TutorialSaveEnabled) && !_tags.Has(GameTags::DisableSaving);
}

void SerializationStateSystem::Decide() {
    const bool isAllowed = IsAllowedByTags() && !_game.Has<CActiveTutorialStep>();
    _game.SetFlag<CSerializationByTimer>(isAllowed);
    _profile.SetSavingEnabled(LifeTime::Startup, isAllowed);
    _profile.SetSavingEnabled(LifeTime::AfterSceneLoaded, isAllowed);
}

} // namespace Client
