/*
 * Plays tutorial dialogs in a running game and checks who stands where, what a tap does and how a
 * dialog ends. Open shows a dialog under a foreign screen lock and keeps its task, Next waits
 * until a phrase is fully written and taps on, and the tests end by waiting for that task. One
 * test needs no game and asks a dialog definition directly who is on stage.
 */
#include "harness/shortcuts/edited_table.h"
#include "tutorial/dialog/tutorial_dialog_screen.h"
#include "tutorial_game.h"

using namespace Client;
using namespace testing;

namespace {

class Dialog : public Test {
protected:
    explicit Dialog(const RealGame::Options& options = {}) : _game(options) {
        // The row has to be in the table before Open starts the game. The second entry names no
        // side, and the tests expect its speaker on the left.
        AddRow(_game, "DialogDefinition", {{"id", "tea"}, {"items", nlohmann::json::parse(R"([
            { "characterId": "Odo", "animation": "Happy", "side": "Right", "textTerm": "Dialog/welcome/3" },
            { "characterId": "Tamsin", "animation": "Neutral", "textTerm": "Dialog/welcome/2" }])")}});
    }

    void Open(const char* id) {
        _game.Start();
        _game.Get<ScreenLocker>().LockScreen(ScreenLockTag("Lesson"));
        _closed = _game.Get<ScreenManager>().ShowAndWaitAsync<TutorialDialogScreen>({.DialogId = DbEntityId(id)});
        // The view is there before its first phrase, so both are awaited.
        _game.RunUntil([&] { return _game.IsShown("TutorialDialogView") && !Phrase().empty(); });
    }
    std::string Phrase() { return _game.Text("TutorialDialogView/../_text"); }
    bool WaitsForTap() { return _game.IsShown("_pNextPostEnabled"); }
    // A tap on a phrase that is still being written would only complete it, so the wait comes
    // first.
    void Next() {
        _game.RunUntil([&] { return WaitsForTap(); });
        _game.Tap("TutorialDialogView/_btNext");
    }

    RealGame _game;
    Task<> _closed;
};

class DialogUnderAFinger : public Dialog, public WithParamInterface<int> {
protected:
    DialogUnderAFinger() : Dialog({.FramesPerSecond = GetParam()}) {}
};

} // namespace

TEST(DialogSides, AListenerIsTheNearestSpeakerOfThatSideButNobodyBeyondASinglePhrase) {
    using enum DialogCharacterSide;
    DialogDefinition dialog;
    // Speakers by index: 0 left, 1 and 2 right, 3 to 5 left, 6 right, with 4 speaking alone.
    // Phrase 0 looks ahead to 1, and phrase 3 back to 2. Phrase 4 shows nobody on the right, and
    // phrase 5 gets 6, since the way back to 2 is barred by 4.
    for (const DialogCharacterSide side : {Left, Right, Right, Left, Left, Left, Right})
        dialog.Items.emplace_back().Side = side;
    dialog.Items[4].ShowSingle = true;
    std::vector<int> onTheRight;
    for (std::size_t phrase = 0; phrase < dialog.Items.size(); ++phrase) {
        // The result points into Items, so the distance from its start is the index. Null becomes
        // -1.
        const DialogEntryDefinition* entry = dialog.WhoStands(Right, phrase);
        onTheRight.push_back(entry ? static_cast<int>(entry - dialog.Items.data()) : -1);
    }
    EXPECT_THAT(onTheRight, ElementsAre(1, 1, 2, 2, -1, 6, 6));
}

TEST_F(Dialog, ATapCompletesThePhraseAndTheNextGoesOnWhateverIsLocked) {
    Open("tea");
    const std::string first = Phrase();
    EXPECT_TRUE(_game.IsShown("Odo/Happy"));
    EXPECT_TRUE(_game.IsShown("Tamsin/_defaultView"));
    EXPECT_EQ(_game.Text("Talk/_card/Right"), "Odo Marl");
    EXPECT_FALSE(_game.IsShown("Talk/_card/Left"));

    Next();
    _game.Run(0.3);
    const std::string second = Phrase();
    EXPECT_NE(second, first);
    EXPECT_TRUE(_game.IsShown("Talk/_card/Left"));
    EXPECT_FALSE(WaitsForTap()) << "it is still being written";

    // The tap completes the phrase, and the key right after it must not lead on to the next one.
    _game.Tap("TutorialDialogView/_btNext");
    _game.Back();
    _game.Run(0.04);
    EXPECT_TRUE(WaitsForTap());
    EXPECT_EQ(Phrase(), second);

    Next();
    _game.RunUntil(_closed, 2);
    // The lock that Open has set belongs to somebody else, and outlasts the dialog.
    EXPECT_TRUE(_game.Get<ScreenLocker>().IsLocked());
}

TEST_P(DialogUnderAFinger, LeavesTheTapsThatWereMeantForTheIslandAlone) {
    _game.Start();
    const auto& screens = _game.Get<ScreenManager>();
    _closed = _game.Get<ScreenManager>().ShowAndWaitAsync<TutorialDialogScreen>({.DialogId = DbEntityId("welcome")});
    const glm::vec2 middle = glm::vec2(Engine::App::ScreenSize) / 2.f;
    // Taps again every 0.1 seconds until a phrase is seen, so the last tap falls about when the
    // dialog comes up. At 10 frames per second that pause is a single frame.
    const auto tapOn = [&] {
        _game.Tap(middle);
        _game.Run(0.1);
        return _game.IsShown("TutorialDialogView") && !Phrase().empty();
    };
    _game.RunUntil(tapOn, 5);
    const std::string first = Phrase();
    // Hitting the skip button this early must neither close the dialog nor change the phrase.
    _game.Tap(TouchTarget("_btSkip").Point()); // it stands where the quests do
    _game.RunUntil([&] { return WaitsForTap(); }, 2);
    EXPECT_TRUE(screens.IsOnTop<TutorialDialogScreen>());
    EXPECT_EQ(Phrase(), first);

    _game.Tap(middle);
    _game.Run(0.6);
    EXPECT_NE(Phrase(), first) << "that one was meant";
}
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, DialogUnderAFinger, Values(10, 17, 23, 60, 144));

TEST_F(Dialog, CanBeSkippedAndPlayedAgain) {
    Open("welcome");
    _game.Run(0.5);
    _game.Tap("_btSkip");
    _game.RunUntil(_closed, 0.5);
    _game.Get<ScreenManager>().ShowAsync<TutorialDialogScreen>({.DialogId = DbEntityId("welcome")}).Forget();
    _game.RunUntil([&] { return WaitsForTap(); }, 3);
    EXPECT_TRUE(_game.IsShown("Tamsin/Happy"));
    EXPECT_TRUE(_game.IsShown("Odo")) << "he listens until it is his turn";
}

TEST_F(Dialog, LeavesOutACharacterThatCannotBeLoaded) {
    // A lone brace is no valid JSON, so this character's template cannot be read. His phrase still
    // takes a tap of its own, hence two calls of Next.
    _game.AddContent("templates/characters/Character - Odo.json", "{");
    Open("tea");
    Next();
    Next();
    _game.RunUntil(_closed, 2);
    EXPECT_THAT(_game.TakeErrors(), Not(IsEmpty()));
}
