/*
 * Brings the attribution service's answers, whether raised by the port or logged as events with
 * the matching names, to TryHandle, which finds the name in a table and runs its step. Connect
 * subscribes and then starts the Init step, which asks the port for conversion data. A successful
 * answer fills the stored conversion and device id, and CreateData joins the two for the record.
 */
#include "analytics/queue/device/apps_flyer_connector.h"

#include "analytics/queue/event_json.h"
#include "base/text/text.h"

#include <algorithm>

namespace Client {

namespace {

// Flags arrive as words: under "is_retargeting", "True" becomes the boolean true, while "1" stays
// a text. An empty text becomes the empty value, just as a JSON null does when saved events are
// read.
EventValue AttributionValue(const std::string& key, const std::string& text) {
    if (text.empty()) return {};
    if (key.starts_with("is_") || key == "iscache") {
        if (Text::EqualsIgnoreCase(text, "true")) return true;
        if (Text::EqualsIgnoreCase(text, "false")) return false;
    }
    return text;
}

} // namespace

void AppsFlyerConnector::Connect(const std::string& receiverName) {
    Note("AppsFlyerConnector init");
    const auto listen = [this](Event<const std::string&>& answer, const char* message) {
        _answers.push_back(
            answer.Subscribe([this, message](const std::string& text) { TryHandle(message, {{PayloadKey, text}}); }));
    };
    if (_port) {
        listen(_port->ConversionDataReceived, ConversionDataReceived);
        listen(_port->ConversionDataFailed, ConversionDataFail);
        listen(_port->AppOpenAttributionReceived, AppOpenAttributionReceived);
        listen(_port->AppOpenAttributionFailed, AppOpenAttributionFail);
    }
    Note("AppsFlyerConnector event processors registered");
    // Comes after the subscriptions, so that an answer raised during the request itself is already
    // heard.
    TryHandle(Init, {{PayloadKey, receiverName}});
}

// True means that the name belongs to this class, even when its payload is missing or is no text,
// so that HVAnalytics does not queue it as a custom event.
bool AppsFlyerConnector::TryHandle(const std::string& message, const EventParams& params) {
    struct Handler {
        const char* Message;
        const char* Name;
        void (AppsFlyerConnector::*Apply)(const std::string& text); // null: the text is only logged
    };
    static constexpr Handler handlers[] = {
        {Init, "OnInitAppsflyer", &AppsFlyerConnector::OnInitAppsflyer},
        {ConversionDataReceived, "ApplyConversionDataSuccess", &AppsFlyerConnector::ApplyConversionDataSuccess},
        {ConversionDataFail, "ApplyConversionDataFail", nullptr},
        {AppOpenAttributionReceived, "ApplyAppOpenAttribution", nullptr},
        {AppOpenAttributionFail, "ApplyAppOpenAttributionFailure", nullptr},
    };
    const Handler* const handler = std::ranges::find(handlers, message, &Handler::Message);
    if (handler == std::end(handlers)) return false;

    const auto payload = std::ranges::find(params, PayloadKey, &EventParams::value_type::first);
    if (payload == params.end()) return true;
    const auto* const text = std::get_if<std::string>(&payload->second);
    if (!text) {
        Note("FetchAppsflyerEventParam: cant get eventParam for callback {0}", handler->Name);
        return true;
    }
    Note("FetchAppsflyerEventParam: invoke callback {0} with param {1}", handler->Name, *text);
    if (handler->Apply)
        (this->*handler->Apply)(*text);
    else
        Note("{0}: {1}", handler->Name, *text);
    return true;
}

void AppsFlyerConnector::OnInitAppsflyer(const std::string& receiverName) {
    Note("OnInitAppsflyer: gameObjectName : {0}", receiverName);
    if (!_port) return Note("cant get conversion data. AppsFlyer class is null");
    _port->RequestConversionData(receiverName);
    Note("calling getConversionData with param {0}", receiverName);
}

void AppsFlyerConnector::ApplyConversionDataSuccess(const std::string& text) {
    Note("ApplyConversionDataSuccess: {0}", text);
    // An answer that is no JSON object leaves the earlier conversion in place.
    if (std::optional<TextParameters> members = MemberTexts(text)) _conversion = std::move(members);
    if (!_port) return Note("cant get appsflyer user id. AppsFlyer class is null");
    _deviceId = _port->DeviceId();
    Note("calling getAppsFlyerId with result {0}", _deviceId);
}

std::optional<EventParams> AppsFlyerConnector::CreateData() const {
    if (_deviceId.empty() || !_conversion) return std::nullopt;
    EventParams data{{"device_id", _deviceId}};
    // The id from the port is already in the list. A second member of that name would replace it,
    // since ParamsToJson keeps the last value for a key.
    for (const auto& [key, text] : *_conversion)
        if (key != "device_id") data.emplace_back(key, AttributionValue(key, text));
    return data;
}

} // namespace Client
