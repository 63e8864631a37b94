#pragma once

#include "base/tasks/task.h"
#include "data/definitions/db_context.h"

#include <functional>
#include <memory>
#include <string>

namespace Vantor {

// A table of definitions as the game loads it. People write another form, which the build turns into this one
// (docs/definitions.md).
IDbCollection ReadTable(TypeRegistry& types, std::string_view text);
std::string WriteTable(TypeRegistry& types, const IDbCollection& table);

// Builds the database from all tables of the game.
class JsonCtxBuilder {
public:
    static constexpr const char* Label = "DbConfigs"; // of the files that hold tables

    struct TextFile {
        std::string Name, Text;
    };
    // Loads all files with a label.
    using Source = std::function<Task<std::vector<TextFile>>(std::string label)>;

    JsonCtxBuilder(Source files, TypeRegistry& types) : _files(std::move(files)), _types(types) {}

    // `progress` hears how much is done, from 0 to 1. A faulty table fails the task with the table's name, the place in
    // it and the fault.
    Task<std::unique_ptr<IDbContext>> BuildAsync(std::function<void(float)> progress = {});

private:
    Source _files;
    TypeRegistry& _types;
};

} // namespace Vantor
