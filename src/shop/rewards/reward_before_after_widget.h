#pragma once

#include "engine/canvas/graphics/label.h"
#include "engine/scene/scene_object.h"

namespace Client {

// What the player has now, and what that will become.
class RewardBeforeAfterWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Without the second text only the first is seen.
    void SetInfo(std::string_view before, std::string_view after) {
        _txtBefore->SetText(before);
        _txtAfter->SetText(after);
        for (const auto& part : _pHideAfter) part->SetActive(!after.empty());
    }

private:
    Engine::Ref<Engine::Label> _txtBefore, _txtAfter;
    std::vector<Engine::Ref<Engine::SceneObject>> _pHideAfter;
};

} // namespace Client
