#include "tutorial/dialog/tutorial_dialog_screen.h"

#include "base/log.h"
#include "base/text/text.h"
#include "base/time/clock.h"
#include "data/definitions/db_context.h"
#include "engine/input/first_sight.h"
#include "engine/scene/template.h"
#include "framework/text/localization_helper.h"
#include "ui/locker/screen_locker.h"

#include <limits>

namespace Client {

static const ScreenLockTag DialogUnlockTag("TutorialDialogScreen");

Task<> TutorialDialogScreen::ShowAsync() {
    _dialog = _configs.Get<DialogDefinition>(Arguments().DialogId);
    co_await UIWindow::ShowAsync();
    PlayDialogAsync(WhileShown()).Forget();
}

void TutorialDialogScreen::OnShow() {
    for (const DialogEntryDefinition& entry : _dialog->Items)
        if (entry.Character && !_figures.contains(entry.Character))
            _figures[entry.Character] = MakeFigure(*entry.Character);
    View().SetCardShown(false);
    Listen(View().NextClick(), [this] { ButtonClick(); });
    Listen(View().SkipClick(), [this] { GoBack(); });
}

void TutorialDialogScreen::OnHide() {
    _locker.RemoveUnlocker(DialogUnlockTag);
    _figures.clear();
}

Engine::Ref<DialogCharacterView> TutorialDialogScreen::MakeFigure(const DialogCharacterDefinition& character) const {
    try {
        const auto source = Engine::Assets::Get<Engine::Template>(character.ViewName);
        if (const auto figure = Engine::Copy(source, &View().CharacterPoolRoot())->Find<DialogCharacterView>())
            return figure;
        Log::Error("'{0}' has no DialogCharacterView", character.ViewName);
    } catch (...) {
        Log::Exception("Loading a character of a dialog");
    }
    return {};
}

// Playing

Task<> TutorialDialogScreen::PlayDialogAsync(CancellationToken token) {
    if (token.IsCancelled()) co_return;
    _locker.AddUnlocker(DialogUnlockTag);
    Engine::FirstSight::Begin(View().Object()); // it has only now come up whole
    try {
        for (std::size_t phrase = 0; phrase < _dialog->Items.size(); ++phrase) co_await PlayPhraseAsync(phrase, token);
        co_await WhenAll({View().Slot(DialogCharacterSide::Left).HideAsync(token),
            View().Slot(DialogCharacterSide::Right).HideAsync(token)});
    } catch (...) {
        Log::Exception("Playing a dialog");
    }
    if (!token.IsCancelled()) GoBack();
}

Task<> TutorialDialogScreen::PlayPhraseAsync(std::size_t phrase, CancellationToken token) {
    View().Phrase().SetText("");
    View().SetCardShown(true); // with the figures, who end behind it
    co_await WhenAll({ArrangeAsync(DialogCharacterSide::Left, phrase, token),
        ArrangeAsync(DialogCharacterSide::Right, phrase, token)});
    token.ThrowIfCancelled();

    const double tapsCountFrom = Clock::Real() + MinDelayForAllowTap;
    co_await ShowAnimatedTextAsync(_dialog->Items[phrase].TextTerm, token);
    co_await WaitUntil([=] { return Clock::Real() >= tapsCountFrom; }, token);

    View().SetNextPostEnabled(true);
    _nextTap.Reset();
    co_await _nextTap.WaitAsync(token);
    View().SetNextPostEnabled(false);
}

Task<> TutorialDialogScreen::ArrangeAsync(DialogCharacterSide side, std::size_t phrase, CancellationToken token) {
    const DialogEntryDefinition* entry = _dialog->WhoStands(side, phrase);
    if (!entry || !entry->Character) return View().Slot(side).HideAsync(token);
    return View().Slot(side).ShowAsync(_figures[entry->Character], entry->Character->NameTerm, entry->Animation,
        entry == &_dialog->Items[phrase], token);
}

Task<> TutorialDialogScreen::ShowAnimatedTextAsync(std::string term, CancellationToken token) {
    const Engine::Ref<Engine::Label> label = View().Phrase();
    label->SetMaxVisible(0);
    label->SetText(LocalizationHelper::GetTranslation(term));
    const auto letters = static_cast<float>(Text::Length(label->Text()));
    _textAnimation = Engine::Tweens::Value(0, letters, letters / LettersPerSecond, [label](float count) {
        if (label) label->SetMaxVisible(static_cast<int>(count));
    });
    co_await _textAnimation.Ease(Engine::Ease::Linear).RealTime().Wait(token);
    token.ThrowIfCancelled();
    label->SetMaxVisible(std::numeric_limits<int>::max());
}

void TutorialDialogScreen::ButtonClick() {
    if (_textAnimation.IsRunning())
        _textAnimation.Kill();
    else
        _nextTap.FireEvent(); // it is reset before each wait, so one that comes too early does nothing
}

} // namespace Client
