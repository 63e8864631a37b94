/*
 * Deals random looks from a shrinking pile, refills it from the full set when it runs out, and
 * puts them on a building's figures.
 */
#include "scene/views/buildings/workers_skin_randomization.h"

#include "base/math/random.h"
#include "core/collections.h"

namespace Client {

WorkerLooks WorkerLookDeck::Deal(int count) {
    WorkerLooks hand;
    while (!_all.empty() && std::ssize(hand) < count) {
        if (_left.empty()) {
            _left = _all;
            // With looks A, B and C and only C left, a deal of two gives C, then refills with A
            // and B, so the hand has no double.
            std::erase_if(_left, [&](const auto& look) { return IndexOf(hand, look) >= 0; });
            // The hand already holds every look, so from here on it must repeat.
            if (_left.empty()) _left = _all;
        }
        const auto drawn = _left.begin() + Random::Global().Int(0, static_cast<int>(_left.size()));
        hand.push_back(*drawn);
        _left.erase(drawn);
    }
    return hand;
}

void WorkersSkinRandomizationViewObject::SetupWorkerSkins(WorkerLookDeck& deck) {
    const WorkerLooks looks = deck.Deal(static_cast<int>(_renderers.size()));
    for (std::size_t i = 0; i < looks.size(); ++i) _renderers[i]->SetLook(looks[i]);
}

} // namespace Client
