/*
 * Builds one complete, sorted list of placements and shows it twice: as pooled rows and as a short
 * showcase. Show does the whole job and runs again when a placement changes, while Hide ends that
 * subscription.
 */
#include "ui/popups/profile/ProfileCompetitionTabBehaviour.h"

#include "model/definitions/CompetitionPlacementDefinition.h"
#include "utils/scene/ObjectPool.h"

void ProfileCompetitionTabBehaviour::Show() {
  const auto rows = GetStatData(Context()->GetModel<IPlacementsModel>()->GetCompetitionPlacements());
  InitStats(rows);
  InitShowcase(rows);
  RegisterEvent<&ProfileCompetitionTabBehaviour::OnPlacementChanged>();
}

void ProfileCompetitionTabBehaviour::Hide() { UnregisterEvent<&ProfileCompetitionTabBehaviour::OnPlacementChanged>(); }

void ProfileCompetitionTabBehaviour::InitStats(const std::vector<CompetitionPlacementEntry>& rows) {
  // Created once and kept, so later calls hand the new values to the same animator.
  if (!_layoutAnimator)
    _layoutAnimator = std::make_unique<Rows>(*StatsParent, StatPrefab, LayoutAnimatorOptions{.CullTolerance = 1});
  _layoutAnimator->SetInstances(rows);
}

std::vector<CompetitionPlacementEntry> ProfileCompetitionTabBehaviour::GetStatData(
    std::vector<CompetitionPlacementEntry> entries) {
  CompetitionPlacementEntry total{.DefinitionId = CompetitionPlacementEntry::CUMULATIVE_PLACEMENT_ID};
  std::erase(entries, total);  // the server may keep one too
  // Kinds not yet reached get an entry with default numbers. Say id 1 has progress 30 and count 2,
  // id 3 has 10 and 1, and kinds 1 to 3 are defined: id 2 is added, and the total gains 40 and 3.
  for (const auto& kind : Context()->Definitions().Get<CompetitionPlacementDefinition>()) {
    const auto reached = std::ranges::find(entries, kind->Id, &CompetitionPlacementEntry::DefinitionId);
    if (reached == entries.end()) {
      entries.push_back({.DefinitionId = kind->Id});
    } else {
      total.Progress += reached->Progress;
      total.Count += reached->Count;
    }
  }
  entries.push_back(total);
  std::ranges::stable_sort(entries, CompetitionPlacementComparer());
  return entries;
}

void ProfileCompetitionTabBehaviour::InitShowcase(const std::vector<CompetitionPlacementEntry>& rows) const {
  ObjectPool::ReturnChildrenInstancesToPool(*ShowcaseParent, ShowcasePrefab);
  // This needs a non-empty list with the total first; GetStatData ensures both.
  ValuePointsText->Value = std::to_string(rows.front().Progress);
  int shown = 0;
  for (const CompetitionPlacementEntry& row : rows) {
    ObjectPool::RetrieveInstanceFromPool(*ShowcaseParent, ShowcasePrefab).Init(row);
    // Counts before comparing, so a limit of 0 is never met and all rows appear; 4 gives the total
    // and up to three kinds.
    if (++shown == EntriesToShowcase) break;
  }
}
