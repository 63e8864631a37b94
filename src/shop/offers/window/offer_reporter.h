#pragma once

#include "economy/catalogue/bank_screen_window.h"

namespace Client {

class AnalyticsManager;
class CoreModel;

// The player has opened an offer, the game has, or it was bought.
enum class OfferOpenStatus { Click = 0, Show = 1, Purch = 2 };

// Sends the event "offer".
class OfferReporter {
public:
    OfferReporter(const AnalyticsManager& analytics, const CoreModel& core) : _analytics(analytics), _core(core) {}

    void Report(OfferOpenStatus status, const IScreenArgsWithBankItem& showing) const;

private:
    const AnalyticsManager& _analytics;
    const CoreModel& _core;
};

} // namespace Client
