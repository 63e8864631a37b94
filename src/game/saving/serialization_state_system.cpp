#include "game/saving/serialization_state_system.h"

#include "data/save/player_profile_service.h"
#include "ecs/components/timer.h"
#include "framework/state/game_tags_model.h"
#include "game/saving/mission_components.h"
#include "game/saving/tutorial_components.h"
#include "game/world/game_tags.h"

namespace Client {

void SerializationStateSystem::Subscribe() {
    OnAddedOrRemoved(_game.AllOf<CActiveTutorialStep>(), [this] { SaveSoon(); });
}

void SerializationStateSystem::Initialize() {
    _tagsChanged = _tags.TagsChanged.Subscribe([this] { Decide(); });
    Decide();
}

void SerializationStateSystem::Decide() {
    const bool isAllowed = _tags.Has(GameTags::TutorialSaveEnabled) && !_tags.Has(GameTags::DisableSaving);
    _game.SetFlag<CSerializationByTimer>(isAllowed);
    _profile.SetSavingEnabled(LifeTime::Startup, isAllowed);
    _profile.SetSavingEnabled(LifeTime::AfterSceneLoaded, isAllowed);
}

// In the next frame, as whenever the timer has run out.
void SerializationStateSystem::SaveSoon() {
    if (Entity* saving = _game.GetSingleEntity<CSerializationByTimer>()) saving->Remove<CTimer>();
}

} // namespace Client
