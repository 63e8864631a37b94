#pragma once

#include "economy/finance/rewards/reward.h"
#include "ecs/entities/entity_ref.h"
#include "framework/state/location_components.h"

#include <typeinfo>

namespace Client {

struct BankItemDefinition;

// A screen that presents one item of the shop. It is shown with an IScreenArgsWithBankItem.
//
//     BindScreen<OfferBonusWindowScreen>(mission).As<IBankScreenWindow>();
class IBankScreenWindow {
public:
    virtual ~IBankScreenWindow() = default;

    // It serves the items whose Window is of exactly this class.
    virtual const std::type_info& ScreenType() const = 0;
};

enum class WindowResultType { None = 0, Buy = 1, NotEnough = 2 };   // what has come of it
enum class WindowResult { None = 0, Buy = 1, Close = 2, Back = 3 }; // how the player has left

struct IScreenArgsWithBankItem {
    const BankItemDefinition* Definition = nullptr;
    std::string RootWindow = {}; // who has opened the window, for the reports
    LocationItemsType LocationView = LocationItemsType::Current;
    bool IsAdaptive = false;    // its pictures and texts have variants for locations
    bool ShowedByClick = false; // else the game has opened it
    bool LastChance = false;
    QEcs::EntityWeakRef Manager = {}; // the one whom the offer is about

    // The window's answer
    WindowResultType Result = WindowResultType::None;
    Client::WindowResult WindowResult = WindowResult::None;
};

struct ScreenArgsWithBankItem : IScreenArgsWithBankItem {
    RewardPtr Reward = {}; // to be described in the place of the item's own
};

// For an offer that the game shows by itself.
struct ScreenArgsWithLastChance : IScreenArgsWithBankItem {
    ScreenArgsWithLastChance(const BankItemDefinition* item, std::string rootWindow, bool isAdaptive)
        : IScreenArgsWithBankItem{.Definition = item, .RootWindow = std::move(rootWindow), .IsAdaptive = isAdaptive} {}
};

} // namespace Client
