#pragma once

namespace Client {

// Marks a window that tells how long something still lasts that runs in the mission, such as a wait or a bonus. After
// time away it would go on from where that was. So while one is open, the time away counts at once:
//
//     class OrdersScreen : public UIWindow<OrdersView>, public ITimedWindow { … };
struct ITimedWindow {
    virtual ~ITimedWindow() = default;
};

} // namespace Client
