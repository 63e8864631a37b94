/*
 * Turns the channel table and the saved counters into entities, and the entities back into a
 * record. Load goes by the table, so a saved channel that the table has lost gets no entity and
 * drops out of the next save.
 */
#include "bonuses/video/channels/channels_ecs_model.h"

#include "data/definitions/db_context.h"
#include "ecs/components/timer.h"

#include <algorithm>

namespace Client {

std::shared_ptr<ChannelsStorage> ChannelsEcsModel::Save() {
    auto record = std::make_shared<ChannelsStorage>();
    for (const Entity& channel : _game.AllOf<CChannel>()) record->Channels.push_back(ExportChannel(channel));
    return record;
}

// Creates entities without looking for earlier ones, so it must run once in a mission, or the
// channels would double.
bool ChannelsEcsModel::Load(std::shared_ptr<ChannelsStorage> saved) {
    // Without a save, the empty record lets each channel start with no counters.
    if (!saved) saved = std::make_shared<ChannelsStorage>();
    for (const ChannelDefinition* definition : _configs.All<ChannelDefinition>()) {
        const auto found = std::ranges::find(saved->Channels, definition->Id, &ChannelStorage::Id);
        CreateChannel(*definition, found != saved->Channels.end() ? &*found : nullptr);
    }
    return true;
}

void ChannelsEcsModel::CreateChannel(const ChannelDefinition& definition, const ChannelStorage* saved) {
    Dictionary<DbEntityId, int> steps;
    if (saved) {
        for (const BonusStorage& bonus : saved->BonusSteps) steps.Set(bonus.Id, bonus.StepNumber);
    }
    Entity& channel = _game.CreateEntity();
    channel.Set<CChannel>(&definition);
    channel.Set<CBonusSteps>(std::move(steps));
    AddTimer(channel, definition.IntervalToNextOfferAfterSkip);
    // Written last, as in ChannelStateController, with definition, counters and timer already in
    // place.
    channel.Set<CChannelState>(ChannelState::WaitNextOffer);
}

ChannelStorage ChannelsEcsModel::ExportChannel(const Entity& channel) {
    ChannelStorage record{channel.GetValue<CChannel>()->Id, channel.GetValue<CChannelState>(), {}};
    for (const auto& [id, step] : channel.GetValue<CBonusSteps>()) record.BonusSteps.push_back({id, step});
    return record;
}

} // namespace Client
