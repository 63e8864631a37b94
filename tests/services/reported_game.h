#pragma once

#include "analytics/analytics_reporter.h"
#include "economy/ads/controller/ads_port.h"
#include "economy/fake_ads_port.h"
#include "game/missions/mission_change_controller.h"
#include "quests/quest_game.h"
#include "services/reports/money/in_app_manager.h"

// Keeps what is reported, a line each: "launch sessions_24h=1".
struct ReportRecorder : Client::IAnalyticsReporter {
    Vantor::Task<> InitializeAsync(Vantor::CancellationToken) override { return {}; }
    std::vector<Client::AnalyticsInfo> Info() const override { return {}; }
    void TrackRevenue(const Client::RevenueData& revenue) override { Lines.push_back("revenue " + ToText(revenue)); }
    void LogEvent(const std::string& trigger, const Client::AnalyticsParameters& parameters) override {
        std::string& line = Lines.emplace_back(trigger);
        for (const auto& [key, value] : ToParamsDictionary(parameters)) line += " " + key + "=" + value;
    }

    std::vector<std::string> Lines;
};

struct OutsideServices {
    ReportRecorder Recorder;
    Client::IInAppManager Store;
    FakeAdsPort Videos; // for those who put it in the interlude's place
};

// The real game with somebody who hears its reports, and with a store.
class ReportedGame : public OutsideServices, public QuestGame {
public:
    explicit ReportedGame(const Options& options = {}) : QuestGame(options) {
        AddBindings([this](Vantor::Container& project) {
            project.BindInstance(Recorder).As<Client::IAnalyticsReporter>();
            project.BindInstance(Store).AsSelf();
        });
    }

    // The lines since the last call that begin in one of these ways.
    std::vector<std::string> Take(const std::vector<std::string>& beginnings = {""}) {
        std::vector<std::string> lines = std::exchange(Recorder.Lines, {});
        std::erase_if(lines, [&](const std::string& line) {
            return std::ranges::none_of(beginnings, [&](const std::string& text) { return line.starts_with(text); });
        });
        return lines;
    }

    void SailTo(const char* mission) {
        RunUntil(Get<Client::MissionChangeController>().ChangeMissionAsync(Vantor::DbEntityId(mission)));
    }
};
