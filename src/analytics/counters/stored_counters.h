#pragma once

#include "analytics/counters/counters.h"
#include "data/storage/player_prefs_storage_location.h"

namespace Client {

// A record of counters in the player's preferences. They are read at their first use and only grow, and every change is
// written.
//
//     StoredCounters<Counters::VideoData> videos(preferences, AnalyticsSaveFiles::Video);
//     videos.CountOne(&Counters::VideoData::Count); // {"_count":1}
template <class Record> class StoredCounters {
public:
    using Number = std::int64_t Record::*;

    // It begins as `fresh` when nothing is stored, or something damaged; that is logged.
    StoredCounters(Preferences& preferences, const char* file, Record fresh = {})
        : _storage(preferences), _file(file), _record(fresh) {}

    const Record& operator*() const { return Loaded(); }
    const Record* operator->() const { return &Loaded(); }

    void CountOne(Number number) { RaiseTo(number, Loaded().*number + 1); }
    bool RaiseTo(Number number, std::int64_t value); // false when it has been there already
    void Clear();

private:
    const Record& Loaded() const;
    void Write();

    mutable PlayerPrefsStorageLocation _storage;
    const char* const _file;
    mutable Record _record;
    mutable bool _isLoaded = false;
};

} // namespace Client
