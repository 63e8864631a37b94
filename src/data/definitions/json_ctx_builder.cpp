/*
 * Turns each loaded text into a table and hands all tables to one DbContext, which the task
 * returns. WriteTable makes the form that ReadTable takes: an object with "typeName" and "items".
 * BuildAsync uses its members again after waiting for the files, so the builder and the type
 * registry must outlive the task.
 */
#include "data/definitions/json_ctx_builder.h"

#include "base/log.h"
#include "core/collections.h"
#include "core/json/json_parser.h"
#include "core/json/json_serializer.h"
#include "core/text/strings.h"

#include <nlohmann/json.hpp>

namespace Vantor {

IDbCollection ReadTable(TypeRegistry& types, std::string_view text) {
    const Json document = ParseJson(text);
    const auto typeName = document.find("typeName");
    if (typeName == document.end()) throw FormatError("Invalid collection: no type specified");

    std::vector<IDbCollection::Entry> entries;
    const auto items = document.find("items");
    // Without "items" the table is simply empty, while a missing "typeName" has already failed.
    if (items != document.end()) JsonSerializer(types).ReadTree(*items, entries);
    return IDbCollection(types.GetExistingType(PlainText(*typeName)), std::move(entries));
}

std::string WriteTable(TypeRegistry& types, const IDbCollection& table) {
    JsonWriter json(JsonLayout::Indented);
    json.BeginObject();
    json.Key("typeName");
    json.Text(table.EntityType().FullName());
    json.Key("items");
    JsonSerializer(types).WriteValue(json, types.Value<std::vector<IDbCollection::Entry>>(), &table.Entries());
    json.EndObject();
    return json.Take();
}

Task<std::unique_ptr<IDbContext>> JsonCtxBuilder::BuildAsync(std::function<void(float)> progress) {
    int step = 0;
    const auto report = [&](std::size_t steps) {
        if (progress) progress(static_cast<float>(step) / static_cast<float>(steps));
        ++step;
    };
    report(1);
    const std::vector<TextFile> files = co_await _files(Label);
    const std::vector<std::string> names = SelectToArray(files, &TextFile::Name);
    Log::Info("[Data] Found {0} tables: {1}", files.size(), Text::Join(names, ","));

    // Loading and building count as one step each. With 3 files progress hears 0, then 1/5 once
    // they are loaded, 2/5 to 4/5 after the tables, and 1 when the database is built.
    const std::size_t steps = files.size() + 2;
    report(steps);
    std::vector<IDbCollection> tables;
    for (const TextFile& file : files) {
        try {
            tables.push_back(ReadTable(_types, file.Text));
        } catch (const Error& error) {
            // The first faulty table ends the build. The caught exception goes along as the cause.
            throw DbFrameworkException(
                Text::Format("Collection {0} loading error: {1}", file.Name, error.what()), std::current_exception());
        }
        report(steps);
    }
    auto database = std::make_unique<DbContext>(_types, std::move(tables));
    report(steps);
    co_return database;
}

} // namespace Vantor
