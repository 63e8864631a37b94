#pragma once

#include "core/values/text_id.h"

namespace Vantor {

// Names a switch that features set and ask for: whether the game may save now, which parts of the screen are shown,
// what the tutorial has unlocked. It is kept in the save, unless it is for this run only.
struct GameTag : TextId<GameTag> {
    static constexpr std::string_view TypeName = "Vantor.Client.Core.Types.GameTag";
    using TextId::TextId;
    GameTag(std::string id, bool runtimeOnly) : TextId(std::move(id)), RuntimeOnly(runtimeOnly) {}

    bool RuntimeOnly = false;
};

} // namespace Vantor
