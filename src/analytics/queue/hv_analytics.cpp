/*
 * Ties the queue, the file, the sender and the attribution to the life of the program. LogEvent
 * sorts an event by its name into the system, attribution or custom branch; system and custom ones
 * go on to Queue, which adds them, saves while the file is being followed, and starts a sending
 * unless the game is away. Leaving sets _isAway and saves; coming back clears it and loads. Create
 * must come before Setup, and Setup must succeed before Queue accepts events.
 */
#include "analytics/queue/hv_analytics.h"

#include "base/tasks/waits.h"
#include "engine/app.h"
#include "engine/device/device.h"

#include <algorithm>

namespace Client {

// Members are built in the order of the header, not of this list. Later ones take the earlier
// ones, so _phone and _logger must stay declared ahead of _events.
HVAnalytics::HVAnalytics(Ports ports, FrameLoop& loop, const DataFolder& data, Preferences& preferences)
    : _phone(ports.Phone),
      _preferences(preferences),
      _events(_phone, _logger),
      _storage(data, _logger),
      _attribution(ports.Attribution, _logger),
      _net(loop, _logger),
      _sender(_events, _net, preferences, _attribution, _logger) {}

// Its life

void HVAnalytics::Create(const std::string& name) {
    if (std::exchange(_isCreated, true)) return;
    _sent = _sender.EventsSent.Subscribe([this] { OnEventsSent(); });
    _paused = Engine::App::Paused.Subscribe([this](bool isPaused) { OnPaused(isPaused); });
    _quitting = Engine::App::Quitting.Subscribe([this] { LogEvent(SystemEventTypes::Exit); });
    // The launch event waits for the next frame, which leaves time to call Setup after Create;
    // before Setup, Queue would refuse it.
    LaunchAsync(_launch.Token()).Forget();
    _attribution.Connect(name);
}

void HVAnalytics::Setup(const HVAnalyticsConfiguration& configuration, const HVAnalyticsSystemConfiguration& system) {
    if (!_isCreated) return _logger.Error(LoggerContext::SETUP, "Cant Setup HVAnalyticsInstance before create it!");
    // Set before the check, so that a fault is logged under the new settings. The rest stays as it
    // was on a fault, and an earlier successful Setup remains in force.
    _logger.LogLevel = configuration.LogLevel;
    _logger.UsePrettyLogger = configuration.UsePrettyLogger;
    if (const auto fault = configuration.Fault())
        return _logger.Error(LoggerContext::SETUP, "Configuration error: {0}", *fault);

    _logger.Secret = configuration.ApiKey;
    _net.Setup(configuration.Address());
    _events.Setup(static_cast<int>(Clock::Utc().UnixSeconds()), system);
    _sender.Setup(configuration, CollectDeviceInfo(Engine::Device::Platform(), _phone));
    _registry.Setup(system);
    _sendOnlyRegistered = system.SendOnlyRegisteredEventsAndParams;
    _registerAppPause = configuration.RegisterAppPause;
    _isInitialized = true;
}

Task<> HVAnalytics::LaunchAsync(CancellationToken token) {
    co_await NextFrame(token);
    LogEvent(SystemEventTypes::Launch);
}

void HVAnalytics::OnPaused(bool isPaused) {
    if (std::exchange(_isPaused, isPaused) == isPaused || !_registerAppPause) return;
    LogEvent(isPaused ? SystemEventTypes::Disable : SystemEventTypes::Enable);
}

void HVAnalytics::Dispose() {
    // Set first, so that an event queued from now on starts no batch. _sent stays subscribed, so
    // OnEventsSent can still update the file.
    _isAway = true;
    _launch.Cancel();
    _attribution.Disconnect();
    _paused.End();
    _quitting.End();
    _net.Settle();
}

// Events

void HVAnalytics::LogEvent(const std::string& name, EventParams params) {
    if (std::ranges::count(SystemEventTypes::All, name) > 0)
        OnSystemEvent(name, std::move(params));
    else if (!_attribution.TryHandle(name, params))
        OnCustomEvent(name, std::move(params));
}

void HVAnalytics::LogPurchase(const std::string& currency, float value, EventParams params) {
    // Appended last, so in the JSON they replace members of the same name: value 1 from the caller
    // and 4.99 here give 4.99.
    params.emplace_back("curr", currency);
    params.emplace_back("value", value);
    Queue(SystemEventTypes::Purchase, HVAnalyticsEventType::SYSTEM, std::move(params));
}

void HVAnalytics::OnSystemEvent(const std::string& name, EventParams params) {
    using namespace SystemEventTypes;
    const bool leaves = name == Disable || name == Exit;
    // Changed before Queue is called, which would otherwise start a batch while the game is
    // leaving.
    if (leaves) _isAway = true;
    if (name == Enable) _isAway = false;
    if (!_isAway && (name == Enable || name == Launch)) {
        LoadEvents();
        if (name == Launch && _events.NewEventsCount() > 0) SendEventsForced().Forget();
    }

    Queue(name, HVAnalyticsEventType::SYSTEM, std::move(params));
    if (!leaves) return;
    // Comes after Queue, so that the Disable or Exit event itself is in the file.
    SaveEvents();
    _net.Settle();
}

void HVAnalytics::OnCustomEvent(const std::string& name, EventParams params) {
    std::optional<EventParams> admitted = std::move(params);
    // An event whose parameters are all struck out is still queued; an unknown name gives nothing.
    if (_sendOnlyRegistered) admitted = _registry.Admit(name, std::move(*admitted));
    if (!admitted) return _logger.Warning(LoggerContext::EVENTS, "The event {0} is not registered.", name);
    Queue(name, HVAnalyticsEventType::USER_CUSTOM, std::move(*admitted));
}

void HVAnalytics::Queue(const std::string& name, HVAnalyticsEventType type, EventParams params) {
    if (!_isInitialized)
        return _logger.Warning(LoggerContext::SETUP, "Cant log events: HVAnalytics is not initialized.");
    _events.AddEvent(name, type, std::move(params));
    _logger.Debug(LoggerContext::EVENTS,
        type == HVAnalyticsEventType::SYSTEM ? "Added system event {0}." : "Added custom user event {0}.", name);
    if (_isSaved) SaveEvents();
    if (!_isAway) _sender.TrySendEvents().Forget();
}

// The file

void HVAnalytics::SaveEvents() {
    if (!_isSaved) LoadEvents(); // what the last run has left must not be overwritten
    _storage.SaveEvents(_events.Events());
    _isSaved = true;
}

void HVAnalytics::LoadEvents() {
    // From here until the next SaveEvents, Queue and OnEventsSent leave the file alone.
    _isSaved = false;
    if (auto saved = _storage.LoadEvents()) _events.MergeEvents(std::move(*saved));
}

void HVAnalytics::OnEventsSent() {
    if (!_isSaved) return;
    // Brings the file in line with the queue, so that the next load does not bring back as new
    // what has left it.
    SaveEvents();
    _preferences.Save(); // with the id that may have come
}

} // namespace Client
