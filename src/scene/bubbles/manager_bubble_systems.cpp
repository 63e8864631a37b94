#include "scene/bubbles/manager_bubble_systems.h"

#include "base/text/numbers.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "buildings/production/building_queries.h"
#include "game/bonuses/channel_components.h"
#include "scene/bubbles/bubble_of.h"
#include "scene/bubbles/components.h"
#include "scene/views/managers/manager_slot.h"

namespace Client {

ManagerCardEnoughSystem::ManagerCardEnoughSystem(GameContext& game)
    : _game(game), _managers(game.AllOf<CManager, CCardCount, CManagerLevel>()) {}

void ManagerCardEnoughSystem::Subscribe() {
    OnAdded(_managers, [this](Entity& manager) { Mark(manager); });
}

void ManagerCardEnoughSystem::Initialize() {
    for (const Entity& manager : _managers) Mark(manager);
}

void ManagerCardEnoughSystem::Mark(const Entity& manager) {
    Entity* building = GetSlotForManager(_game, manager);
    if (!building) return;
    bool isEnough = false;
    for (const Entity& colleague : _managers)
        isEnough |= HasCardsForNextLevel(colleague) && GetSlotForManager(_game, colleague) == building;
    building->SetFlag<CManagerCardEnough>(isEnough);
}

static void ShowBonusOffer(UIBubble& bubble, const Entity* channel) {
    const BonusBaseDefinition* bonus = channel ? channel->GetValue<CBonus>() : nullptr;
    auto type = UIBubble::BubbleType::Multiplier;
    std::string text;
    if (const auto* faster = dynamic_cast<const CycleReductionBonusDefinition*>(bonus)) {
        type = UIBubble::BubbleType::CycleReduction;
        text = Text::Format("<indent=-15><sprite name=speed><indent=120>x{0}<indent=220><sprite name={1}>",
            ToInt(1 / faster->Multiplier), bonus->Info->IconPanel);
    } else if (const auto* richer = dynamic_cast<const ExtraIncomeBonusDefinition*>(bonus)) {
        text = Text::Format(
            "<sprite name=soft_small>x{0}<indent=240><sprite name={1}>", richer->Multiplier, bonus->Info->IconPanel);
    }
    bubble.ShowBubble(type, text, UIBubble::BubbleColor::Green);
}

ManagerBubbleVisualSystem::ManagerBubbleVisualSystem(GameContext& game, const IDbContext& configs)
    : _opened(game.AllOf<CBuilding, COpened>()),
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
        const Engine::Ref<UIBubble> bubble = BubbleOf<VManagerSlot>(building);
        if (!bubble) continue;
        if (building.Has<CManagerCardEnough>())
            bubble->ShowBubble(UIBubble::BubbleType::CardEnough, _cardsText, UIBubble::BubbleColor::Red);
        else if (building.Has<CManagerBonusChannel>())
            ShowBonusOffer(*bubble, building.GetValue<CManagerBonusChannel>());
        else
            bubble->HideBubble();
    }
}

} // namespace Client
