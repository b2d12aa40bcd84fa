/*
 * Finds what is at a location, or where a route leads, by asking the job model and the destination
 * model, and keeps the chosen skins. In both lookups by location a job comes before the
 * destination, which is the fallback. The skin command goes through UpdateLocationSkin, which
 * changes the session data and then announces the change.
 */
#include "model/destinations/LocationModel.h"

#include "model/core/CommandOutput.h"
#include "model/destinations/DestinationModel.h"
#include "model/jobs/JobModel.h"
#include "model/trains/RouteVO.h"

void LocationModel::Init() {
  if (!Data) Data = MakeShared<LocationSessionData>();
}

Shared<ITripTarget> LocationModel::GetInterfaceByLocationId(std::int32_t locationId) const {
  // Looks through all that GetJobs returns and filters by visibility, whereas
  // GetTripTargetByLocationId asks for active jobs only, so the two can differ for one location.
  for (const Shared<JobData>& job : Context().Get<JobModel>()->GetJobs()) {
    if (job->LocationId() == locationId && job->IsVisible(Context())) return job;
  }
  return Context().Get<DestinationModel>()->GetDestinationByLocationId(locationId);
}

Shared<ITripTarget> LocationModel::GetTripTargetByLocationId(std::int32_t locationId) const {
  for (const Shared<JobData>& job : Context().Get<JobModel>()->GetActiveJobs()) {
    if (job->LocationId() == locationId) return job;
  }
  return Context().Get<DestinationModel>()->GetDestinationByLocationId(locationId);
}

Shared<ITripTarget> LocationModel::GetTripTargetByRoute(const RouteVO& route) const {
  switch (route.RouteType) {
    case RouteType::Destination: return Context().Get<DestinationModel>()->GetDestinationById(route.DefinitionId);
    // For a job route, DefinitionId holds the job location id, so it must not be looked up as a
    // destination id.
    case RouteType::Job: return Context().Get<JobModel>()->GetJobByJobLocationId(route.DefinitionId);
    case RouteType::None: break;
  }
  return {};
}

std::int32_t LocationModel::GetLocationSkinId(std::int32_t locationId) const {
  std::int32_t skinId = 0;
  for (const SkinData& skin : Data->Skins) {
    if (skin.LocationId == locationId) skinId = skin.SkinId;  // a later entry counts
  }
  return skinId;
}

void LocationModel::UpdateLocationSkin(std::int32_t locationId, std::int32_t skinId) {
  // Removing every entry for the location before adding one leaves a single entry, even if the
  // loaded data held duplicates.
  std::erase_if(Data->Skins, [&](const SkinData& skin) { return skin.LocationId == locationId; });
  Data->Skins.push_back({locationId, skinId});
  Context().EventAggregator()->TriggerAsync(
      LocationEvents::OnLocationSkinUpdated{.LocationId = locationId, .SkinId = skinId});
}

class UpdateLocationSkinCommand : public CommandBase<GameModelContext, UpdateLocationSkinInput> {
  const CommandOutput* Execute(const UpdateLocationSkinInput& input) override {
    Context().Get<LocationModel>()->UpdateLocationSkin(input.LocationId, input.SkinId);
    return CommandOutput::Server();
  }
};

void RegisterLocationCommands(Commands& commands) {
  commands.Add<UpdateLocationSkinCommand>({.CommandName = "Location:Skin:Change"});
}
