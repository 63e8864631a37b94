#include "base/files/preferences.h"

#include "base/files/data_folder.h"
#include "base/files/files.h"
#include "base/log.h"
#include "base/time/clock.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <chrono>

namespace Vantor {

namespace {

using Values = std::map<std::string, std::string, std::less<>>;

// The file has a line `key=value` for each setting. A backslash stands before whatever would end the key or the value
// too early, and "\n" is a line end.
void Append(std::string& text, std::string_view part, char end) {
    for (const char character : part) {
        if (character == '\\' || character == '\n' || character == end) text += '\\';
        text += character == '\n' ? 'n' : character;
    }
    text += end;
}

std::string TakePart(std::string_view& text, char end) {
    std::string part;
    while (!text.empty()) {
        char character = text.front();
        text.remove_prefix(1);
        if (character == end) return part;
        if (character == '\n') break;
        if (character == '\\' && !text.empty()) {
            character = text.front() == 'n' ? '\n' : text.front();
            text.remove_prefix(1);
        }
        part += character;
    }
    throw FormatError("A line of the preferences is incomplete");
}

std::string ToText(const Values& values) {
    std::string text;
    for (const auto& [key, value] : values) {
        Append(text, key, '=');
        Append(text, value, '\n');
    }
    return text;
}

Values Parse(std::string_view text) {
    Values values;
    while (!text.empty()) {
        std::string key = TakePart(text, '=');
        values[std::move(key)] = TakePart(text, '\n');
    }
    return values;
}

template <class T> T Number(const Values& values, std::string_view key, T otherwise) {
    const auto found = values.find(key);
    if (found == values.end()) return otherwise;
    const char* const end = found->second.data() + found->second.size();
    T number;
    const auto [stop, error] = std::from_chars(found->second.data(), end, number);
    return error == std::errc() && stop == end ? number : otherwise;
}

} // namespace

Preferences::Preferences(const DataFolder& folder) : _file(folder / "preferences.txt") {
    try {
        _values = Parse(Files::ReadText(_file).value_or(""));
    } catch (const FileError&) {
        Log::Exception("The preferences are left alone");
        _mayWrite = false;
    } catch (const FormatError&) {
        Log::Exception("The preferences begin anew");
        std::error_code ignored;
        std::filesystem::rename(_file, _file.native() + ".broken", ignored);
    }
}

int Preferences::Int(std::string_view key, int otherwise) const { return Number(_values, key, otherwise); }

float Preferences::Float(std::string_view key, float otherwise) const { return Number(_values, key, otherwise); }

std::string Preferences::Text(std::string_view key, std::string_view otherwise) const {
    const auto found = _values.find(key);
    return found == _values.end() ? std::string(otherwise) : found->second;
}

void Preferences::Set(std::string_view key, int value) { Set(key, fmt::to_string(value)); }

void Preferences::Set(std::string_view key, float value) { Set(key, fmt::to_string(value)); }

void Preferences::Set(std::string_view key, std::string_view value) {
    const auto [entry, isNew] = _values.try_emplace(std::string(key));
    if (!isNew && entry->second == value) return;
    entry->second = value;
    WriteIn(1);
}

void Preferences::Delete(std::string_view key) {
    if (_values.erase(std::string(key)) > 0) WriteIn(1);
}

bool Preferences::Save() {
    Flush();
    if (_writeAt != Never) {
        BeginWriting();
        Flush();
    }
    return _mayWrite && _writeAt == Never; // or it will be tried again
}

void Preferences::Tick() {
    if (_writing.valid() && _writing.wait_for(std::chrono::seconds(0)) != std::future_status::timeout) Flush();
    if (Clock::Real() >= _writeAt && !_writing.valid()) BeginWriting();
}

void Preferences::WriteIn(double seconds) {
    if (_mayWrite) _writeAt = std::min(_writeAt, Clock::Real() + seconds);
}

void Preferences::BeginWriting() {
    const auto write = [file = _file, text = ToText(_values)] { Files::Write(file, text); };
    _writing = std::async(std::launch::async | std::launch::deferred, write); // without a thread, Flush writes
    _writeAt = Never;
}

void Preferences::Flush() {
    if (!_writing.valid()) return;
    try {
        _writing.get();
    } catch (...) {
        Log::Exception("The preferences cannot be saved");
        WriteIn(60);
    }
}

} // namespace Vantor
