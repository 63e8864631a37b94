#pragma once

#include "shop/bank_screen_mark.h"
#include "ui/screens/screen_manager.h"

namespace Client {

// Stands for the shop's screen, and covers nothing.
struct SampleShop : UIScreenOf<BankScreenArgs>, IBankScreen {
    using Args = BankScreenArgs;
    using UIScreenOf::Arguments;
    Task<> ShowAsync() override { return {}; }
    Task<> HideAsync() override { return {}; }
};

} // namespace Client
