#pragma once
#include "model/core/IGameModelContext.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/ShipContractSlotDefinition.h"

struct EventData;
struct ShipContractListDefinition;

/// Whether a contract list, or the event that brings it, is current.
namespace ShipContractExtensions {

/// False for no list.
bool IsValid(const Row<ShipContractListDefinition>& list, DateTime serverTime);
/// The event has been activated and has not expired.
bool IsEventValid(const ShipContractListDefinition& list, const IGameModelContext& context);
/// The event is being played.
bool IsEventActive(std::int32_t contractListId, const IGameModelContext& context);
/// The event that brings the list, or none; events above the player's level do not count.
Shared<EventData> GetEvent(std::int32_t contractListId, const IGameModelContext& context);

Row<ShipContractSlotDefinition> GetDefinition(const ShipContractId& id, const IGameModelContext& context);

}  // namespace ShipContractExtensions
