/*
 * Puts progress, labels and bonus marks on the controls of one bar, and touches the fill only when
 * its share has changed.
 */
#include "scene/views/production/progress_view.h"

#include "scene/views/visual_components.h"

#include <utility>

namespace Client {

void ProgressViewEcsComponent::AddToEntity(Entity& visual) { visual.Set<VProgressView>(*this); }

void ProgressViewEcsComponent::SetProgress(const CTimer* timer) {
    // With 5 of 20 seconds past the share is 0.25. A length of 0 counts as full and avoids the
    // division.
    if (timer) Fill(timer->Max > 0 ? timer->TimePast() / timer->Max : 1);
}

void ProgressViewEcsComponent::Fill(float share) {
    // The exchange stores the new share and returns the old one. The start value of -1 lets a
    // first fill of 0 through.
    if (std::exchange(_share, share) != share) _progressBar->SetValue(share, AnimDirection::None);
}

void ProgressViewEcsComponent::SetIcon(std::string_view text) {
    if (_resText) _resText->SetText(text);
}

void ProgressViewEcsComponent::SetIncome(std::string_view text) {
    if (_incomeText) _incomeText->SetText(text);
}

void ProgressViewEcsComponent::SetBonusImage(std::optional<BonusType> type) {
    if (_extraIncome) _extraIncome->SetActive(type == BonusType::DoubleIncome);
    if (_speedUp) _speedUp->SetActive(type == BonusType::ProductionSpeed);
}

} // namespace Client
