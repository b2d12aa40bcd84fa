/*
 * Stores the player's switched-on features as a list of names and flips them on command.
 * ToggleFeature asks HasFeature for the current state and calls Remove or Add accordingly; both
 * announce the new state with TriggerAsync. Without Data each feature reads as off.
 */
#include "model/player/PlayerFeatureModel.h"

#include "model/core/CommandOutput.h"

bool PlayerFeatureModel::HasFeature(std::string_view name) const {
  return Data && std::find(Data->Features.begin(), Data->Features.end(), name) != Data->Features.end();
}

// Appends without looking for an existing entry, so check HasFeature first, as ToggleFeature does;
// Remove erases a single entry.
void PlayerFeatureModel::Add(const std::string& name) {
  if (Data) Data->Features.push_back(name);
  Context().EventAggregator()->TriggerAsync(OnFeatureToggled{.Feature = name, .IsOn = true});
}

void PlayerFeatureModel::Remove(const std::string& name) {
  if (Data) {
    const auto found = std::find(Data->Features.begin(), Data->Features.end(), name);
    if (found != Data->Features.end()) Data->Features.erase(found);
  }
  Context().EventAggregator()->TriggerAsync(OnFeatureToggled{.Feature = name, .IsOn = false});
}

class ToggleFeature : public CommandBase<GameModelContext, ToggleFeatureData> {
  const CommandOutput* Execute(const ToggleFeatureData& input) override {
    const auto features = Context().Get<PlayerFeatureModel>();
    if (features->HasFeature(input.Feature)) {
      features->Remove(input.Feature);
    } else {
      features->Add(input.Feature);
    }
    return CommandOutput::Server();
  }
};

void RegisterPlayerFeatureCommands(Commands& commands) {
  commands.Add<ToggleFeature>({.CommandName = "PlayerFeature:Toggle"});
}
