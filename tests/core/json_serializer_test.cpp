#include "base/error.h"
#include "core/json/json_serializer.h"
#include "core/values/text_id.h"
#include "harness/checks/log_lines.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <limits>

using namespace Vantor;

namespace {

struct SlotId : TextId<SlotId> {
    static constexpr std::string_view TypeName = "Client.SlotId";
    using TextId::TextId;
};

struct Reward {
    virtual ~Reward() = default;
    int Amount = 0;
};
struct ChestReward : Reward {
    std::string ChestId;
};
struct PackReward : Reward {
    std::vector<std::shared_ptr<Reward>> Rewards;
};
struct CardReward : Reward {}; // has no type id
struct UnknownReward : Reward, UnknownRecord {};

struct Place {
    int Row = 0;
    float Offset = 0;
};

// Its constructor leaves other things than zeros.
struct Order {
    int Count = 3;
    double Speed = 1.5;
    bool IsOpen = true;
    std::string Title = "Order";
    SlotId Slot{"Press"};
    Place Start{.Row = 2};
    std::vector<int> Steps{1, 2};
    std::map<std::string, int> Parts{{"a", 1}};
    std::optional<int> Limit = 5;
    std::optional<Place> Target;
    std::unique_ptr<Place> Corner = std::make_unique<Place>();
    std::shared_ptr<Reward> Reward;
    const Place* Nearest = nullptr;
};

class JsonRecords : public testing::Test {
protected:
    JsonRecords() {
        _types.Describe<Reward>("Shop.Reward").Member("Amount", &Reward::Amount);
        _types.Describe<ChestReward>("Shop.ChestReward", "e5937fac-30e9-4ae2-ac3d-03c99980cb90")
            .Base<Reward>()
            .Member("ChestId", &ChestReward::ChestId);
        _types.Describe<PackReward>("Shop.PackReward", "0e7f6b5c-53a1-4d0e-9e0b-6f1f3f0a7c11")
            .Base<Reward>()
            .Member("Rewards", &PackReward::Rewards);
        _types.Describe<CardReward>("Shop.CardReward").Base<Reward>();
        _types.Describe<Place>("Shop.Place").Member("Row", &Place::Row).Member("Offset", &Place::Offset);
        _types.Describe<Order>("Shop.Order")
            .Member("Count", &Order::Count)
            .Member("Speed", &Order::Speed)
            .Member("IsOpen", &Order::IsOpen)
            .Member("Title", &Order::Title)
            .Member("Slot", &Order::Slot)
            .Member("Start", &Order::Start)
            .Member("Steps", &Order::Steps)
            .Member("Parts", &Order::Parts)
            .Member("Limit", &Order::Limit)
            .Member("Target", &Order::Target)
            .Member("Corner", &Order::Corner)
            .Member("Reward", &Order::Reward)
            .Computed("Nearest", &Order::Nearest);
    }

    template <class T = Order> T Read(std::string_view text) {
        T value{};
        _json.Read(text, value);
        return value;
    }
    std::string ErrorOf(std::string_view text) {
        try {
            Read(text);
            return "none";
        } catch (const FormatError& error) {
            return error.what();
        }
    }

    TypeRegistry _types;
    JsonSerializer _json{_types};
};

const std::string ChestId = "#rH+T5ekw4kqsPQPJmYDLkA==";

} // namespace

TEST_F(JsonRecords, NamesAreReadInAnyLetterCase) {
    const Order order = Read(R"({"ISOPEN": false, "Count": 7, "start": {"Row": 4}})");
    EXPECT_FALSE(order.IsOpen);
    EXPECT_EQ(order.Count, 7);
    EXPECT_EQ(order.Start.Row, 4);

    enum class Tide { Low, High };
    EXPECT_EQ(Read<Tide>(R"("high")"), Tide::High);
}

TEST_F(JsonRecords, OnlyWhatDiffersFromANewRecordIsWritten) {
    EXPECT_EQ(_json.Write(Order()), R"({"steps":[1,2],"parts":{"a":1},"limit":5,"corner":{}})");

    Order order;
    order.Count = 0;
    order.Speed = 0;
    order.IsOpen = false;
    order.Title = "";
    order.Slot = {};
    order.Start = {.Row = 0, .Offset = 0.5f};
    order.Steps = {};
    order.Parts = {};
    order.Limit = {};
    order.Target = Place();
    order.Corner = nullptr;
    const std::string text = _json.Write(order);
    EXPECT_EQ(text, R"({"count":0,"speed":0,"isOpen":false,"title":"","slot":null,"start":{"row":0,"offset":0.5},)"
                    R"("steps":[],"parts":{},"limit":null,"target":{},"corner":null})");
    EXPECT_EQ(_json.Write(Read(text)), text);
}

TEST_F(JsonRecords, ReadingLeavesAloneWhatTheDocumentLacks) {
    const Order order =
        Read(R"({"unknown": [1], "nearest": {}, "start": {"offset": 1}, "count": null, "steps": null})");
    EXPECT_EQ(order.Count, 3);
    EXPECT_EQ(order.Start.Row, 2);
    EXPECT_EQ(order.Start.Offset, 1);
    EXPECT_EQ(order.Steps.size(), 2u);
}

TEST_F(JsonRecords, ObjectsOfDerivedClassesNameTheirType) {
    Order order;
    auto pack = std::make_shared<PackReward>();
    pack->Rewards = {std::make_shared<ChestReward>(), std::make_shared<Reward>(), std::make_shared<CardReward>()};
    pack->Rewards[0]->Amount = 7;
    order.Reward = pack;
    const std::string text = _json.Write(order);
    EXPECT_TRUE(text.ends_with(R"("reward":{"$type":"#XGt/DqFTDk2eC28fPwp8EQ==","rewards":[{"$type":")" + ChestId +
                               R"(","amount":7},{},{"$type":"Shop.CardReward, Driftmill"}]}})"))
        << text;
    EXPECT_EQ(_json.Write(Read(text)), text);
}

TEST_F(JsonRecords, OnlyFittingDescribedTypesAreMade) {
    const std::pair<std::string, std::string> cases[] = {
        {R"({"reward": {"$type": "#rH+T5ekw4kqsPQPJmYDLkA=a"}})",
            "reward: Type is not found with id='#rH+T5ekw4kqsPQPJmYDLkA=a'"},
        {R"({"reward": {"$type": "System.Process, System"}})", "reward: Cannot find type 'System.Process, System'"},
        {R"({"reward": {"$type": "Shop.Order"}})", "reward: 'Shop.Order' cannot be a Shop.Reward"},
        {R"({"start": {"$type": "Shop.Order"}})", "start: 'Shop.Order' cannot be a Shop.Place"},
    };
    for (const auto& [text, message] : cases) EXPECT_EQ(ErrorOf(text), message);
}

TEST_F(JsonRecords, FaultsAreReportedWithTheirPlace) {
    const std::pair<std::string, std::string> cases[] = {
        {"null", "Expected StartObject but found Null"},
        {R"({"count": "5"})", "count: Expected Integer but found String"},
        {R"({"count": 2147483648})", "count: 2147483648 is out of range"},
        {R"({"count": 18446744073709551615})", "count: 18446744073709551615 is out of range"},
        {R"({"count": 99999999999999999999})", "count: Expected Integer but found Float"},
        {R"({"start": {"offset": 1e300}})", "start.offset: 1e+300 is out of range"},
        {R"({"slot": 1})", "slot: Expected String but found Integer while reading Client.SlotId"},
        {R"({"parts": {"b": true}})", "parts.b: Expected Integer but found Boolean"},
        {R"({"reward": {"$type": "Shop.PackReward", "rewards": [{}, {"amount": []}]}})",
            "reward.rewards[1].amount: Expected Integer but found StartArray"},
    };
    for (const auto& [text, message] : cases) EXPECT_EQ(ErrorOf(text), message);
}

TEST_F(JsonRecords, ObjectsOfUnknownTypesAreKept) {
    _types.Describe<UnknownReward>("Shop.UnknownReward").Base<Reward>().Base<UnknownRecord>();
    const std::string text = R"({"steps":[],"parts":{},"corner":{},"reward":)"
                             R"({"$type":"#unknown","b":[1,{"c":null}],"a":18446744073709551615}})";
    const Order order = Read(text);
    EXPECT_TRUE(dynamic_cast<UnknownReward*>(order.Reward.get()));
    EXPECT_TRUE(_json.Write(order).ends_with(text.substr(text.find("\"reward\""))));
}

TEST_F(JsonRecords, HooksChangeOldDocumentsAndAddMembers) {
    struct Save {
        int Coins = 0;
        Place Camera;
    };
    const JsonHooks hooks{
        .BeforeReading =
            [](Json& document) {
                if (!document.contains("version")) document["coins"] = document.value("money", 0) * 10;
            },
        .AfterMembers =
            [](JsonWriter& writer) {
                writer.Key("version");
                writer.Integer(1);
            },
    };
    _types.Describe<Save>("Shop.Save").Mark(hooks).Member("Coins", &Save::Coins).Member("Camera", &Save::Camera);
    const Save save = Read<Save>(R"({"money": 4})");
    EXPECT_EQ(_json.Write(save), R"({"coins":40,"version":1})");
    EXPECT_EQ(Read<Save>(R"({"coins": 40, "version": 1})").Coins, 40);
}

TEST_F(JsonRecords, ObjectsThatCannotBeBroughtUpToDateAreKeptAsTheyCame) {
    struct OldReward : Reward {
        int Next = 0;
    };
    const JsonHooks hooks{.BeforeReading = [](Json& document) {
        document["amount"] = document.at("coins").get<int>() * 10;
        document.erase("coins");
    }};
    _types.Describe<UnknownReward>("Shop.UnknownReward").Base<Reward>().Base<UnknownRecord>();
    _types.Describe<OldReward>("Shop.OldReward", "#old")
        .MarkType(hooks)
        .Base<Reward>()
        .Member("Next", &OldReward::Next);

    EXPECT_EQ(Read(R"({"reward":{"$type":"#old","coins":4}})").Reward->Amount, 40);
    for (const std::string faulty :
        {R"({"$type":"#old","coins":4,"next":"none"})", R"({"$type":"#old","coins":"4"})", R"({"$type":"#old"})"}) {
        const LogLines errors;
        EXPECT_TRUE(_json.Write(Read(R"({"reward":)" + faulty + "}")).ends_with(faulty + "}")) << faulty;
        EXPECT_EQ(errors.Lines.size(), 1u);
    }
}

TEST_F(JsonRecords, AnObjectThatContainsItselfIsRefused) {
    Order order;
    auto pack = std::make_shared<PackReward>();
    pack->Rewards = {pack};
    order.Reward = pack;
    EXPECT_THROW(_json.Write(order), InvalidOperationError);
    pack->Rewards.clear();
}

// Whatever is wrong with a file, it is read or refused.
TEST_F(JsonRecords, DamagedDocumentsAreRefusedCleanly) {
    const std::string whole =
        R"({"count":12,"speed":1.5e3,"slot":"Préss","limit":null,"parts":{"a":1},"steps":[1],"reward":)"
        R"({"$type":")" +
        ChestId + R"(","chestId":"\u00e9\n"}})";
    ASSERT_EQ(dynamic_cast<ChestReward&>(*Read(whole).Reward).ChestId, "\u00e9\n"); // all of it is read
    const auto read = [&](const std::string& text) {
        try {
            Read(text);
        } catch (const Error&) {
        }
    };
    for (std::size_t i = 0; i < whole.size(); ++i) {
        EXPECT_NE(ErrorOf(whole.substr(0, i)), "none") << i;
        for (const char other : {'\0', '"', '[', '}', '9', '-', '\\', '\xFF'}) {
            std::string damaged = whole;
            damaged[i] = other;
            read(damaged);
        }
    }
}
