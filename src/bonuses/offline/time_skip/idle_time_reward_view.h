#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/motion/tween.h"
#include "shop/rewards/reward_view_item.h"

namespace Client {

// A span of time in large: closed it is a clock whose hands race, opened a heap of coins.
class IdleTimeRewardView : public RewardViewItem {
public:
    static void Describe(TypeRegistry& types);

    // How the clock looks for the rewards of one view id.
    struct AnimInfo {
        std::string Icon;
        Color GradKeyLeft, GradKeyRight; // of the first and the last of its sparks
    };

    // Chooses the look. Letter case does not matter, and an unknown id gets the first look.
    void SetAnimationState(std::string_view viewId);
    void StartClock(float hours); // that it runs ahead

    void SetOpened(bool isOpened) override;

private:
    void Check() const;

    std::vector<AnimInfo> _animInfos;
    Engine::Ref<Engine::SceneObject> _pOpened, _pClosed;
    Engine::Ref<Engine::Transform> _hourHand, _minuteHand;
    std::vector<Engine::Ref<Engine::Image>> _sparks;

    Engine::Tween _running;
};

} // namespace Client
