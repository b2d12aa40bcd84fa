/*
 * Runs trains for the teams of a community event and puts a progress marker at each team's anchor.
 * Initialize looks up the event, fixes the order of positions and creates the markers. Update then
 * counts time for each rank and spawns a train when that rank's interval has passed. Rank is read
 * afresh for each train and decides how often it runs, while position comes from the stored list
 * and decides the route. If that list is empty, Update asks for the leaderboard, and the answer
 * runs Initialize again.
 */
#include "world/spawners/AutomobileEventCustomTrainsBehaviour.h"

#include <fmt/format.h>

#include <algorithm>

#include "app/effects/MarkerManager.h"
#include "app/presentation/AssetManager.h"
#include "app/startup/GameApplication.h"
#include "engine/frame/Time.h"
#include "model/communities/CommunityModel.h"
#include "model/definitions/Definitions.h"
#include "model/events/EventsModel.h"
#include "ui/framework/game/markers/GenericImageTextMarkerBehaviour.h"
#include "world/spawners/CustomTrainsBehaviour.h"

void AutomobileEventCustomTrainsBehaviour::Initialize() {
  _currentEvent = Context()->GetModel<IEventsModel>()->Get(EventId);
  if (!_currentEvent) return;
  if (!IsEventValid()) return Log::Error("Current event is invalid");
  OrderTeams();
  CreateMarkers();
}

bool AutomobileEventCustomTrainsBehaviour::IsEventValid() const {
  return _currentEvent && _currentEvent->Availability().IsValid(Context()->ServerTime());
}

std::int32_t AutomobileEventCustomTrainsBehaviour::CommunityId() const {
  return _currentEvent->Definition->CommunityId;
}

ProgressList AutomobileEventCustomTrainsBehaviour::RankedTeams() const {
  const auto& board = Context()->GetModel<ICommunityModel>()->TeamLeaderBoard();
  return Ranked(board->GetActualPlayerProgressListUnsorted(CommunityId()));
}

// Sorts on a pair whose first half is false for the player's own team, which puts it in front. The
// rest follow by id compared as text: with own team 7 and others 3 and 12, the order is 7, 12, 3.
void AutomobileEventCustomTrainsBehaviour::OrderTeams() {
  const Shared<CommunityData> community = Context()->GetModel<ICommunityModel>()->FindCommunity(CommunityId());
  const std::string own = community ? std::to_string(community->TeamId()) : "";
  _progressListByPosition = RankedTeams();
  std::ranges::stable_sort(_progressListByPosition, {}, [&](const Shared<ProgressData>& team) {
    return std::pair(team->LeaderboardGroupId != own, team->LeaderboardGroupId);
  });
}

void AutomobileEventCustomTrainsBehaviour::CreateMarkers() {
  for (std::size_t i = 0; i < std::min(HudElementAnchors.size(), _progressListByPosition.size()); ++i) {
    const ProgressData& team = *_progressListByPosition[i];
    const auto rows = Context()->Definitions().Get<CommunityTeamDefinition>([&](const CommunityTeamDefinition& row) {
      return row.CommunityId == team.CommunityId && std::to_string(row.Id) == team.LeaderboardGroupId;
    });
    const auto marker = Context()->MarkerManager->CreateMarker<GenericImageTextMarkerBehaviour>(*HudElementAnchors[i]);
    if (!marker) continue;
    marker->Init(
        Context()->AssetManager->GetSprite(rows.empty() ? AssetManager::MissingSprite : rows.front()->HudSpriteId),
        fmt::format("{:.3g}%", team.Progress), GenericImageTextMarkerBehaviour::Size::Micro);
  }
}

void AutomobileEventCustomTrainsBehaviour::Update() {
  _activeTime += engine::Time::FrameTime();
  // This also guards against a missing event, which CommunityId would dereference further down.
  if (!IsEventValid()) return;
  if (_progressListByPosition.empty()) RequestLeaderBoard();
  // New entries start at zero, so no rank gets a train at once: with an interval of 30 its first
  // one comes just after 30 seconds of active time.
  _lastTrainSpawnByRank.resize(RankFrequencies.size());
  for (std::size_t rank = 0; rank < RankFrequencies.size(); ++rank) {
    const auto interval = static_cast<float>(RankFrequencies[rank].FrequencyInSeconds);
    if (_activeTime <= _lastTrainSpawnByRank[rank] + interval) continue;
    // The time is noted before the attempt, so a spawn that fails also waits a full interval
    // instead of being retried each frame.
    _lastTrainSpawnByRank[rank] = _activeTime;
    SpawnTrainForRank(rank);
  }
}

void AutomobileEventCustomTrainsBehaviour::RequestLeaderBoard() {
  // Update calls this on every frame while the list is empty; the flag lets one request through
  // until its answer arrives.
  if (std::exchange(_isLeaderBoardRequested, true)) return;
  engine::Delegate<> answered = [this] {
    // Cleared before Initialize, so if the answer still leaves the list empty, the next Update can
    // ask again.
    _isLeaderBoardRequested = false;
    Initialize();
  };
  Context()->GetModel<ICommunityModel>()->TeamLeaderBoard()->RequestLeaderBoardUpdate(
      CommunityId(), std::move(answered).OwnedBy(this));
}

void AutomobileEventCustomTrainsBehaviour::SpawnTrainForRank(std::size_t rank) {
  const ProgressList teams = RankedTeams();
  // There can be more configured frequencies than teams; the surplus ranks spawn nothing.
  if (rank >= teams.size()) {
    if (GameApplication::Of(*Context()).AppConfig.IsDev())
      Log::Error(fmt::format("Can not spawn train for rank{}", rank));
    return;
  }
  const Shared<ProgressData>& team = teams[rank];
  const std::size_t position = PositionOf(*team);
  const auto asset = std::ranges::find_if(
      TeamAssets, [&](const TeamAsset& each) { return std::to_string(each.TeamId) == team->LeaderboardGroupId; });
  // PositionOf gives the list's size for a team that is not in it, and the smaller of the two
  // sizes rejects that as well as a position without a route.
  if (asset == TeamAssets.end() || position >= std::min(TeamPathPoints.size(), _progressListByPosition.size())) {
    return Log::Warning("No train or no route for team " + team->LeaderboardGroupId);
  }
  CustomTrainsBehaviour->SpawnTrain(asset->LocomotiveAsset, {asset->WagonAsset},
                                    WagonCountFor(team->Progress) + RankFrequencies[rank].ExtraWagonCount, true,
                                    TeamPathPoints[position].PathPoints);
}

std::size_t AutomobileEventCustomTrainsBehaviour::PositionOf(const ProgressData& team) const {
  const auto found = std::ranges::find_if(_progressListByPosition, [&](const Shared<ProgressData>& each) {
    return each->LeaderboardGroupId == team.LeaderboardGroupId;
  });
  return static_cast<std::size_t>(found - _progressListByPosition.begin());
}

// Takes the highest count among the rows whose minimum is reached, so their order does not matter.
// With rows 0 to 1 wagon, 25 to 3 and 50 to 5, a progress of 30 gives 3; if no row is reached it
// gives 0.
std::int32_t AutomobileEventCustomTrainsBehaviour::WagonCountFor(float progress) const {
  std::int32_t count = 0;
  for (const TeamProgressWagonCount& row : TeamProgressWagonCounts) {
    if (static_cast<float>(row.MinProgress) <= progress) count = std::max(count, row.WagonCount);
  }
  return count;
}
