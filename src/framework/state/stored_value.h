#pragma once

#include "base/files/preferences.h"
#include "base/log.h"
#include "core/json/json_serializer.h"
#include "engine/scene/scenes.h"

namespace Vantor {

// One of the player's small settings, which outlive the program and its saves.
//
//     StoredValue<float> _musicVolume{preferences, "SoundService._musicVolume", 1};
//     _musicVolume.SetValue(0.7f);
//
// The preferences hold numbers and texts as they are, a bool as 1 or 0, an enumeration by name, and everything else as
// JSON. What cannot be read is logged, and the default holds.
template <class T> class StoredValue {
public:
    StoredValue(Preferences& preferences, std::string key, T otherwise = {})
        : _preferences(preferences), _key(std::move(key)), _otherwise(std::move(otherwise)), _value(_otherwise) {
        try {
            Read();
        } catch (...) {
            Log::Exception("Error loading prefs '" + _key + "'");
        }
    }

    const T& Value() const { return _value; }
    void SetValue(T value) {
        _value = std::move(value);
        Write();
    }

    // Back to the default.
    void Clear() {
        _preferences.Delete(_key);
        _value = _otherwise;
    }

private:
    static JsonSerializer Serializer() { return JsonSerializer(Engine::Scenes::Types()); }

    void Read() {
        if constexpr (std::is_same_v<T, bool>)
            _value = _preferences.Int(_key, _otherwise) == 1;
        else if constexpr (std::is_same_v<T, int>)
            _value = _preferences.Int(_key, _otherwise);
        else if constexpr (std::is_same_v<T, float>)
            _value = _preferences.Float(_key, _otherwise);
        else if constexpr (std::is_same_v<T, std::string>)
            _value = _preferences.Text(_key, _otherwise);
        else if (const std::string text = _preferences.Text(_key, ""); !text.empty())
            _value = Parse(text);
    }
    static T Parse(const std::string& text) {
        T value{};
        if constexpr (std::is_enum_v<T>) {
            const Enums::Member* member = Enums::Of<T>.Find(text, true);
            if (!member) throw FormatError("There is no member '" + text + "'");
            value = static_cast<T>(member->Value);
        } else if (text != Null) {
            Serializer().Read(text, value);
        }
        return value;
    }

    void Write() {
        if constexpr (std::is_same_v<T, bool>)
            _preferences.Set(_key, _value ? 1 : 0);
        else if constexpr (std::is_enum_v<T>)
            _preferences.Set(_key, Enums::Name(_value));
        else if constexpr (std::is_same_v<T, int> || std::is_same_v<T, float> || std::is_same_v<T, std::string>)
            _preferences.Set(_key, _value);
        else if (const std::string text = Serializer().Write(_value); text == "null")
            _preferences.Set(_key, Null);
        else
            _preferences.Set(_key, text);
    }
    static constexpr std::string_view Null = "$null";

    Preferences& _preferences;
    const std::string _key;
    const T _otherwise;
    T _value;
};

} // namespace Vantor
