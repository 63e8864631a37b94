#include "engine/assets.h"

#include "base/files/files.h"
#include "base/files/resource.h"
#include "base/log.h"
#include "base/tasks/waits.h"
#include "base/text/format.h"
#include "base/time/clock.h"
#include "core/json/json_parser.h"
#include "engine/scene/member_filler.h"
#include "engine/scene/scenes.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <ranges>
#include <set>
#include <unordered_map>

namespace Engine {

namespace {

using Labels = std::set<std::string, std::less<>>;

struct Entry {
    AssetFile File;
    Labels Own; // those of its folders, and its own once somebody has asked
    bool HasAll = false;
};

struct HashOfText : std::hash<std::string_view> {
    using is_transparent = void;
};
using Entries = std::unordered_map<std::string, Entry, HashOfText, std::equal_to<>>; // by address

using Index = std::map<std::string, Entries, std::less<>>; // by the folder right below content/

void AddLabels(Labels& labels, const Json& list) {
    if (!list.is_array() || !std::ranges::all_of(list, &Json::is_string))
        throw FormatError("Labels must be a list of texts");
    for (const Json& label : list) labels.insert(label.get<std::string>());
}

void AddFile(Index& index, const std::string& kind, const std::filesystem::path& path, const Labels& labels) {
    const std::string address = path.stem();
    const auto [known, isNew] = index[kind].emplace(address, Entry{{address, path}, labels});
    if (!isNew)
        Log::Error(
            "Two assets have the address '{0}': {1} and {2}", address, known->second.File.Path.string(), path.string());
}

// A folder's labels.json covers everything in and below the folder. `top` is the one right below content/ that it lies
// in.
void AddFolder(Index& index, const std::filesystem::path& folder, const std::string& top, Labels labels) {
    const std::filesystem::path labelFile = folder / "labels.json";
    try {
        if (exists(labelFile)) AddLabels(labels, ParseJson(AssetFile{"labels", labelFile}.Read()));
    } catch (const Error& error) {
        Log::Error("{0}: {1}", labelFile.string(), error.what());
    }
    for (const auto& item : std::filesystem::directory_iterator(folder)) {
        if (!IsContent(item.path())) continue;
        const std::string kind = top.empty() ? item.path().filename().string() : top;
        if (item.is_directory()) {
            if (top == "sprites") AddFile(index, "atlases", item.path(), labels);
            AddFolder(index, item.path(), kind, labels);
        } else if (item.path() != labelFile) {
            AddFile(index, kind, item.path(), labels);
        }
    }
}

std::optional<Index> index;

Index& Files() {
    if (!index) Assets::Refresh();
    return *index;
}

// Few files have labels of their own, so one is read only when its folders do not answer, and parsed only when it may.
bool HasLabel(Entry& entry, std::string_view label) {
    if (entry.Own.contains(label)) return true;
    if (std::exchange(entry.HasAll, true) || entry.File.Path.extension() != ".json") return false;
    const std::string text = entry.File.Read();
    if (text.find("\"labels\"") == text.npos) return false;
    const Json document = ParseJson(text);
    if (document.is_object() && document.contains("labels")) AddLabels(entry.Own, document["labels"]);
    return entry.Own.contains(label);
}

// "templates layouts" are two folders.
template <class Visit> void ForEachFolder(std::string_view folders, Visit visit) {
    for (const auto part : std::views::split(folders, ' ')) {
        const auto found = Files().find(std::string_view(part.begin(), part.end()));
        if (found != Files().end()) visit(found->second);
    }
}

} // namespace

std::string AssetFile::Read() const {
    std::optional<std::string> text = Vantor::Files::ReadText(Path);
    if (!text) throw Error("Cannot read " + Path.string());
    return std::move(*text);
}

void Assets::Refresh() {
    index.emplace();
    AddFolder(*index, ContentFolder(), "", {});
}

void ReadRecord(const AssetFile& file, const std::type_info& type, void* record) {
    const Type* described = Scenes::Types().Find(type);
    if (!described) throw InvalidOperationError(TypeName(type) + " is not described");
    MemberFiller members(file.Address);
    members.Fill(*described, record, ParseFile(file));
    for (const std::string& fault : members.Faults) Log::Error("{0}", fault);
}

static std::vector<const AssetFile*> beingLoaded;

Assets::Loading::Loading(const AssetFile& file) {
    if (std::ranges::find(beingLoaded, &file) != beingLoaded.end())
        throw FormatError("'" + file.Address + "' contains itself");
    beingLoaded.push_back(&file);
}

Assets::Loading::~Loading() { beingLoaded.pop_back(); }

const AssetFile* Assets::Find(std::string_view folders, std::string_view address) {
    const AssetFile* file = nullptr;
    ForEachFolder(folders, [&](const auto& entries) {
        const auto found = entries.find(address);
        if (!file && found != entries.end()) file = &found->second.File;
    });
    return file;
}

const AssetFile& Assets::File(std::string_view folders, std::string_view address) {
    if (const AssetFile* file = Find(folders, address)) return *file;
    throw KeyNotFoundError(Text::Format("There is no '{0}' in {1}", address, folders));
}

std::vector<std::string> Assets::Addresses(std::string_view folders) {
    std::vector<std::string> addresses;
    ForEachFolder(folders, [&](const auto& entries) {
        for (const auto& [address, entry] : entries) addresses.push_back(address);
    });
    std::ranges::sort(addresses);
    return addresses;
}

std::vector<std::string> Assets::WithLabel(std::string_view folders, std::string_view label) {
    std::vector<std::string> addresses;
    ForEachFolder(folders, [&](auto& entries) {
        for (auto& [address, entry] : entries) {
            if (HasLabel(entry, label)) addresses.push_back(address);
        }
    });
    std::ranges::sort(addresses);
    return addresses;
}

Task<> Assets::Turn() {
    constexpr double mostSeconds = 0.006;
    static std::int64_t frame = -1;
    static double start = 0;
    while (frame == Clock::Frame() && Clock::Stopwatch() - start > mostSeconds) co_await NextFrame();
    if (frame == Clock::Frame()) co_return;
    frame = Clock::Frame();
    start = Clock::Stopwatch();
}

} // namespace Engine
