/*
 * Lets tests start the real game with its tutorial on, replace the chapter by one given as JSON,
 * and ask how far the player has come. The answers are read afresh from the mission's components
 * and the game's tags at each call, so nothing here can go stale between frames.
 */
#pragma once

#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "ecs/contexts/game_context.h"
#include "framework/state/game_tags_model.h"
#include "game/saving/mission_components.h"
#include "game/saving/tutorial_components.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "harness/real_game.h"
#include "ui/locker/screen_locker.h"

#include <gmock/gmock.h>

// The real game with its tutorial, or with a chapter of the test's own.
class TutorialGame : public RealGame {
public:
    // The comma expression switches the tutorial on before the base class receives the options;
    // the caller's other choices stay as they were.
    explicit TutorialGame(Options options = {}) : RealGame((options.Tutorial = true, options)) {
        AllowWelcome();
        AllowOffers();
    }

    // Both arguments are pasted into the JSON as they are: nodes as the comma-separated elements
    // of an array, links as the members of an object. Without links the object is empty.
    void SetChapter(const std::string& nodes, const std::string& links = "") {
        AddContent("configs/TutorialStepsConfig.json", R"({ "campaign": ["Sample"] })"); // whatever the letter case
        AddContent("tutorial/Sample.json", R"({ "nodes": [)" + nodes + R"(], "links": {)" + links + "} }");
    }

    std::vector<int> Passed() { return Mission().GetValue<Client::CPassedTutorialSteps>(); }
    bool HasPassed(int step) { return std::ranges::count(Passed(), step) > 0; }
    bool IsInStep() { return Mission().Has<Client::CActiveTutorialStep>(); }
    bool IsCompleted() { return Get<Vantor::GameTagsModel>().Has(Client::GameTags::TutorialCompleted); }

    // The cast to a reference throws if the next mission has another kind of price. A fraction of
    // the cost is cut off.
    int WindForTheSail() {
        const auto price = Get<Client::CoreModel>().CurrentMissionDef()->NextMissionPrice;
        return static_cast<int>(dynamic_cast<const Client::IResourcePrice&>(*price).Cost().ToDouble());
    }

    // The screen is the player's, and the game saves by itself.
    void ExpectFreePlay() {
        using namespace Client;
        Run(0.5);
        // Waits up to 2 seconds for the lock to go, after half a second in which one may still
        // appear.
        RunUntil([this] { return !Get<ScreenLocker>().IsLocked(); }, 2); // an offer or a gift may just be coming up
        EXPECT_TRUE(IsCompleted());
        EXPECT_TRUE(Mission().Has<CSerializationByTimer>());
        EXPECT_EQ(Clock::TimeScale(), 1);
    }

    std::vector<std::string> HiddenParts() {
        using namespace Client;
        std::vector<std::string> hidden;
        // A part counts as hidden while its visibility tag is missing, and is reported by its enum
        // name, which tests compare with strings such as "Shop".
        for (const UIVisibilityType part : Enums::Values<UIVisibilityType>())
            if (!Get<GameTagsModel>().Has(GameTags::Visibility::ToTag(part))) hidden.emplace_back(Enums::Name(part));
        return hidden;
    }
};
