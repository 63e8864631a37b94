#pragma once

#include "engine/assets.h"
#include "engine/drawing/surfaces/sprite.h"
#include "game/works/manager_definition.h"

#include <functional>
#include <optional>

namespace Client {

// All that a manager's card shows.
struct ManagerItemViewModel {
    DbEntityId Id = {};
    std::string Name = {}; // in the player's language
    Engine::Asset<Engine::Sprite> Icon = {};
    ManagerCardType CardType = ManagerCardType::Low;
    ManagerCardColorType CardColorType = ManagerCardColorType::Green;
    bool SlotOpened = false;

    // At the last level there is no next one.
    int Level = 0;
    int CurrentCardCount = 0;
    std::optional<int> NextCardCount = {};
    std::int64_t CurrentMultiplier = 1;
    std::optional<std::int64_t> NextMultiplier = {};

    // For the screen to say
    std::function<void()> OnClick = {};
    bool AlwaysEnabled = false; // it looks open, whatever the level and the slot
    bool IsNew = false;
};

} // namespace Client
