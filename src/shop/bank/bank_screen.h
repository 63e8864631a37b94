#pragma once

#include "game/missions/tutorial_object.h"
#include "shop/bank/bank_view.h"
#include "shop/bank/items/bank_item_instance.h"
#include "ui/screens/analytics_screen_name.h"
#include "ui/screens/ui_window.h"

#include <list>

namespace Vantor {
class TooltipManager;
}

namespace Client {

class BankItemClickableWidget;
class BankItemViewFactory;
class TooltipModelFactory;

// Where the shop opens; by default at the top of its first page.
struct BankScreenArgs {
    std::optional<ShopType> Type = {};
    std::optional<BankCategory> Category = {};
};

// The shop: a page for each ShopType, on which the items that are to be seen stand in the sections of their categories.
// A player who cannot pay is shown where pearls come from.
//
//     _screens.ShowAsync<BankScreen>({.Category = BankScreen::Hard}).Forget();
class BankScreen : public UIWindow<BankView, BankScreenArgs>,
                   public ITickable,
                   public IAnalyticsScreenName,
                   public ITutorialObject {
public:
    static inline const BankCategory Chests{"Chests"}, Upgrade{"Upgrade"}, Hard{"Hard"}, TimeTravel{"TimeTravel"};

    BankScreen(BankItemViewFactory& cards, BankItemController& bank, FinanceProcessor& finance,
        const FinanceModel& model, GameTagsModel& tags, ScreenLocker& locker,
        const LocationAdaptiveItemsService& adaptive, TooltipManager& tooltips,
        const TooltipModelFactory& tooltipModels, QEcs::GameContext& game)
        : _cards(cards),
          _bank(bank),
          _finance(finance),
          _model(model),
          _tags(tags),
          _locker(locker),
          _adaptive(adaptive),
          _tooltips(tooltips),
          _tooltipModels(tooltipModels),
          _game(game) {}

    void Tick() override;
    std::string ScreenName() const override { return "Bank"; }
    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int>) const override;

private:
    void OnShow() override;
    Task<> HideAsync() override;

    // The list
    std::vector<const BankItemDefinition*> ItemsOf(ShopType page);
    void SetUpTabs();
    void OpenPage(ShopType page);
    void UpdateAllItems();
    void AddItem(const BankItemDefinition* item);
    template <class Test> void RemoveItems(Test isGone);
    void UpdateBadges();

    // What the player does
    void Buy(const BankItemDefinition* item);
    Task<> MoveScrollAsync();
    void OnContentClick(const BankItemInstance& shown, int entry);
    void ShowChestOfPack(const BankItemDefinition* item, int entry);
    Task<> ShowDescriptionAsync(const BankItemDefinition* item, Engine::Ref<BankItemClickableWidget> card);

    BankItemViewFactory& _cards;
    BankItemController& _bank;
    FinanceProcessor& _finance;
    const FinanceModel& _model;
    GameTagsModel& _tags;
    ScreenLocker& _locker;
    const LocationAdaptiveItemsService& _adaptive;
    TooltipManager& _tooltips;
    const TooltipModelFactory& _tooltipModels;
    QEcs::GameContext& _game;

    ShopType _currShopType = ShopType::Resources;
    std::list<BankItemInstance> _spawnedItems;
};

} // namespace Client
