/*
 * Turns events into text for the server and for the file, and reads the file back. QueuedEvent
 * writes the members that do not change once, as text without braces; CreateJsonRecord puts these
 * texts into a request, and ConvertToJson adds id, status and type before them for the file.
 * ParseEvents reads the same members, so a name changed in the writing must change in SavedEventOf
 * too. MemberTexts stands apart and serves the attribution answers.
 */
#include "analytics/queue/event_json.h"

#include "base/error.h"
#include "core/json/json_parser.h"
#include "core/text/strings.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

namespace Client {

namespace {

// Writing. The JsonWriter is of no use here: it writes the fraction 0 as "0", and the server wants "0.0".

std::string CompactText(const Json& json) { return json.dump(-1, ' ', false, Json::error_handler_t::replace); }

// An object without its braces, so that more members can be joined to it.
std::string MembersText(const Json& object) {
    // The braces are the first and last characters: {"a":1} gives "a":1, and an empty object gives
    // an empty text. Callers put a comma beside the result, so they must pass objects that have
    // members.
    const std::string text = CompactText(object);
    return text.substr(1, text.size() - 2);
}

// With the digits that it has as a float: 4.99, and not 4.989999771118164.
Json Fraction(float number) { return Text::ParseNumber<double>(fmt::format("{}", number)).value_or(0); }

// For a float the second overload is an exact match and wins over the generic one, which would
// widen it to a double with extra digits.
struct EventValueToJson {
    Json operator()(std::monostate) const { return nullptr; }
    Json operator()(float number) const { return Fraction(number); }
    Json operator()(const auto& value) const { return value; }
};

Json ParamsToJson(const EventParams& params) {
    Json json = Json::object();
    for (const auto& [key, value] : params) json[key] = std::visit(EventValueToJson(), value);
    return json;
}

Json DeviceToJson(const DeviceInfo& device) {
    Json json;
    json["city"] = device.City;
    json["connection_type"] = device.ConnectionType;
    json["country_iso_code"] = device.CountryIsoCode;
    json["device_ipv6"] = device.DeviceIpv6;
    json["device_locale"] = device.DeviceLocale;
    json["device_model"] = device.DeviceModel;
    json["device_type"] = device.DeviceType;
    if (device.GoogleAid) json["google_aid"] = *device.GoogleAid;
    json["ios_ifa"] = device.IOSIfa;
    json["ios_ifv"] = device.IOSIfv;
    json["mcc"] = device.Mcc;
    json["mnc"] = device.Mnc;
    json["operator_name"] = device.OperatorName;
    json["original_device_model"] = device.OriginalDeviceModel;
    json["os_name"] = device.OSName;
    json["os_version"] = device.OSVersion;
    json["windows_aid"] = device.WindowsAid;
    json["app_build_number"] = device.AppBuildNumber;
    json["app_package_name"] = device.AppPackageName;
    json["app_version_name"] = device.AppVersionName;
    json["tags"] = device.Tags;
    return json;
}

// Reading

EventValue EventValueOf(const Json& json) {
    if (json.is_null()) return {};
    if (json.is_boolean()) return json.get<bool>();
    // Whole numbers and fractions come back as the types they had, because a float of 0 is written
    // as 0.0 and not as 0.
    if (json.is_number_integer()) return json.get<std::int64_t>();
    if (json.is_number_float()) return json.get<float>();
    return json.get<std::string>();
}

// A missing member or one of the wrong type throws from the JSON library, and ParseEvents turns
// that into a FormatError; one bad event therefore rejects the whole list.
HVAnalyticsEvent SavedEventOf(const Json& json) {
    HVAnalyticsEvent event;
    json.at("id").get_to(event.ID);
    json.at("status").get_to(event.Status);
    json.at("type").get_to(event.Type);
    for (const auto& [key, value] : json.at("params").get_ref<const Json::object_t&>())
        event.Params.emplace_back(key, EventValueOf(value));
    const std::optional<DateTime> time = DateTime::Parse(json.at("date_time").get<std::string>());
    if (!time) throw FormatError("The event " + event.ID + " has no proper date");
    event.LocalTime = *time;
    json.at("name").get_to(event.Name);
    json.at("session_id").get_to(event.SessionId);
    json.at("device_lon").get_to(event.Position.Longitude);
    json.at("device_lat").get_to(event.Position.Latitude);
    return event;
}

} // namespace

// The body reads the members of the base, since the argument has been moved from by then. Later
// changes to those fields would not reach WireMembers.
QueuedEvent::QueuedEvent(HVAnalyticsEvent event) : HVAnalyticsEvent(std::move(event)) {
    Json json;
    json["params"] = ParamsToJson(Params);
    json["date_time"] = ToText(LocalTime);
    json["name"] = Name;
    json["session_id"] = SessionId;
    json["device_lon"] = Fraction(Position.Longitude);
    json["device_lat"] = Fraction(Position.Latitude);
    WireMembers = MembersText(json);
}

std::string CreateJsonRecord(const EventRecord& record) {
    Json json;
    json["user_id"] = record.UserId;
    json["app_id"] = record.AppId;
    json["record_id"] = record.RecordId;
    json["device"] = DeviceToJson(record.Device);
    if (record.AppsFlyer) json["apps_flyer"] = ParamsToJson(*record.AppsFlyer);

    std::string text = "{" + MembersText(json) + R"(,"events":[)";
    // The first event finds the text ending in an open bracket and gets no comma; the others
    // follow a closing brace, so two events give [{A},{B}].
    for (const QueuedEvent* event : record.Events)
        text.append(text.ends_with('[') ? "{" : ",{").append(event->WireMembers).append("}");
    text += "]}";
    return text;
}

std::string ConvertToJson(const std::vector<QueuedEvent>& events) {
    std::string text = "[";
    for (const QueuedEvent& event : events) {
        // The status can change while the event waits, so it is written afresh here beside the
        // stored text.
        const std::string own = MembersText({{"id", event.ID}, {"status", event.Status}, {"type", event.Type}});
        text.append(text.ends_with('[') ? "{" : ",{").append(own).append(",").append(event.WireMembers).append("}");
    }
    text += "]";
    return text;
}

std::vector<HVAnalyticsEvent> ParseEvents(std::string_view text) {
    const Json all = ParseJson(text);
    try {
        std::vector<HVAnalyticsEvent> events;
        for (const Json& json : all.get_ref<const Json::array_t&>()) events.push_back(SavedEventOf(json));
        return events;
    } catch (const Json::exception&) {
        throw FormatError("This is not a list of events", std::current_exception());
    }
}

std::optional<TextParameters> MemberTexts(std::string_view text) {
    try {
        const Json json = ParseJson(text);
        if (!json.is_object()) return std::nullopt;
        TextParameters members;
        // From {"a":null,"b":[1, 2]} come a with an empty text and b with the text [1,2].
        for (const auto& [name, value] : json.get_ref<const Json::object_t&>())
            members.emplace_back(name, value.is_structured() ? CompactText(value) : PlainText(value));
        return members;
    } catch (const FormatError&) {
        return std::nullopt;
    }
}

} // namespace Client
