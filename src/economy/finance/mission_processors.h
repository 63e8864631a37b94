#pragma once

#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_controller.h"

namespace Client {

// Lives in a mission's container. For just as long, the processors of prices, rewards and notices that this container
// has are at work: a feature only binds its own.
class MissionProcessors : public IInitializable, public IDisposable {
public:
    MissionProcessors(Container& scene, FinanceProcessor& finance, NoticeController& notices)
        : _scene(scene), _finance(finance), _notices(notices) {}

    void Initialize() override {
        _finance.ResolveProcessors(_scene);
        _notices.Resolve(_scene);
    }

    void Dispose() override {
        _notices.Unload();
        _finance.RemoveProcessors(_scene);
    }

private:
    Container& _scene;
    FinanceProcessor& _finance;
    NoticeController& _notices;
};

} // namespace Client
