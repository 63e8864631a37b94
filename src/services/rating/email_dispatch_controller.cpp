/*
 * Writes a support mail, hands it to the device and falls back to a message when that fails.
 */
#include "services/rating/email_dispatch_controller.h"

#include "services/support_mail.h"
#include "ui/dialog/show_dialog.h"

namespace Client {

Task<> EmailDispatchController::SendEmailToSupportAsync(std::string bodyTerm, std::string analyticsId) {
    const Engine::Mail mail = WriteSupportMail(_config, _profile, bodyTerm, analyticsId);
    if (co_await Engine::ComposeAsync(mail, _data)) co_return;
    // The message is not awaited, so this task can end while it is still open.
    ShowSystemMessageAsync(_screens, "Window/Settings/Contact/NoMailText", "Window/SystemDialog/NoMailTitle").Forget();
}

} // namespace Client
