/*
 * Turns a bare "something changed" into calls that come only when the answer for one price flips.
 */
#include "economy/finance/prices/price_processor.h"

namespace Client {

Subscription IPriceProcessor::SubscribeEnoughChanged(
    PricePtr price, std::function<void(bool)> changed, std::source_location place) {
    // The answer at subscription is the starting point and is not reported. For a price of 10,
    // balances of 5, 8, 12 and 15 give one call, with true, at 12.
    const auto tellIfOther = [this, price, changed, wasEnough = IsEnough(*price)]() mutable {
        const bool isEnough = IsEnough(*price);
        if (std::exchange(wasEnough, isEnough) != isEnough) changed(isEnough);
    };
    return _sourceChanged.Subscribe(tellIfOther, place);
}

void IPriceProcessor::Dispose() {
    // Subscribers go first, so that nothing raised during Shutdown reaches them.
    _sourceChanged.Clear();
    Shutdown();
}

} // namespace Client
