#pragma once

#include "base/services/service_hooks.h"

#include <filesystem>
#include <functional>
#include <future>
#include <limits>
#include <map>
#include <string>
#include <string_view>

namespace Vantor {

class DataFolder;

// The player's small settings: whole numbers, fractions and texts by key. They outlive the program and its saves.
//
//     preferences.Set("SoundService._musicVolume", 0.7f);
//     preferences.Float("SoundService._musicVolume", 1); // 1 where nothing is set, or no number
//
// Changes are written beside the frames, a second after the first of them.
class Preferences : public ITickable, public IDisposable {
public:
    // Reads preferences.txt. A damaged one is set aside, and the settings begin anew. One that cannot be opened may be
    // sound: it stays as it is, and changes hold for this run only.
    explicit Preferences(const DataFolder& folder);

    int Int(std::string_view key, int otherwise) const;
    float Float(std::string_view key, float otherwise) const;
    std::string Text(std::string_view key, std::string_view otherwise) const;
    bool Has(std::string_view key) const { return _values.contains(key); }
    bool IsEmpty() const { return _values.empty(); } // as at the very first start

    void Set(std::string_view key, int value);
    void Set(std::string_view key, float value);
    void Set(std::string_view key, std::string_view value);
    void Delete(std::string_view key);

    // Returns when all changes are on the disk, or false when they cannot be written: for the moments after which the
    // program may be gone.
    bool Save();
    void Flush(); // only waits for a write that is under way

    void Tick() override;
    void Dispose() override { Save(); }

private:
    static constexpr double Never = std::numeric_limits<double>::infinity();

    void WriteIn(double seconds);
    void BeginWriting();

    const std::filesystem::path _file;
    std::map<std::string, std::string, std::less<>> _values;
    bool _mayWrite = true;
    double _writeAt = Never; // in real time
    std::future<void> _writing;
};

} // namespace Vantor
