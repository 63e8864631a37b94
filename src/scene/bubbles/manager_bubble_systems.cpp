/*
 * Marks managers who can be raised, carries the marks over to their buildings, and shows them in
 * the bubbles at the manager slots. The two systems are joined only by components: a changed mark
 * or bonus channel alters a group, and that makes the visual system go through all opened
 * buildings again. The texts for cards are looked up once, at construction.
 */
#include "scene/bubbles/manager_bubble_systems.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "scene/bubbles/components.h"
#include "scene/bubbles/offer_bubble.h"
#include "scene/bubbles/ui_bubble.h"
#include "scene/views/managers/manager_slot.h"

#include <set>

namespace Client {

ManagerCardEnoughSystem::ManagerCardEnoughSystem(GameContext& game)
    : _game(game),
      _managers(game.AllOf<CManager, CCardCount, CManagerLevel>()),
      _marked(game.AllOf<CManager, CManagerCardEnough>()) {}

static void Mark(Entity& manager) { manager.SetFlag<CManagerCardEnough>(HasCardsForNextLevel(manager)); }

// The marked group also asks for CManager, so a mark set on a building without that component does
// not start this again.
void ManagerCardEnoughSystem::Subscribe() {
    OnAdded(_managers, Mark);
    OnAddedOrRemoved(_marked, [this] { MarkBuildings(); });
}

void ManagerCardEnoughSystem::Initialize() {
    for (Entity& manager : _managers) Mark(manager);
    // Called directly too, so that buildings are brought in line even if no manager's mark has
    // changed.
    MarkBuildings();
}

// Every building with a production type is written, which also clears marks that no longer hold.
// The set may contain null for a manager without a slot; that matches no building.
void ManagerCardEnoughSystem::MarkBuildings() {
    std::set<Entity*> called;
    for (const Entity& manager : _marked) called.insert(GetSlotForManager(_game, manager));
    for (Entity& building : _game.AllOf<CBuildingProdType>())
        building.SetFlag<CManagerCardEnough>(called.contains(&building));
}

static void ShowBonusOffer(UIBubble& bubble, const Entity* channel) {
    const OfferBubble offer = channel ? channel->GetValue<COfferBubble>() : OfferBubble();
    bubble.ShowBubble(offer.Type, offer.Text, UIBubble::BubbleColor::Green);
}

ManagerBubbleVisualSystem::ManagerBubbleVisualSystem(GameContext& game, const IDbContext& configs)
    : _game(game),
      _opened(game.AllOf<CBuilding, COpened>()),
      _withBonus(game.AllOf<CManagerBonusChannel>()),
      _withCards(game.AllOf<CManagerCardEnough>()),
      _cardsText(GetBubbleIcon(FindInteraction(configs, "Managers", "CManagerCardEnough"))) {}

void ManagerBubbleVisualSystem::Subscribe() {
    OnAdded(_opened, [this] { ShowAll(); });
    OnAddedOrRemoved(_withBonus, [this] { ShowAll(); });
    OnAddedOrRemoved(_withCards, [this] { ShowAll(); });
}

void ManagerBubbleVisualSystem::ShowAll() const {
    for (const Entity& building : _opened) {
        const auto first = VisualContext::FirstOrDefaultView<VManagerSlot>(building);
        for (const auto& place : VisualContext::EnumerateViewsFor<VManagerSlot>(building)) {
            const Engine::Ref<UIBubble> bubble = BubbleOf(place);
            if (!bubble) continue;
            // The manager of this very place decides, not the mark on the building, which could
            // come from a colleague. Cards go before the bonus: if the first manager has both, the
            // bubble is red, and the offer shows only when the card mark is gone.
            const Entity* manager = GetManager(_game, place->ManagerId());
            if (manager && manager->Has<CManagerCardEnough>())
                bubble->ShowBubble(UIBubble::BubbleType::CardEnough, _cardsText, UIBubble::BubbleColor::Red);
            else if (place == first && building.Has<CManagerBonusChannel>())
                ShowBonusOffer(*bubble, building.GetValue<CManagerBonusChannel>());
            else
                bubble->HideBubble();
        }
    }
}

} // namespace Client
