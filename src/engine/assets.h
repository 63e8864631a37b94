#pragma once

#include "base/tasks/task.h"

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

namespace Engine {

// One file below content/. Its address is its name without the ending.
struct AssetFile {
    std::string Address;
    std::filesystem::path Path;

    std::string Read() const;
};

// Fills a described record. Faults of the file are logged.
void ReadRecord(const AssetFile& file, const std::type_info& type, void* record);

// An asset that is loaded, or nothing. Everybody who loads it gets a handle of their own; the last one frees it.
//
//     Asset<Template> board = co_await Assets::Load<Template>("Unit - Boards");
//
// A class becomes a kind of asset by saying where its files lie and how it is made of one:
//
//     static constexpr std::string_view Folders = "templates layouts";
//     explicit Template(const AssetFile& file);
//
// For a described record without such a constructor the file holds its members, as scene files hold those of
// behaviours.
template <class T> class Asset {
public:
    Asset() = default;

    explicit operator bool() const { return _loaded != nullptr; }
    const T& operator*() const { return _loaded->Value; }
    const T* operator->() const { return &_loaded->Value; }
    const T* Get() const { return _loaded ? &_loaded->Value : nullptr; }

    std::string Address() const { return _loaded ? _loaded->Address : std::string(); }

    // For whoever keeps it beside others that no file holds.
    operator std::shared_ptr<const T>() const { return {_loaded, Get()}; }

    friend bool operator==(const Asset&, const Asset&) = default;

private:
    friend class Assets;
    struct Loaded {
        explicit Loaded(const AssetFile& file) : Address(file.Address), Value(FromFile(file)) {}
        static T FromFile(const AssetFile& file) {
            if constexpr (std::is_constructible_v<T, const AssetFile&>) {
                return T(file);
            } else {
                T record;
                ReadRecord(file, typeid(T), &record);
                return record;
            }
        }
        const std::string Address;
        const T Value;
    };
    explicit Asset(std::shared_ptr<const Loaded> loaded) : _loaded(std::move(loaded)) {}

    std::shared_ptr<const Loaded> _loaded;
};

struct MemberLink;
template <class T> const MemberLink* LinkOf(const Asset<T>*);

// Finds and loads what stands below content/. Addresses are looked up in an index and never joined to a path. One that
// is unknown throws KeyNotFoundError with its kind and name.
class Assets {
public:
    // Loads in the background of the frames, a little in each.
    template <class T> static Task<Asset<T>> Load(std::string address) {
        co_await Turn();
        co_return Get<T>(address);
    }
    // All that carry the label, sorted by address; perhaps none.
    template <class T> static Task<std::vector<Asset<T>>> LoadLabel(std::string label) {
        std::vector<Asset<T>> all;
        for (const std::string& address : WithLabel(T::Folders, label)) {
            co_await Turn();
            all.push_back(Get<T>(address));
        }
        co_return all;
    }

    // Loads at once: for what a scene or another asset is made of.
    template <class T> static Asset<T> Get(std::string_view address);

    template <class T> static bool Has(std::string_view address) { return Find(T::Folders, address) != nullptr; }
    template <class T> static std::vector<std::string> Addresses() { return Addresses(T::Folders); }
    static std::vector<std::string> Addresses(std::string_view folders);
    static std::vector<std::string> WithLabel(std::string_view folders, std::string_view label);

    // Looks again which files there are: for a test that has put others in place.
    static void Refresh();

    // For whoever reads files of a folder by himself.
    static const AssetFile& File(std::string_view folders, std::string_view address);

    // Waits for the next frame when this one has loaded for long enough.
    static Task<> Turn();

private:
    // Marks a file as being loaded while this lives. One that needs itself, perhaps by way of others, throws
    // FormatError.
    class Loading {
    public:
        explicit Loading(const AssetFile& file);
        ~Loading();
        Loading(const Loading&) = delete;
    };

    static const AssetFile* Find(std::string_view folders, std::string_view address);
};

template <class T> Asset<T> Assets::Get(std::string_view address) {
    using Loaded = typename Asset<T>::Loaded;
    static std::map<std::string, std::weak_ptr<const Loaded>> known; // by path; paths themselves compare slowly
    const AssetFile& file = File(T::Folders, address);
    if (auto loaded = known[file.Path.native()].lock()) return Asset<T>(std::move(loaded));
    const Loading loading(file);
    auto loaded = std::make_shared<const Loaded>(file);
    known[file.Path.native()] = loaded;
    return Asset<T>(std::move(loaded));
}

} // namespace Engine
