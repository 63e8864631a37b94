#pragma once

#include "engine/canvas/graphics/label.h"
#include "framework/helpers/game_object_extensions.h"
#include "shop/widgets/base_widget.h"

namespace Client {

struct RewardBeforeAfterViewModel : WidgetViewModel {
    RewardBeforeAfterViewModel(std::string before, std::string after)
        : WidgetViewModel(WidgetType::RewardBeforeAfter),
          ValueBefore(std::move(before)),
          ValueAfter(std::move(after)) {}

    std::string ValueBefore, ValueAfter;
};

// What the player has now, and what that will become.
class RewardBeforeAfterWidget : public BaseWidget<RewardBeforeAfterViewModel> {
public:
    static void Describe(TypeRegistry& types);

    // Without the second text only the first is seen.
    void SetInfo(const RewardBeforeAfterViewModel& model) override {
        _txtBefore->SetText(model.ValueBefore);
        _txtAfter->SetText(model.ValueAfter);
        SetActive(_pHideAfter, !model.ValueAfter.empty());
    }

private:
    Engine::Ref<Engine::Label> _txtBefore, _txtAfter;
    std::vector<Engine::Ref<Engine::SceneObject>> _pHideAfter;
};

} // namespace Client
