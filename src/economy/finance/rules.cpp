/*
 * Looks through the loaded definitions for mistakes and appends a message for each to the caller's
 * list, so a single run can report many of them. CheckResources walks the resource definitions
 * itself. CheckPricesAndRewards leaves the walk to CheckAllRecords and gives it callbacks that
 * judge one object at a time from its described type and a bare pointer. A callback answers with
 * text for a fault and with an empty string for none.
 */
#include "base/text/format.h"
#include "core/collections.h"
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/resources/resource_definition.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/finance/rewards/take_reward_update_action.h"
#include "economy/floor.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"

namespace Client {

namespace {

// The checks do not stop at the first fault, so one variant can add several. Index 2 makes the
// place "viewVariants[2].term".
void CheckResourceLook(const ResourceDefinition& resource, std::size_t index, std::vector<std::string>& faults) {
    const ResourceVariantDefinition& look = resource.ViewVariants[index];
    const std::string place = Text::Format("viewVariants[{0}].", index);
    const auto sprites = Engine::Sprite::Folders;
    CheckTerm(resource, place + "term", look.Term, faults);
    CheckAsset(resource, place + "defaultViewId", sprites, look.DefaultViewId, faults);
    CheckAsset(resource, place + "imageForNotEnoughWindow", sprites, look.ImageForNotEnoughWindow, faults);
    CheckAsset(resource, place + "currencyViewId", sprites, look.CurrencyViewId, faults);
    CheckInlineSprite(resource, place + "symbol", look.Symbol, faults);
    if (look.Symbol.find_first_of("0123456789") != std::string::npos)
        faults.push_back(
            DescribeFault(resource, {.Name = place + "symbol"}, "A digit would be read as part of a price"));
}

// An empty id is not looked up, and is reported like one that has no definition.
std::string FaultOfResource(const IDbContext& configs, const GameResourceId& id) {
    const bool exists = !id.IsEmpty() && configs.TryGet<ResourceDefinition>(id.ToDbEntity());
    return exists ? "" : Text::Format("Unknown resource '{0}'", id);
}

// Judges what is given and not the Amount that was written: fractions are dropped, so 0.5 gains 0
// and is a fault. The resource is looked up only when the gain passes.
std::string FaultOfGain(const IDbContext& configs, const IResourceReward& reward) {
    return reward.Gain() != 0 ? FaultOfResource(configs, reward.Id) : "The amount must be 1 or more";
}

// Empty for a sound one, and for objects that are neither.
std::string FaultOfPriceOrReward(const IDbContext& configs, const Type& type, const void* object) {
    if (const auto* price = IfExactly<GameResourcePrice>(type, object)) return FaultOfResource(configs, price->Id);
    if (const auto* price = IfExactly<GameResourceBigPrice>(type, object)) return FaultOfResource(configs, price->Id);
    if (const auto* reward = IfExactly<GameResourceReward>(type, object)) return FaultOfGain(configs, *reward);
    if (const auto* reward = IfExactly<GameResourceBigReward>(type, object)) return FaultOfGain(configs, *reward);
    // RewardPtr() is null, so IndexOf finds a gap among the rewards. What the rewards themselves
    // hold is not judged in this branch.
    if (const auto* pack = IfExactly<PackReward>(type, object))
        return pack->Rewards.empty() || IndexOf(pack->Rewards, RewardPtr()) >= 0 ? "A reward is missing" : "";
    if (const auto* chest = IfExactly<ChestReward>(type, object))
        return chest->ChestId.IsEmpty() ? "Needs a chestId" : "";
    if (const auto* action = IfExactly<TakeRewardUpdateActionDef>(type, object))
        return action->Reward ? "" : "The reward is missing";
    return "";
}

template <class Kind> std::string FaultOfNamedAsset(std::string_view member, const std::string& address) {
    // A look is optional, so an empty address is no fault.
    if (address.empty() || Engine::Assets::Has<Kind>(address)) return "";
    return Text::Format("{0}: There is no '{1}' in {2}", member, address, Kind::Folders);
}

std::string FaultOfRewardLook(const IDbEntity&, const Type& type, const void* object) {
    const Type& anyReward = Engine::Scenes::Types().Get<IReward>();
    // Unlike the exact matches above, this takes in the types derived from IReward, so a new kind
    // of reward needs no line here.
    if (!type.Is(anyReward)) return "";
    // CastTo moves the pointer to the IReward part first. A plain static_cast from void* would be
    // right only for objects that begin with that part.
    const auto& reward = *static_cast<const IReward*>(type.CastTo(anyReward, object));
    const std::string fault = FaultOfNamedAsset<Engine::Sprite>("viewId", reward.ViewId);
    // A missing effect is reported only once the picture is in order.
    return fault.empty() ? FaultOfNamedAsset<Engine::Template>("viewVfx", reward.ViewVfx) : fault;
}

} // namespace

void CheckResources(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const GameResourceId& id : {GameResourceId::SoftCurrency, GameResourceId::HardCurrency,
             GameResourceId::UpgradeCurrency, GameResourceId::ActivityCurrency, GameResourceId::Scores}) {
        if (!configs.TryGet<ResourceDefinition>(id.ToDbEntity()))
            faults.push_back(Text::Format("ResourceDefinition: There is no '{0}'", id));
    }
    for (const ResourceDefinition* resource : configs.All<ResourceDefinition>()) {
        if (resource->StorageType != ResourceStorageType::Global &&
            resource->StorageType != ResourceStorageType::Location)
            faults.push_back(DescribeFault(*resource, {.Name = "storageType"}, "It must be Global or Location"));
        if (resource->ViewVariants.empty())
            faults.push_back(DescribeFault(*resource, {.Name = "viewVariants"}, "There must be at least one"));
        for (std::size_t i = 0; i < resource->ViewVariants.size(); ++i) CheckResourceLook(*resource, i, faults);
    }
}

void CheckPricesAndRewards(const IDbContext& configs, std::vector<std::string>& faults) {
    CheckAllRecords(
        Engine::Scenes::Types(), configs, faults, [&](const IDbEntity&, const Type& type, const void* object) {
            return FaultOfPriceOrReward(configs, type, object);
        });
    // A pass of its own: a reward with a zero amount and a missing picture gets both messages,
    // where one callback could return just one.
    CheckAllRecords(Engine::Scenes::Types(), configs, faults, FaultOfRewardLook);
}

} // namespace Client
