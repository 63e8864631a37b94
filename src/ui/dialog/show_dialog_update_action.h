/*
 * Defines an update action as two halves: a definition with the terms of a message, and the
 * executor that hides the loading screen and shows them.
 */
#pragma once

#include "data/updates/update_actions.h"

namespace Vantor {

class LoadingScreen;
class ScreenManager;

// Tells the players of older builds something, once.
struct ShowDialogUpdateActionDef : UpdateActionDefinitionAt<LifeTime::AfterSceneLoaded> {
    // Terms, not finished texts: they are translated when the dialog is shown.
    std::string TitleTerm, DescTerm, ButtonTerm;

    bool OnlyTells() const override { return true; }
};

class ShowDialogUpdateAction : public UpdateActionOf<ShowDialogUpdateActionDef> {
public:
    ShowDialogUpdateAction(LoadingScreen& loadingScreen, ScreenManager& screens)
        : _loadingScreen(loadingScreen), _screens(screens) {}
    Task<> ExecuteAsync(const ShowDialogUpdateActionDef& action, CancellationToken token) override;

private:
    // Held by reference, so both screens must outlive the action.
    LoadingScreen& _loadingScreen;
    ScreenManager& _screens;
};

} // namespace Vantor
