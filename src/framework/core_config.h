#pragma once

#include "base/namespace.h"

#include <string>
#include <string_view>

namespace Vantor {

// Settings that the framework and many features want to know: one part of the game's configuration file.
struct CoreConfig {
    // Scenes
    std::string EmptySceneName = "Empty";
    std::string UISceneName = "UiScene"; // loaded with every mission; empty for none
    bool LoadUiBeforeLocation = false;

    // Web pages and mail
    std::string LicenseUrlEn, LicenseUrlRu;
    std::string PrivacyUrlEn, PrivacyUrlRu;
    std::string RateUrl; // the game's page in the store
    std::string SupportEMail;

    const std::string& LicenseUrl(std::string_view language) const {
        return language == "Russian" ? LicenseUrlRu : LicenseUrlEn;
    }
    const std::string& PrivacyUrl(std::string_view language) const {
        return language == "Russian" ? PrivacyUrlRu : PrivacyUrlEn;
    }
};

} // namespace Vantor
