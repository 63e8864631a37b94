#include "harness/tour.h"
#include "hud/events/leaving/event_back_to_campaign_screen.h"
#include "hud/events/progress/event_process_screen.h"
#include "hud/events/regatta.h"

#include <gmock/gmock.h>

using namespace Client;

namespace {

// The rows of the list from top to bottom, each as the texts that are shown in it.
std::vector<std::string> RowsInSight() {
    auto rows = ByName::One("_scrollList").FindBelow<StageView>(Engine::Hidden::Skip);
    std::ranges::sort(rows, std::greater(), [](const auto& row) { return row->Tm().Position().y; });
    std::vector<std::string> lines;
    for (const auto& row : rows) {
        std::string& line = lines.emplace_back();
        for (const auto& label : row->Object().FindBelow<Engine::Label>(Engine::Hidden::Skip))
            line += label->Text() + "|";
    }
    return lines;
}

} // namespace

TEST_P(Tour, TimedEvent) {
    using testing::_;
    using testing::ElementsAre;
    using testing::MatchesRegex;
    Regatta regatta(Game);
    regatta.StartAndAwaitAnnouncement();
    Look("event-start", "EventStartView");
    Tap("_btReward");
    Look("event-prizes", "EventProcessView");
    EXPECT_FALSE(Game.IsShown("_btGetRewards"));
    EXPECT_FALSE(Game.IsShown("MoneyPanelView/../_hardCurrency"));
    for (const auto& button : ByName::All("_btClick", Engine::Hidden::Skip))
        if (button->Find<UIButton>()->Interactable()) Game.Tap(*button); // only the large chest
    Look("event-chest", "BankItemChestDescriptionView");
    Tap("BankItemChestDescriptionView/../Close");
    Tap("EventProcessView/../Close");
    regatta.Await("EventStartView");

    regatta.Enter();
    regatta.FinishQuests();
    regatta.SailOn();
    regatta.FinishQuests();
    Game.Run(8); // until it has been saved
    Tap("MainView/../Map/Button");
    Look("event-stages", "EventProcessView");
    EXPECT_THAT(RowsInSight(), ElementsAre(MatchesRegex(R"(1\|[^|]+\|[^|]+\|20\|)"),
                                   MatchesRegex(R"(2\|.*1/1.*\|x3\|)"), MatchesRegex(R"(3\|[^|]*\|x1\|)")));
    Tap("Tabs/Rating");
    Look("event-rating", "EventProcessView");
    EXPECT_THAT(
        RowsInSight(), ElementsAre(_, _, MatchesRegex(R"(3\|[^|]+\|[^|]+\|30\|)"), MatchesRegex(R"(4\|[^|]+\|25\|)")));
    Tap("EventProcessView/../Close");

    regatta.Await("MainView");
    Game.Get<ScreenManager>().ShowAsync<EventBackToCampaignScreen>().Forget();
    Look("event-back", "EventBackToCampaignView");
    Tap("EventBackToCampaignView/../Close");

    regatta.PassTo("2030-05-04 09:00:00");
    regatta.Await("EventFinishedView");
    Look("event-finished", "EventFinishedView");
    Tap("EventFinishedView/../_button");
    regatta.AwaitMission("1");
    Game.Get<ScreenManager>().ShowAsync<EventProcessScreen>({}).Forget();
    Look("event-rewards", "EventProcessView");
}
