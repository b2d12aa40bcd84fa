/*
 * Decides at start whether the consent question still applies to this device, and clears it once
 * the player decides or postpones. Clearing Data is what closes the question: ShouldOpen turns
 * false and Variant returns -1.
 */
#include "model/player/TrackingAuthorizationModel.h"

#include "model/core/CommandOutput.h"

void TrackingAuthorizationModel::Init() {
  if (!Data) return;
  const std::vector<std::string>& answered = Data->DeviceIds;
  // This device has answered already, so the question is dropped. The reference above points into
  // Data and must not be used after this call.
  if (std::ranges::find(answered, Context().Services()->DeviceId()) != answered.end()) RemoveData();
}

class TrackingAuthorizationDecideCommand : public CommandBase<GameModelContext, TrackingAuthorizationDecideInput> {
  const CommandOutput* Execute(const TrackingAuthorizationDecideInput&) override {
    Context().Get<TrackingAuthorizationModel>()->RemoveData();
    return CommandOutput::Server();
  }
};

class TrackingAuthorizationPostponeCommand : public CommandBase<GameModelContext, TrackingAuthorizationPostponeInput> {
  const CommandOutput* Execute(const TrackingAuthorizationPostponeInput&) override {
    Context().Get<TrackingAuthorizationModel>()->RemoveData();
    return CommandOutput::Server();
  }
};

void RegisterTrackingAuthorizationCommands(Commands& commands) {
  commands.Add<TrackingAuthorizationDecideCommand>(
      {.CommandName = "TrackingAuthorization:Decide", .SendImmediately = true});
  commands.Add<TrackingAuthorizationPostponeCommand>(
      {.CommandName = "TrackingAuthorization:Postpone", .SendImmediately = true});
}
