#pragma once

#include "framework/helpers/ui_extensions.h"
#include "harness/real_game.h"
#include "shop/bank/bank_screen.h"

// Waits until the shop is open and at rest, and gives the category of the first section whose heading is in sight.
inline std::string ShelfInSight(RealGame& game) {
    using namespace Client;
    const ScreenManager& screens = game.Get<ScreenManager>();
    game.RunUntil([&] { return screens.IsOnTop<BankScreen>() && !screens.IsAnyAnimInProgress(); });

    const auto top = [](const Engine::RectTransform& rect) { return UIExtensions::GetWorldRect(rect).Max.y; };
    const Engine::RectTransform& list = game.Find<Engine::ScrollView>("BankView")->Viewport();
    const float slack = UIExtensions::GetWorldRect(list).Size().y / 100;
    for (const auto& section : game.Find<BankView>("BankView")->Categories())
        if (section->Object().IsActive() && top(*section->ScrollAnchor()) < top(list) + slack)
            return section->Category().Id();
    return {};
}
