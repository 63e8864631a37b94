#pragma once

#include "harness/players/buyer.h"

namespace Client {
struct IQuestTaskDefinition;
}

// Whether that purchase brings the quest on.
bool AsksFor(const Client::IQuestTaskDefinition& task, const Buyer::Purchase& purchase);
bool IsAskedFor(RealGame& game, const Buyer::Purchase& purchase); // by a quest on show
