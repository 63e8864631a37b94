#pragma once

#include "base/namespace.h"

#include <string>

// How an item of the shop is advertised.
namespace Client {

// Its button in the side panel.
struct IOfferDefinition {
    virtual ~IOfferDefinition() = default;

    std::string Image;  // sprite
    std::string Prefab; // template of the button
    int Order = 0;      // of the buttons

protected:
    IOfferDefinition() = default; // there are only buttons of certain kinds
};
struct GenericOfferDefinition : IOfferDefinition {};
struct OfferWithLabelDefinition : IOfferDefinition {};

// The window that describes it. The class says which screen that is, see IBankScreenWindow.
struct IOfferWindowDefinition {
    virtual ~IOfferWindowDefinition() = default;

protected:
    IOfferWindowDefinition() = default; // there are only windows of certain kinds
};

struct GenericOfferWindowDefinition : IOfferWindowDefinition {
    std::string Image; // sprite
    std::string DescTerm, InfoTerm;
};

struct OfferBonusWindowDefinition : IOfferWindowDefinition {
    std::string Image; // sprite
    std::string DescTerm, InfoTerm;
    std::string ChestView;
    bool ShowChest = false;
};

enum class OfferBg { Purple = 0 };

struct OfferPackWindowDefinition : IOfferWindowDefinition {
    OfferBg BgColor = OfferBg::Purple;
    std::string DiscountTerm;
    float FakeMult = 0;
};

struct BankChestWindowDefinition : IOfferWindowDefinition {}; // tells what its chest holds

// A former price beside the real one, with a badge for the difference.
struct FakeDiscountDefinition {
    std::string DiscountTerm;
    float FakeMult = 0; // the former price is so many times the real one
};

} // namespace Client
