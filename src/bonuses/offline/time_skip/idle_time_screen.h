#pragma once

#include "bonuses/offline/time_skip/idle_time_notice.h"
#include "bonuses/offline/time_skip/idle_time_view.h"
#include "economy/notices/screen_notice_processor.h"
#include "ui/screens/ui_window.h"

namespace Vantor {
class ScreenLocker;
}

namespace Client {

class GameResourceService;

// Shows a span of time turning into coins, which the player owns already. Only its button closes it, and no lock holds
// while it is open.
class IdleTimeScreen : public UIWindow<IdleTimeView, IdleTimeNotice> {
public:
    IdleTimeScreen(const GameResourceService& resources, ScreenLocker& locker)
        : _resources(resources), _locker(locker) {}

    ScreenStyle Style() const override {
        return Enums::With(ScreenStyle::Default, ScreenStyle::HandleAndroidBackButton, false);
    }

private:
    Task<> ShowAsync() override;
    void OnShow() override;
    void OnHide() override;

    bool BeginsClosed() const { return Arguments().RewardScreenType == RewardScreenType::IdleTimeScreen; }
    std::string AmountText() const;
    Task<> PlayAppearAnimationAsync(CancellationToken token);
    Task<> PlayOpenAnimationAsync(CancellationToken token);
    Task<> ScaleAsync(float size, CancellationToken token);

    const GameResourceService& _resources;
    ScreenLocker& _locker;
};

using IdleTimeNoticeProcessor = ScreenNoticeProcessor<IdleTimeNotice, IdleTimeScreen>;

} // namespace Client
