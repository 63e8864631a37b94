#include "data/definitions/content_pack.h"

#include "base/files/files.h"
#include "base/files/resource.h"
#include "base/text/text.h"
#include "core/json/json_parser.h"
#include "core/json/json_serializer.h"
#include "data/definitions/definition_reader.h"
#include "data/definitions/json_ctx_builder.h"
#include "data/definitions/record_visit.h"
#include "data/definitions/references.h"
#include "data/storage/file_storage_options.h"
#include "data/updates/version_service.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <set>

namespace Vantor {

namespace {

namespace fs = std::filesystem;
using Faults = std::vector<std::string>;

constexpr std::string_view Definitions = "definitions";
constexpr std::string_view Labels = "labels.json"; // what the files of a folder are for

void CheckTableLabels(std::string_view text) {
    const Json labels = Json::parse(text, nullptr, false);
    if (!labels.is_array() || std::ranges::find(labels, Json(JsonCtxBuilder::Label)) == labels.end())
        throw FormatError(Text::Format("{0}/{1}: Needs the label \"{2}\"", Definitions, Labels, JsonCtxBuilder::Label));
}

// Without these the game finds neither its definitions nor the player's save.
void CheckStartFiles(const fs::path& content, Faults& faults) {
    const auto check = [&](const fs::path& file, auto read) {
        try {
            read(Files::ReadText(content / file).value_or("{}"));
        } catch (const Error& error) {
            faults.emplace_back(error.what());
        }
    };
    check("version.json", VersionService::Check);
    check("cipher.json", ReadCipher);
    check(fs::path(Definitions) / Labels, CheckTableLabels);
}

// An asset goes by its file's name alone, wherever in the folder of its kind it stands.
void CheckNames(const fs::path& content, Faults& faults) {
    std::set<fs::path> known;
    for (const auto& entry : fs::recursive_directory_iterator(content)) {
        const fs::path path = entry.path().lexically_relative(content);
        if (!entry.is_regular_file() || path.filename() == Labels || !std::ranges::all_of(path, IsContent)) continue;
        if (!known.insert(*path.begin() / path.stem()).second) {
            faults.push_back(Text::Format("{0}: Another file of this kind has the same name", path.string()));
        }
    }
}

void CheckMembers(const Json& json, const std::string& place, Faults& faults) {
    if (!json.is_structured()) return;
    for (const auto& [name, value] : json.items()) {
        if (StandsTwice(json, name, value)) faults.push_back(place + name + ": Stands there twice");
        CheckMembers(value, place + name + "/", faults);
    }
}

// Where two members of an object have the same name, the game would read one and lose the other. Tables are left to
// their reader, which knows the rows.
void CheckMembers(const fs::path& content, Faults& faults) {
    for (const auto& entry : fs::recursive_directory_iterator(content)) {
        const fs::path path = entry.path().lexically_relative(content);
        if (path.extension() != ".json" || *path.begin() == Definitions || !std::ranges::all_of(path, IsContent))
            continue;
        try {
            CheckMembers(ParseJson(Files::ReadText(entry).value()), path.string() + ": ", faults);
        } catch (const FormatError&) {
            // named by those who read the file
        }
    }
}

std::vector<IDbCollection> ReadTables(TypeRegistry& types, const fs::path& folder, Faults& faults) {
    std::vector<IDbCollection> tables;
    std::set<std::string, std::less<>> names;
    for (const fs::path& file : Files::List(folder, "*.json")) {
        if (file.filename() == Labels) continue;
        const std::string name = *names.insert(file.stem().string()).first;
        auto table = ReadDefinitions(types, name, *Files::ReadText(file), faults);
        if (table) tables.push_back(std::move(*table));
    }
    const Type& entity = types.Get<IDbEntity>();
    for (const Type* type : types.EnumerateBelow(entity)) {
        if (type != &entity && !names.contains(type->Name()))
            faults.push_back(Text::Format("{0}: Needs a table, even an empty one", type->Name()));
    }
    return tables;
}

// Records that exist once have their id from their class.
void CheckSingleRecords(TypeRegistry& types, const std::vector<IDbCollection>& tables, Faults& faults) {
    const Type& entity = types.Get<IDbEntity>();
    for (const IDbCollection& table : tables) {
        const Type& type = table.EntityType();
        const auto* fresh = static_cast<const IDbEntity*>(type.CastTo(entity, type.Fresh()));
        if (fresh->Id == DbEntityId::Single() && table.Entries().size() != 1) {
            faults.push_back(Text::Format("{0}: Needs exactly one row", type.Name()));
        }
    }
}

// Finds ids of records that do not exist. Those that become pointers are left to the database.
class ForeignKeyCheck {
public:
    ForeignKeyCheck(TypeRegistry& types, const std::vector<IDbCollection>& tables, Faults& faults)
        : _types(types), _json(types), _tables(tables), _faults(faults) {}

    void Run() {
        for (const IDbCollection& table : _tables) {
            for (const IDbCollection::Entry& record : table.Entries()) {
                const auto check = [&](const Type& type, const void* object, const RecordPlace& place) {
                    for (const Member& member : type.Members()) {
                        const auto* key = member.Get<ForeignKey>();
                        const RecordPlace own{.Above = &place, .Name = member.JsonName};
                        if (key && !BecomesPointer(type, member)) Check(*record, IdsOf(member, object), *key, own);
                    }
                };
                VisitRecords(_types, table.EntityType(), dynamic_cast<const void*>(record.get()), check);
            }
        }
    }

private:
    static bool BecomesPointer(const Type& type, const Member& id) {
        return std::ranges::any_of(type.Members(), [&](const Member& member) {
            const auto* key = member.Get<KeyValue>();
            return key && key->ValueName == id.Name;
        });
    }

    // One id or a list, of any kind of id, or plain texts.
    std::vector<std::string> IdsOf(const Member& member, const void* object) const {
        JsonWriter writer;
        _json.WriteValue(writer, *member.Value, member.Of(object));
        const Json ids = ParseJson(writer.Take());
        if (!ids.is_array()) return {PlainText(ids)};
        std::vector<std::string> texts;
        std::ranges::transform(ids, std::back_inserter(texts), PlainText);
        return texts;
    }

    void Check(
        const IDbEntity& record, const std::vector<std::string>& ids, const ForeignKey& key, const RecordPlace& place) {
        const auto parents = std::ranges::find_if(
            _tables, [&](const IDbCollection& table) { return table.EntityType().Native() == key.ParentEntityType; });
        if (parents == _tables.end()) return;
        for (const std::string& id : ids) {
            if (id.empty() || parents->TryFind(DbEntityId(id))) continue;
            const std::string fault = Text::Format("There is no {0} '{1}'", parents->EntityType().Name(), id);
            _faults.push_back(DescribeFault(record, place, fault));
        }
    }

    TypeRegistry& _types;
    JsonSerializer _json;
    const std::vector<IDbCollection>& _tables;
    Faults& _faults;
};

void CheckRules(const std::vector<ContentRule>& rules, const IDbContext& configs, Faults& faults) {
    for (const ContentRule& rule : rules) {
        try {
            rule(configs, faults);
        } catch (const std::exception& error) {
            faults.emplace_back(error.what());
        }
    }
}

void WriteIfNew(const fs::path& file, const std::string& text) {
    if (Files::ReadText(file) != text) Files::Write(file, text);
}

void WriteTables(TypeRegistry& types, const IDbContext& configs, const fs::path& source, const fs::path& target) {
    for (const fs::path& file : Files::List(target, "*.json")) {
        if (!exists(source / file.filename())) Files::Remove(file);
    }
    for (const IDbCollection& table : configs.AllTables()) {
        WriteIfNew(target / Text::Format("{0}.json", table.EntityType().Name()), WriteTable(types, table));
    }
    WriteIfNew(target / Labels, Files::ReadText(source / Labels).value());
}

// Links that are right stay as they are, since a running game may be reading there.
void LinkTheRest(const fs::path& content, const fs::path& packed) {
    const fs::path source = fs::canonical(content);
    for (const auto& entry : fs::directory_iterator(packed)) {
        const fs::path wanted = source / entry.path().filename();
        if (entry.is_symlink() && (fs::read_symlink(entry) != wanted || !exists(wanted))) fs::remove(entry);
    }
    for (const auto& entry : fs::directory_iterator(source)) {
        const fs::path link = packed / entry.path().filename();
        if (link.filename() != Definitions && !is_symlink(link)) fs::create_symlink(entry, link);
    }
}

} // namespace

std::vector<std::string> PackContent(
    TypeRegistry& types, const std::vector<ContentRule>& rules, const fs::path& content, const fs::path& packed) {
    Faults faults = types.Faults();
    CheckStartFiles(content, faults);
    CheckNames(content, faults);
    CheckMembers(content, faults);
    std::vector<IDbCollection> tables = ReadTables(types, content / Definitions, faults);
    CheckSingleRecords(types, tables, faults);
    ForeignKeyCheck(types, tables, faults).Run();
    try {
        const DbContext configs(types, std::move(tables));
        CheckRules(rules, configs, faults);
        if (!faults.empty()) return faults;
        fs::create_directories(packed);
        LinkTheRest(content, packed); // fails where people's own files would be overwritten
        WriteTables(types, configs, content / Definitions, packed / Definitions);
    } catch (const DbFrameworkException& error) {
        for (const std::string_view fault : Text::Split(error.what(), '\n')) faults.emplace_back(fault);
    }
    return faults;
}

} // namespace Vantor
