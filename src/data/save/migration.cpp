/*
 * Reads the version of a document and makes the hooks that bring older ones up to date. A version
 * is the number of steps already applied, so BeforeReading runs the remaining ones and
 * AfterMembers writes their total.
 */
#include "data/save/migration.h"

#include "base/text/text.h"

#include <nlohmann/json.hpp>

namespace Vantor {

std::size_t DataVersionOf(const Json& document) {
    for (const char* name : {DataVersionName, OldDataVersionName}) {
        const auto version = document.find(name);
        if (version == document.end()) continue;
        // A parsed 3 is unsigned and passes, but a negative number, a fraction or a signed integer
        // set from code is refused.
        if (!version->is_number_unsigned()) throw FormatError("The data version is not a number");
        return version->get<std::size_t>();
    }
    return 0;
}

JsonHooks Migratable(std::string typeName, std::vector<MigrationStep> steps) {
    // Must be taken before steps is moved into the lambda below.
    const auto current = static_cast<long long>(steps.size());
    const auto migrate = [typeName = std::move(typeName), steps = std::move(steps)](Json& document) {
        const std::size_t version = DataVersionOf(document);
        if (version > steps.size()) {
            throw DataVersionTooHighException(
                Text::Format("Trying to load data type '{0}' from json data at version {1}. However current software "
                             "only supports version {2}. Please update your installation with a newer version.",
                    typeName, version, steps.size()));
        }
        // The step at index i leads from version i to i + 1. Of three steps, a document at version
        // 1 gets steps 1 and 2, and one at version 3 gets none.
        for (std::size_t step = version; step < steps.size(); ++step) {
            try {
                steps[step](document);
            } catch (const std::exception& error) {
                throw MigrationException(Text::Format("Cannot bring data type '{0}' from version {1} to {2}: {3}",
                    typeName, step, step + 1, error.what()));
            }
        }
    };
    const auto writeVersion = [current](JsonWriter& json) {
        json.Key(DataVersionName);
        json.Integer(current);
    };
    return {.BeforeReading = migrate, .AfterMembers = writeVersion};
}

} // namespace Vantor
