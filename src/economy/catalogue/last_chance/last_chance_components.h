#pragma once

#include "core/values/db_entity_id.h"
#include "ecs/components/component.h"

// Offers that the game shows by itself, over the main screen; in the game context.
namespace Client {

struct BankItemDefinition;

// By item: whether it has had its last chance. It gets one in each location.
struct CLastChanceAll : DictionaryComponent<DbEntityId, bool>, IUnique {};

// Those that wait to be shown: because their time has run out, or as a reminder while it runs.
struct CLastChanceToShow : ListComponent<const BankItemDefinition*>, IUnique {};
struct CNotifyScreen : ListComponent<const BankItemDefinition*>, IUnique {};

struct CNotifyInFaceCanShow : IComponent, IUnique {}; // this play session may still bring a reminder
struct CCanNotify : IComponent, IUnique {};           // offers and the windows of timed events may come up now

} // namespace Client
