#pragma once

#include "base/namespace.h"

#include <string>
#include <string_view>

namespace Vantor {

// Which build this is, by content/version.json: a text for people, and a code that rises with every release. Saves are
// named after the code and hold it. Without a readable file the version is "n/a (0)", and the game refuses to
// start.
class VersionService {
public:
    static const std::string& VersionString(); // "1.4.2"
    static int VersionCode();                  // 57
    static std::string FullVersionString();    // "1.4.2 (57)"

    // Reads the file, once or again. Until then the first question does.
    static void Initialize(bool force = false);

    // For the content check: throws FormatError for what such a file must not hold.
    static void Check(std::string_view text);
};

} // namespace Vantor
