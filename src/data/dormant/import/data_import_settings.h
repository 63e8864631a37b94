#pragma once

#include "base/error.h"

#include <cstdlib>
#include <string>

namespace Vantor {

// Where the spreadsheets are, for the tools that fetch them.
struct DataImportSettings {
    std::string WebServiceURL, SpreadsheetKey, SpreadsheetName;

    // Never stored: it comes from the environment variable DRIFTMILL_SHEETS_PASSWORD and must be set there.
    static std::string Password() {
        const char* password = std::getenv("DRIFTMILL_SHEETS_PASSWORD");
        if (password && *password) return password;
        throw InvalidOperationError("Set DRIFTMILL_SHEETS_PASSWORD to the password of the spreadsheets");
    }
};

} // namespace Vantor
