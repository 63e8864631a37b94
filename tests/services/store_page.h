#pragma once

#include "framework/core_config.h"
#include "harness/real_game.h"

// As the game comes it has no page in a store and no support, and asks for no rating. This holds until it ends.
inline void AddStorePageAndSupport(RealGame& game) {
    auto& config = const_cast<Vantor::CoreConfig&>(game.Get<const Vantor::CoreConfig>());
    config.RateUrl = "https://example.org/store";
    config.SupportEMail = "help@example.org";
}
