/*
 * Builds the definitions from the text assets of a label and keeps the result for look-ups.
 * LoadDataAsync hands LoadTables to the builder as its source, and Context guards each access
 * until the result is there.
 */
#include "framework/assets/game_configs.h"

#include "data/definitions/json_ctx_builder.h"
#include "engine/assets.h"

namespace Vantor {

namespace {

struct TableFile {
    static constexpr std::string_view Folders = "definitions";
    explicit TableFile(const Engine::AssetFile& file) : Text(file.Read()) {}
    std::string Text;
};

Task<std::vector<JsonCtxBuilder::TextFile>> LoadTables(std::string label) {
    std::vector<JsonCtxBuilder::TextFile> tables;
    for (const auto& file : co_await Engine::Assets::LoadLabel<TableFile>(std::move(label)))
        tables.push_back({file.Address(), file->Text});
    co_return tables;
}

} // namespace

Task<> GameConfigs::LoadDataAsync(std::function<void(float)> progress) {
    JsonCtxBuilder builder(LoadTables, _types);
    // The member is set only once the build has ended, so after a failed first load HasContext
    // still says false and look-ups still throw.
    _context = co_await builder.BuildAsync(std::move(progress));
}

const IDbContext& GameConfigs::Context() const {
    if (!_context) throw InvalidOperationError("The definitions are wanted before they have been loaded");
    return *_context;
}

} // namespace Vantor
