/*
 * Composes the support mail from a translated first line, device and version details, the given
 * ids and the save file. The save is fetched by a helper that turns failure into a missing
 * attachment, so the mail is written either way.
 */
#include "services/support_mail.h"

#include "base/files/files.h"
#include "base/log.h"
#include "data/save/player_profile_service.h"
#include "data/updates/version_service.h"
#include "engine/device/device.h"
#include "framework/core_config.h"
#include "framework/state/save_game_utils.h"
#include "framework/text/localization_helper.h"

using namespace Engine;

namespace Client {

namespace {

std::optional<Mail::File> SaveAsAttachment(PlayerProfileService& profile) {
    // Reading and encoding share one handler, because a player with a broken save needs this mail
    // the most.
    try {
        const auto save = Files::Read(profile.GetRawSaveFilePath());
        // Thrown so that a missing save takes the same path as an unreadable one: logged, then no
        // attachment.
        if (!save) throw FileError("There is no save yet");
        return Mail::File{SaveGameUtils::GetMailFileName(), SaveGameUtils::GetMailEncodedData(*save)};
    } catch (const std::exception& error) {
        Log::Error("Error composing mail message: {0}", error.what());
        return {};
    }
}

} // namespace

Mail WriteSupportMail(
    const CoreConfig& config, PlayerProfileService& profile, std::string_view bodyTerm, std::string_view analyticsIds) {
    // The empty lines after the rule leave the player room to write above the technical part.
    const std::string body =
        Text::Format("{0}\n-----\n\n\n\n\n\nDevice: {1}\nPlatform: {2}\nOS: {3}\nCountry: {4}\nVersion: {5}\n{6}",
            LocalizationHelper::GetTranslation(bodyTerm), Device::Model(), Device::Platform(),
            Device::OperatingSystem(), Device::RegionName(), VersionService::VersionString(), analyticsIds);
    return {config.SupportEMail, Product::Name, body, SaveAsAttachment(profile)};
}

} // namespace Client
