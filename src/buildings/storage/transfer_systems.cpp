/*
 * Carries out transfers frame by frame: time earns credit in weight, and the credit pays for units
 * of the current batch. Both ends hold their units in CStoredResources, and the rest of the credit
 * stays on the transfer entity between frames. A finished transfer gets CTransferCompleted, which
 * takes it out of the first system's group and into that of the second, where the vehicle is
 * released and the entity destroyed.
 */
#include "buildings/storage/transfer_systems.h"

#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/storage/transfer_controller.h"
#include "ecs/components/frame_components.h"
#include "ecs/components/timer.h"

namespace Client {

TransferResourcesSystem::TransferResourcesSystem(GameContext& game)
    : _game(game), _transfers(game.GetGroup(Matcher().AllOf<CTransferParams>().NoneOf<CTransferCompleted>())) {}

void TransferResourcesSystem::Execute() {
    // The first pass takes the transfers whose receiver is no storage, the second those into
    // storages. Goods loaded this frame thus leave their room before the unloads look for it.
    for (const bool unloads : {false, true}) {
        for (Entity& transfer : _transfers) {
            const CTransferParams& params = transfer.GetExisting<CTransferParams>();
            // A transfer that has lost one of its ends cannot go on, so it is closed before
            // anything reads that end.
            if (!params.FromEntity || !params.ToEntity)
                transfer.Add<CTransferCompleted>();
            else if (params.ToEntity->Has<CStorage>() == unloads)
                Process(transfer);
        }
    }
}

void TransferResourcesSystem::Process(Entity& transfer) {
    if (!HasBatch(transfer)) return;
    // A rate of 0 means no waiting: the credit is the weight of the whole batch, and the transfer
    // ends in the same frame.
    if (const float rate = transfer.GetExisting<CTransferParams>().WeightPerSec; rate != 0) {
        ApplyTransfer(transfer, transfer.GetValue<CTransferDeltaWeight>() + _game.GetValue<CTick>() * rate);
    } else {
        ApplyTransfer(transfer, CalcTotalWeight(transfer.GetValue<CTransferResList>()));
        transfer.Add<CTransferCompleted>();
    }
}

// One that has none takes the next, waits, or is complete.
bool TransferResourcesSystem::HasBatch(Entity& transfer) {
    if (!transfer.GetValue<CTransferResList>().empty()) return true;
    const CTransferParams& params = transfer.GetExisting<CTransferParams>();
    // A transfer limited to one batch is done only once something has moved. If others took all
    // its units first, it may still choose a new batch.
    const bool isDone = params.NoUpdateTransferList && transfer.GetValue<CTransferredTotalWeight>() > 0;
    if (!isDone && TransferController::TryUpdateTransferResListAndTimer(transfer)) return true;
    if (isDone || !params.WaitForResource.value_or(false)) transfer.Add<CTransferCompleted>();
    return false;
}

// The credit is weight that time has paid for. The heaviest units go first.
void TransferResourcesSystem::ApplyTransfer(Entity& transfer, double credit) {
    // HasBatch has made sure that there is a last unit, and it is the heaviest. While the credit
    // is too small for it, the stocks stay untouched.
    if (credit >= transfer.GetValue<CTransferResList>().back()->Weight) {
        const CTransferParams params = transfer.GetExisting<CTransferParams>();
        const auto batch = transfer.Change<CTransferResList>();
        const auto source = params.FromEntity->Change<CStoredResources>();
        const auto destination = params.ToEntity->Change<CStoredResources>();
        const ComponentChange<COrderList> order(params.OrderListEntityRef);

        // With weights 2 and 3 and a credit of 4, the 3 goes and leaves a credit of 1, so the 2
        // waits for a later frame.
        while (!batch->Value.empty() && credit >= batch->Value.back()->Weight) {
            const ProductionResourceDefinition* unit = batch->Value.back();
            // Off the batch before the check, so that a unit that cannot move is dropped from the
            // plan, stays in the source and costs no credit.
            batch->Value.pop_back();
            // Since the batch was made, somebody else may have taken the room or the unit.
            if (unit->Weight > CalcFreeWeight(*params.ToEntity) || !RemoveUnit(source->Value, unit)) continue;
            destination->Value.push_back(unit);
            // What has arrived is no longer on order.
            RemoveUnit(order->Value, unit);
            transfer.Change<CTransferredTotalWeight>(unit->Weight);
            credit -= unit->Weight;
        }
    }
    // What is left over counts towards the next unit, even one of the next batch.
    transfer.Set<CTransferDeltaWeight>(credit > 0 ? std::optional(credit) : std::nullopt);
}

TransferResourcesCompletedSystem::TransferResourcesCompletedSystem(GameContext& game)
    : _completed(game.AllOf<CTransferParams, CTransferCompleted>()) {}

void TransferResourcesCompletedSystem::Execute() {
    for (Entity& transfer : _completed) {
        const CTransferParams params = transfer.GetExisting<CTransferParams>();
        for (Entity* end : {params.FromEntity.Get(), params.ToEntity.Get()}) {
            // Only the end that waits, the vehicle, has a countdown to lose here.
            if (!end || !end->Has<CWaitForTransfer>()) continue;
            end->Remove<CTimer>();
            end->Remove<CWaitForTransfer>();
        }
        // A used-up order has to go: as long as the list exists, only goods on it are let in, and
        // an empty one would let in none.
        if (params.ToEntity && params.ToEntity->GetValue<COrderList>().empty()) params.ToEntity->Remove<COrderList>();
        transfer.Destroy();
    }
}

} // namespace Client
