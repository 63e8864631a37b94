#pragma once

#include "screens/map/chart/sail_widget.h"
#include "ui/buttons/ui_button.h"
#include "ui/controls/ui_progress_bar.h"

namespace Client {

struct MainMissionProgressModel {
    float Progress; // from 0 to 1
    std::string TextProgress;
};

// The bar that tells how much of the wind for the next island the player has raised.
class MainMissionProgressWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    UIButton& MapButton() const { return *_mapButton; }

    void SetProgress(const MainMissionProgressModel& model) {
        _text->SetText(model.TextProgress);
        _progressBar->SetValue(model.Progress, AnimDirection::Forward);
        _sail->SetWind(model.Progress);
    }

private:
    Engine::Ref<UIProgressBar> _progressBar;
    Engine::Ref<Engine::Label> _text;
    Engine::Ref<SailWidget> _sail; // on the button
    Engine::Ref<UIButton> _mapButton;
};

} // namespace Client
