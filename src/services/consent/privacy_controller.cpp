/*
 * Asks for consent in a popup and opens the policy and licence pages in the player's language.
 * CheckAndShowPrivacyAsync goes on to AskForConsentAsync only while the model has no consent on
 * record.
 */
#include "services/consent/privacy_controller.h"

#include "base/log.h"
#include "base/tasks/async_event.h"
#include "data/save/player_profile_service.h"
#include "engine/device/desktop.h"
#include "engine/input/first_sight.h"
#include "engine/text/texts.h"
#include "framework/core_config.h"
#include "services/consent/privacy_model.h"
#include "services/consent/privacy_policy_view.h"

using namespace Engine;

namespace Client {

Task<> PrivacyController::CheckAndShowPrivacyAsync(CancellationToken token, const std::function<void(bool)>&) {
    // The game's PrivacyModel always reports consent, so with it this returns the empty task and
    // loads no view.
    return _model.GDPRApplied() ? Task<>() : AskForConsentAsync(std::move(token));
}

void PrivacyController::OpenPrivacy() const { Desktop::OpenLink(_config.PrivacyUrl(Texts::Language())); }

void PrivacyController::OpenLicence() const { Desktop::OpenLink(_config.LicenseUrl(Texts::Language())); }

Task<> PrivacyController::AskForConsentAsync(CancellationToken token) {
    Log::Info("GDPR - show");
    const Ref<PrivacyPolicyView> view = co_await _views.LoadViewAsync<PrivacyPolicyView>();
    const AsyncEvent accepted;
    // All three handlers are in place before the view is shown, so a click during ShowAsync is not
    // lost. The links leave the wait running; only the accept button fires the event.
    const Subscription privacy = view->ClickPrivacyPolicy().Subscribe([this] { OpenPrivacy(); });
    const Subscription licence = view->ClickLicenseAgreement().Subscribe([this] { OpenLicence(); });
    const Subscription accepting = view->AcceptClick().Subscribe([accepted] { accepted.FireEvent(); });
    FirstSight::Begin(view->Object());
    co_await view->ShowAsync();
    co_await accepted.WaitAsync(token);

    // Consent is set before the save, so that the save can include it, and both come before the
    // view is hidden.
    _model.SetGDPRApplied(true);
    _profile.Save(false);
    co_await view->HideAsync();
    _views.UnloadView<PrivacyPolicyView>();
}

} // namespace Client
