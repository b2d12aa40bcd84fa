/*
 * Builds the list of destinations from the session entries and then fills gaps from the game data.
 * Every entry passes through AddDestination, which keeps the session list and the runtime list in
 * step. Both lists share the same session objects, so a change made through a DestinationData also
 * shows in the model's Data. The lookups return the first match, which puts session entries ahead
 * of added defaults.
 */
#include "model/destinations/DestinationModel.h"

#include <fmt/format.h>

#include "framework/logging/Log.h"
#include "model/core/Records.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/LocationDefinition.h"
#include "model/destinations/LocationModel.h"

void DestinationModel::Init() {
  if (!Data) Data = MakeShared<SessionData>();
  // The list is emptied first because AddDestination appends to it, which would upset a loop over
  // the same vector. Entries without a known definition or location are thereby dropped from Data.
  for (const Shared<DestinationSessionData>& session : std::exchange(*Data, {})) {
    if (session) AddDestination(session);
  }
  AddDefaultDestinations();
}

void DestinationModel::AddDestination(const Shared<DestinationSessionData>& session) {
  const auto definition = Context().Definitions().Find<DestinationDefinition>(session->DefinitionId);
  const auto location = Context().Definitions().Find<LocationDefinition>(session->LocationId);
  if (!definition || !location) {
    return Log::Error(
        fmt::format("Destination Id={} or Location Id={} not found!", session->DefinitionId, session->LocationId));
  }
  Data->push_back(session);
  _destinationDatas.push_back(MakeShared<DestinationData>(session, definition, location));
}

void DestinationModel::AddDefaultDestinations() {
  for (const Row<DestinationDefinition>& row : Context().Definitions().Get<DestinationDefinition>()) {
    // A row with capacity -1 is skipped only if that same definition is present; any other row
    // gives way to whatever is already at its location. If 10 stands at location 7, row 11 for
    // location 7 is added only with capacity -1. Rows added earlier in this loop count too.
    const bool sharesLocation = row->Capacity == -1;
    const auto known = FindFirst(_destinationDatas, [&](const DestinationData& other) {
      return other.LocationId() == row->LocationId && (!sharesLocation || other.Definition->Id == row->Id);
    });
    if (known) continue;
    AddDestination(MakeShared<DestinationSessionData>(
        DestinationSessionData{.DefinitionId = row->Id, .LocationId = row->LocationId}));
  }
}

void DestinationModel::ChangeMultiplier(std::int32_t destinationId, std::int32_t multiplier) {
  const Shared<DestinationData> destination = GetDestinationById(destinationId);
  if (!destination) return;
  destination->Session->Multiplier = multiplier;
  Context().Trigger(OnDestinationMultiplierChanged{.DestinationId = destinationId, .MultiplierDelta = multiplier});
}

Shared<DestinationData> DestinationModel::GetDestinationByLocationId(std::int32_t locationId) const {
  return FindFirst(_destinationDatas, [&](const DestinationData& other) { return other.LocationId() == locationId; });
}

Shared<DestinationData> DestinationModel::GetDestinationById(std::int32_t destinationId) const {
  return FindFirst(_destinationDatas,
                   [&](const DestinationData& other) { return other.Definition->Id == destinationId; });
}

Shared<DestinationData> DestinationModel::GetLimitTrainDestinationByRegion(std::int32_t regionId) const {
  return FindFirst(_destinationDatas, [&](const DestinationData& other) {
    return other.RegionId() == regionId && other.IsTrainLimitDestination();
  });
}
