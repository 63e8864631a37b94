#pragma once

#include "analytics/queue/custom_event_registry.h"
#include "analytics/queue/persistent_storage_manager.h"
#include "analytics/queue/sending/events_sender.h"

namespace Client {

// The queue of events for our own server. It sends them in batches beside the frames, and keeps the rest in a file
// while the game is in the background or closed.
//
//     queue.Create("Reporter");
//     queue.Setup({.ApiUri = "https://example.org/events", .ApiKey = key});
//     queue.LogEvent("quest", {{"status", "Start"}});
class HVAnalytics : public IDisposable {
public:
    // Null where this build has none, or the service is off.
    struct Ports {
        IAttributionPort* Attribution = nullptr;
        const IPhonePort* Phone = nullptr;
    };

    HVAnalytics(Ports ports, FrameLoop& loop, const DataFolder& data, Preferences& preferences);

    // Begins to follow the program's life: its next frame, its pauses and its end become events.
    void Create(const std::string& name);
    bool IsCreated() const { return _isCreated; }

    // Until this has succeeded no event is taken. A faulty configuration is logged, and another one may be tried.
    void Setup(const HVAnalyticsConfiguration& configuration, const HVAnalyticsSystemConfiguration& system = {});
    bool IsInitialized() const { return _isInitialized; }

    CustomEventRegistry& CustomEvents() { return _registry; }

    // Neither waits for the network.
    void LogEvent(const std::string& name, EventParams params = {});
    void LogPurchase(const std::string& currency, float value, EventParams params = {});

    Task<bool> SendEventsForced() { return _sender.SendEventsForced(); }

    // From the saving until the loading, the file follows every change of the queue.
    void SaveEvents();
    void LoadEvents();

    void Dispose() override;

private:
    Task<> LaunchAsync(CancellationToken token);
    void OnPaused(bool isPaused);
    void OnSystemEvent(const std::string& name, EventParams params);
    void OnCustomEvent(const std::string& name, EventParams params);
    void Queue(const std::string& name, HVAnalyticsEventType type, EventParams params);
    void OnEventsSent();

    const IPhonePort* const _phone;
    Preferences& _preferences;
    HVAnalyticsLogger _logger;
    EventsManager _events;
    PersistentStorageManager _storage;
    AppsFlyerConnector _attribution;
    HVAnalyticsNetManager _net;
    EventsSender _sender;
    CustomEventRegistry _registry;

    bool _isCreated = false, _isInitialized = false;
    bool _sendOnlyRegistered = false;
    bool _registerAppPause = false, _isPaused = false;
    bool _isAway = false;  // no frames may come, so no batch starts
    bool _isSaved = false; // the file is this run's
    Subscription _sent, _paused, _quitting;
    CancellationSource _launch;
};

} // namespace Client
