/*
 * Declares the placement entries, the section that stores them and the model that serves them,
 * with readers getting copies and pushed changes coming in through SetProgress.
 */
#pragma once
#include <map>
#include <vector>

#include "model/core/GameModelContext.h"

/// What the player has reached in past competitions of one kind.
struct CompetitionPlacementEntry {
  // Being negative, it sorts ahead of ids from 0 up in the model's map, so such an entry comes
  // first in GetCompetitionPlacements.
  static constexpr std::int32_t CUMULATIVE_PLACEMENT_ID = -1;  ///< all kinds together

  std::int32_t DefinitionId = 0;  ///< competition_placement
  std::int32_t Progress = 0;
  std::int32_t Count = 0;
};
BOOST_DESCRIBE_STRUCT(CompetitionPlacementEntry, (), (DefinitionId, Progress, Count))

struct PlacementsSessionData {
  std::vector<CompetitionPlacementEntry> Competition;
};
BOOST_DESCRIBE_STRUCT(PlacementsSessionData, (), (Competition))

class IPlacementsModel : public IReadOnlyModel {
 public:
  virtual std::vector<CompetitionPlacementEntry> GetCompetitionPlacements() const = 0;
};

class PlacementsModel final : public ModelOf<PlacementsSessionData>, public IPlacementsModel {
 public:
  struct OnCompetitionPlacementChanged : IEvent {
    std::int32_t DefinitionId = 0;
  };

  void Init() override;
  void SetProgress(const CompetitionPlacementEntry& entry);
  std::vector<CompetitionPlacementEntry> GetCompetitionPlacements() const override;

 private:
  // Called by Save. Data is never null here once Init has run, since Init creates an empty section
  // where none was sent.
  void StoreData() override { Data->Competition = GetCompetitionPlacements(); }

  std::map<std::int32_t, CompetitionPlacementEntry> _competitionStats;
};
