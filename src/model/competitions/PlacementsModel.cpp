/*
 * Keeps one placement entry per DefinitionId in a map. Init fills it from the loaded section, and
 * a pushed change overwrites an entry through SetProgress, which then raises an event carrying the
 * id alone. The section's own vector is not touched in between; StoreData rebuilds it from the map
 * on saving.
 */
#include "model/competitions/PlacementsModel.h"

#include "model/core/BackendCommand.h"

void PlacementsModel::Init() {
  if (!Data) Data = MakeShared<SessionData>();
  // Where the section repeats a DefinitionId, the last entry stands.
  for (const CompetitionPlacementEntry& entry : Data->Competition) _competitionStats[entry.DefinitionId] = entry;
}

void PlacementsModel::SetProgress(const CompetitionPlacementEntry& entry) {
  // Progress and Count arrive as new totals, not as increments. Storing comes before the event, so
  // that a listener reading the model already finds them.
  _competitionStats[entry.DefinitionId] = entry;
  Context().Trigger(OnCompetitionPlacementChanged{.DefinitionId = entry.DefinitionId});
}

std::vector<CompetitionPlacementEntry> PlacementsModel::GetCompetitionPlacements() const {
  std::vector<CompetitionPlacementEntry> entries;
  for (const auto& [id, entry] : _competitionStats) entries.push_back(entry);
  return entries;
}

struct CompetitionPlacementChangeData {
  CompetitionPlacementEntry Competition;
};
BOOST_DESCRIBE_STRUCT(CompetitionPlacementChangeData, (), (Competition))

class CompetitionPlacementChangeCommand : public BackendCommandBase<GameModelContext, CompetitionPlacementChangeData> {
  void Execute(const CompetitionPlacementChangeData& data) override {
    Context().Get<PlacementsModel>()->SetProgress(data.Competition);
  }
};

void RegisterPlacementBackendCommands(BackendCommands& commands) {
  commands.Add<CompetitionPlacementChangeCommand>({.CommandName = "Placement:Competition:Change"});
}
