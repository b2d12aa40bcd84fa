#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/leaderboards/LeaderboardData.h"

class CustomTrainsBehaviour;
struct EventData;

/// Shows how the teams of an event stand: the better a team's rank, the more often its train runs, and the further it
/// has come, the longer that train. Routes and markers go by position: the player's team first, then the others.
class AutomobileEventCustomTrainsBehaviour : public VornethBehavior<PresentationContext> {
 public:
  struct TeamPathPoint {
    std::vector<std::string> PathPoints;
    BOOST_DESCRIBE_CLASS(TeamPathPoint, (), (PathPoints), (), ())
  };
  struct TeamAsset {
    std::string TeamName;
    std::int32_t TeamId = 0;
    std::string LocomotiveAsset;
    std::string WagonAsset;
    BOOST_DESCRIBE_CLASS(TeamAsset, (), (TeamName, TeamId, LocomotiveAsset, WagonAsset), (), ())
  };
  struct RankFrequency {
    std::int32_t FrequencyInSeconds = 0;
    std::int32_t ExtraWagonCount = 0;
    BOOST_DESCRIBE_CLASS(RankFrequency, (), (FrequencyInSeconds, ExtraWagonCount), (), ())
  };
  struct TeamProgressWagonCount {
    std::int32_t MinProgress = 0;
    std::int32_t WagonCount = 0;
    BOOST_DESCRIBE_CLASS(TeamProgressWagonCount, (), (MinProgress, WagonCount), (), ())
  };

  std::int32_t EventId = 0;
  engine::Ref<::CustomTrainsBehaviour> CustomTrainsBehaviour;
  std::vector<TeamPathPoint> TeamPathPoints;
  std::vector<TeamAsset> TeamAssets;
  std::vector<RankFrequency> RankFrequencies;  ///< the leader's first
  std::vector<TeamProgressWagonCount> TeamProgressWagonCounts;
  std::vector<engine::Ref<engine::Transform>> HudElementAnchors;

  void OnEnable() override { Initialize(); }
  void Update() override;
  void Initialize();

 private:
  bool IsEventValid() const;
  std::int32_t CommunityId() const;
  ProgressList RankedTeams() const;
  void OrderTeams();
  void CreateMarkers();
  void RequestLeaderBoard();
  void SpawnTrainForRank(std::size_t rank);
  /// Past the last one when it has none.
  std::size_t PositionOf(const ProgressData& team) const;
  std::int32_t WagonCountFor(float progress) const;

  Shared<EventData> _currentEvent;
  ProgressList _progressListByPosition;
  std::vector<float> _lastTrainSpawnByRank;
  float _activeTime = 0;
  bool _isLeaderBoardRequested = false;

  BOOST_DESCRIBE_CLASS(AutomobileEventCustomTrainsBehaviour, (),
                       (EventId, CustomTrainsBehaviour, TeamPathPoints, TeamAssets, RankFrequencies,
                        TeamProgressWagonCounts, HudElementAnchors),
                       (), ())
};
