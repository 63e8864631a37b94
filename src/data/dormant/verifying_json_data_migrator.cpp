/*
 * Runs the migration hooks of a record on a JSON document and checks that the result fits the
 * record's class. TryMigrate compares the version found with the current one, and only if they
 * differ does Verify compare member names, first for those the class lacks, then for those the
 * document lacks.
 */
#include "data/dormant/verifying_json_data_migrator.h"

#include "base/text/text.h"
#include "core/json/json_parser.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace Vantor {

// The hooks do not tell their version, so AfterMembers writes it into an empty object that is then
// read back. With three steps in Migratable the object holds ClassVersion 3, and the answer is 3.
static std::size_t CurrentVersion(const JsonHooks& hooks) {
    JsonWriter writer;
    writer.BeginObject();
    hooks.AfterMembers(writer);
    writer.EndObject();
    return DataVersionOf(ParseJson(writer.Take()));
}

// The members of a document that stand under none of these names.
static std::vector<std::string> MembersBeyond(const Json& document, std::vector<std::string> names) {
    // The version belongs to the document and not to the record, so neither of its names counts as
    // a surplus member.
    names.insert(names.end(), {DataVersionName, OldDataVersionName});
    std::vector<std::string> others;
    for (const auto& member : document.items()) {
        if (std::ranges::none_of(
                names, [&](const std::string& name) { return Text::EqualsIgnoreCase(name, member.key()); }))
            others.push_back(member.key());
    }
    return others;
}

bool VerifyingJsonDataMigrator::TryMigrate(Json& document, const ValueType& record) const {
    if (document.is_array()) {
        bool hasRun = false;
        // The operator |= does not short-circuit, so later elements are still migrated after one
        // has answered true.
        for (Json& element : document) hasRun |= TryMigrate(element, record);
        return hasRun;
    }
    const JsonHooks* hooks = record.Class ? record.Class->Get<JsonHooks>() : nullptr;
    if (!document.is_object() || !hooks || !hooks->BeforeReading || !hooks->AfterMembers) return false;

    // The stored version must be read before the number is overwritten below, or the two would
    // always be equal.
    const std::size_t stored = DataVersionOf(document), current = CurrentVersion(*hooks);
    hooks->BeforeReading(document);
    // The hook changes the members but not the number. Without this line the document would still
    // count as old after its steps have run.
    document[DataVersionName] = current;
    if (stored == current) return false;
    Verify(document, record);
    return true;
}

void VerifyingJsonDataMigrator::Verify(const Json& document, const ValueType& record) const {
    const Type& type = *record.Class;
    const auto require = [&](const std::vector<std::string>& wrong, std::string_view advice) {
        if (wrong.empty()) return;
        throw MigrationException(Text::Format("The following properties should be {0} in type {1}: {2}", advice,
            type.FullName(), Text::Join(wrong, ", ")));
    };

    // By the description: a record that is written back leaves out what has its usual value.
    std::vector<std::string> known;
    for (const Member& member : type.Members()) {
        if (member.InDocuments) known.push_back(member.JsonName);
    }
    require(MembersBeyond(document, known), "removed from the serialized data because they don't exist");

    // The deleter hands the object back to its type, also when reading or a check throws.
    const std::shared_ptr<void> object(type.Make(), [&](void* made) { type.Destroy(made); });
    const JsonSerializer json(_types);
    JsonWriter rebuilt;
    json.ReadValue(document, record, object.get());
    json.WriteValue(rebuilt, record, object.get());
    std::vector<std::string> present;
    for (const auto& member : document.items()) present.push_back(member.key());
    // A member missing from the document keeps what Make gave it and shows up when the object is
    // written. If the document has A and the rebuilt one A and B, B is reported.
    require(MembersBeyond(ParseJson(rebuilt.Take()), present), "added to the serialized data because they exist");
}

} // namespace Vantor
