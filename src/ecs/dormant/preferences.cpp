/*
 * Reads two property texts from files, answers lookups from a merged copy in which the user's
 * values win, and writes each part back to its own file. Get merges anew for each call, so a
 * change to either part shows at once.
 */
#include "ecs/dormant/preferences.h"

#include "base/files/files.h"

namespace QEcs::Configuration {

Preferences::Preferences(std::filesystem::path shared, std::filesystem::path user)
    : SharedPath(std::move(shared)), UserPath(std::move(user)) {
    Refresh();
}

Preferences::Preferences(Properties shared, Properties user) : Shared(std::move(shared)), User(std::move(user)) {}

Preferences& Preferences::SharedInstance() {
    static Preferences instance;
    return instance;
}

Properties Preferences::Merged() const {
    Properties merged = Shared;
    merged.AddProperties(User.ToDictionary(), true);
    return merged;
}

void Preferences::Set(const std::string& key, std::string_view value) {
    // Without the HasKey test, an empty value would not create a new key. Get reads the merged
    // value, so a user's value that differs gets the shared one written, yet still wins
    // afterwards.
    if (!Shared.HasKey(key) || Get(key) != value) Shared.Set(key, value);
}

void Preferences::Refresh() {
    Shared = Properties(Files::ReadText(SharedPath).value_or(""));
    User = Properties(Files::ReadText(UserPath).value_or(""));
}

void Preferences::Save() const {
    // Tested before the first write, so a missing path leaves both files untouched.
    if (SharedPath.empty() || UserPath.empty()) throw InvalidOperationError("These preferences have no files");
    Files::Write(SharedPath, Shared.ToString());
    Files::Write(UserPath, User.ToString());
}

} // namespace QEcs::Configuration
