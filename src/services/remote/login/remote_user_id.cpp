/*
 * Turns a login into one line for the log, with "null" where there is none.
 */
#include "services/remote/login/remote_user_id.h"

#include "base/text/format.h"
#include "core/types/enums.h"

namespace Client {

std::string ToText(const std::optional<RemoteUserId>& user) {
    if (!user) return "null";
    return Text::Format("[{0}: {1}/{2}]", Enums::Name(user->Platform), Enums::Name(user->LoginType), user->Login);
}

} // namespace Client
