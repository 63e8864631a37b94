/*
 * Keeps a record of counters in memory and in storage. Reading goes through Loaded, which fetches
 * the file once; RaiseTo and Clear change the record and write it out whole.
 */
#include "analytics/counters/stored_counters.h"

#include "base/error.h"
#include "core/json/json_parser.h"
#include "core/json/json_writer.h"

#include <nlohmann/json.hpp>

#include <utility>

namespace Client {

template <class Record> const Record& StoredCounters<Record>::Loaded() const {
    // The flag is set before reading, so a failed read is not tried again.
    if (std::exchange(_isLoaded, true)) return _record;
    _storage.Read(_file, [this](std::string_view text) {
        if (text.find_first_not_of(" \t\r\n") == text.npos) return;
        const Json document = ParseJson(text);
        if (!document.is_object()) throw FormatError("Counters must be an object");
        // Filled apart from _record, so a value of the wrong type leaves that untouched. A missing
        // key counts as 0.
        Record stored;
        for (const auto& [name, number] : Record::Fields) stored.*number = document.value(name, std::int64_t{0});
        _record = stored;
    });
    return _record;
}

template <class Record> bool StoredCounters<Record>::RaiseTo(Number number, std::int64_t value) {
    // Loaded must come first, as it may replace _record. At 5, raising to 5 writes nothing.
    if (Loaded().*number >= value) return false;
    _record.*number = value;
    Write();
    return true;
}

template <class Record> void StoredCounters<Record>::Clear() {
    _record = {};
    _isLoaded = true;
    Write();
}

template <class Record> void StoredCounters<Record>::Write() {
    JsonWriter json;
    json.BeginObject();
    for (const auto& [name, number] : Record::Fields) {
        json.Key(name);
        json.Integer(_record.*number);
    }
    json.EndObject();
    _storage.Write(_file, json.Take()).Forget();
}

// The templates are defined in this file, so a new record type needs its line here.
template class StoredCounters<Counters::TimerData>;
template class StoredCounters<Counters::LevelData>;
template class StoredCounters<Counters::PurchaseData>;
template class StoredCounters<Counters::VideoData>;

} // namespace Client
