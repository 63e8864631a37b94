/*
 * Describes the consent window and the saved consent record to the type registry. DescribeConsent
 * does the record itself and leaves the window to the view's own Describe, which can reach the
 * private fields.
 */
#include "engine/scene/behaviour_type.h"
#include "services/consent/privacy_model.h"
#include "services/consent/privacy_policy_view.h"
#include "services/floor.h"

using namespace Engine;

namespace Client {

void PrivacyPolicyView::Describe(TypeRegistry& types) {
    BehaviourType<PrivacyPolicyView, UIPopupView>(types, "Vantor.Client.Privacy.UI.PrivacyPolicyView")
        .Field("_btPrivacyPolicy", &PrivacyPolicyView::_btPrivacyPolicy)
        .Field("_btLicenseAgreement", &PrivacyPolicyView::_btLicenseAgreement)
        .Field("_acceptButton", &PrivacyPolicyView::_acceptButton);
}

void DescribeConsent(TypeRegistry& types) {
    // The record is a plain struct, so it is described with an identifier, its base and its
    // members, not as a behaviour. Both flags are listed, though PrivacyModel sets GDPRApplied to
    // true after every load.
    types
        .Describe<PrivacyStorage>(
            "Vantor.Client.Privacy.Storage.PrivacyStorage", "D4873F0B-5A2C-4E91-B67D-1C08E9A3F265")
        .Base<IProfileStorageSegment>()
        .Member("GDPRApplied", &PrivacyStorage::GDPRApplied)
        .Member("IDFAApplied", &PrivacyStorage::IDFAApplied);
    PrivacyPolicyView::Describe(types);
}

} // namespace Client
