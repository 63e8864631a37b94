#pragma once

namespace Client {

// Marks a window that shows how much is left of something in the mission, such as a wait or a bonus. After time away
// that may be over. So while such a window is open, the time away is priced at once:
//
//     class OrdersScreen : public UIWindow<OrdersView>, public ITimedWindow { … };
struct ITimedWindow {
    virtual ~ITimedWindow() = default;
};

} // namespace Client
