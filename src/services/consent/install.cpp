/*
 * Binds the consent model under its consent and profile interfaces, and the controller under its
 * own type.
 */
#include "base/services/container.h"
#include "services/consent/privacy_controller.h"
#include "services/consent/privacy_model.h"
#include "services/floor.h"

namespace Client {

void InstallConsent(Container& project) {
    project.Bind<PrivacyModel>().As<IPrivacyModel, IPlayerProfileModel>();
    project.Bind<PrivacyController>().AsSelf();
}

} // namespace Client
