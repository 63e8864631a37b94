#pragma once

#include "buildings/model/bonus_type.h"
#include "ecs/components/timer.h"
#include "ecs/scene_binding.h"
#include "ui/controls/ui_progress_bar.h"

#include <optional>

namespace Client {

enum class ProgressViewState { Empty, Full };

// The bar of a building, a trap or a skiff. A building's also shows what a cycle makes and earns, and which bonus runs.
class ProgressViewEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    void ShowProgressBar(bool isShown) { _progressBar->Object().SetActive(isShown); }
    void SetProgress(const CTimer* timer); // as far as that has run; without one the bar stays as it is
    void SetProgress(ProgressViewState state) { Fill(state == ProgressViewState::Full ? 1 : 0); }

    void SetIcon(std::string_view text);
    void SetIncome(std::string_view text);
    void SetBonusImage(std::optional<BonusType> type);

    void AddToEntity(Entity& visual) override;

private:
    void Fill(float share);

    Engine::Ref<UIProgressBar> _progressBar;
    // Any of these may be missing
    Engine::Ref<Engine::Label> _resText, _incomeText;
    Engine::Ref<Engine::SceneObject> _speedUp, _extraIncome;

    float _share = -1;
};

} // namespace Client
