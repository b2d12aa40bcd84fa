#pragma once
#include <optional>

#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/RegionQuestDefinition.h"
#include "model/leaderboards/LeaderboardData.h"
#include "model/player/PlayerModel.h"
#include "model/values/RewardVO.h"
#include "server/Records.h"
#include "server/World.h"

namespace server {

/// A command that was carried out, as the rules look at it.
struct Turn {
  World& Game;
  const std::string& Command;
  const json::object& Input;

  std::int32_t Number(std::string_view parameter) const;
  std::string Text(std::string_view parameter) const;
};

inline std::string TimeIn(const World& game, double seconds) {
  return WholeSeconds(game.ServerTime().AddSeconds(seconds)).ToText();
}
inline std::string Never() { return DateTime::MinValue().ToText(); }

inline std::int32_t LevelOf(const World& game) { return game.Models().GetReadOnly<IPlayerModel>()->Level(); }
/// Whether the player has the city whose people come by the hour and travel.
bool HasGrowingCity(const World& game);
inline ItemVO Articles(std::int32_t id, std::int32_t amount) { return ItemVO::FromArticle({id, amount}); }

/// An id that none of the player's trains or buildings has or had; a new player owns some already.
std::int32_t NextInstanceId(World& game, const std::string& kind, const json::array& owned);

/// Some cargo that this player can bring: what their trains fetch, or what factories make of it.
ArticleVO RandomCargo(World& game, ArticleType type = ArticleType::RawMaterial);
/// Something else comes in the place of what the player replaces.
void AvoidNextTime(World& game, const std::vector<ArticleVO>& goods);
/// Some of this article; none while the player cannot get it.
std::optional<ArticleVO> CargoOf(World& game, std::int32_t articleId);
/// Some of what the workshops of this event make, if it has any.
ArticleVO EventCargo(World& game, std::int32_t eventId);
/// The effort that goods take, counted in timber. Rewards follow it.
std::int32_t WorthOf(const World& game, const std::vector<ArticleVO>& goods);
/// What an event pays for goods of this worth, wherever they are delivered.
ItemVO LightFor(std::int32_t worth);

/// What the next chapter of a place's story asks for; none when the story is over or the player is not far enough.
std::optional<ArticleVO> CargoOfChapter(World& game, std::int32_t jobLocationId, std::int32_t chaptersTold);

template <class Items>
const auto& AnyOf(World& game, const Items& items) {
  if (std::empty(items)) throw std::logic_error("The game data offers nothing to choose from");
  return items[static_cast<std::size_t>(game.Random(static_cast<std::int32_t>(std::size(items))))];
}

/// Fills what has become empty since the last time.
void BeginSession(World& game);

// The answers, by subject.

void FillJobs(World& game);
/// Between sessions only: no push takes a job away.
void DropExpiredJobs(World& game);
void AvoidJob(const Turn& turn);
void ReplaceJob(const Turn& turn);
void FinishJob(const Turn& turn);

void SpawnBuilding(const Turn& turn);
void AvoidBuildingTask(const Turn& turn);
void GiveBuildingTask(const Turn& turn);
void SpawnLoopBuilding(const Turn& turn);
void GiveLoopBuildingTask(const Turn& turn);
/// The game stores no building with a task, so such a task was still on its way: the building gets one afterwards.
void HoldUnsentTask(const Turn& turn);
void GiveHeldTask(const Turn& turn);
void DeliverBuilding(World& game, std::int32_t definitionId);
/// Whether the player's buildings can still be upgraded so often.
bool HasBuildingUpgrades(const World& game, std::int32_t count);
/// The tools and plans that its next steps take and of which the player has too few.
std::vector<std::int32_t> ToolsForGrowingCity(World& game);

/// Those that cost nothing come one at a time.
bool IsFairCount(const Turn& turn);
void OpenBoughtContainers(const Turn& turn);
/// Shows the content of a container, or the one train when the container holds nothing else.
void OpenContainers(World& game, std::int32_t containerId, std::int32_t count);
void DeliverTrain(World& game, std::int32_t definitionId);

/// The first one, and one for a player who comes back: the shop asks only for the successor of one that it shows.
void FillDailyOffer(World& game);
/// For a player who has none yet. One that has run out is renewed when the player asks, and so only once.
void OpenDailyOffer(World& game);
/// They grow with the player's region, also those that came before it.
void RestateBargains(World& game);
void RefreshDailyOffer(const Turn& turn);
/// The special offer that comes with the player's new level, if any.
void MakeLevelOffer(World& game);
/// Those of earlier levels come and go, one after the other.
void RepeatLevelOffer(World& game);
/// Earlier versions sold them for longer.
void EndOffersWithEvents(World& game);
/// The offers that unlock a track of this event, until it ends.
void OfferEventPass(World& game, std::int32_t eventId);
/// Near the end of a track, the offer that sells what is missing.
void OfferRestOfTrack(World& game, std::int32_t milestoneId, std::int32_t progress);
void CompleteBoughtTracks(const Turn& turn);
void OfferPasses(World& game, const std::vector<std::int32_t>& tracks, DateTime until);
void RefreshMarket(const Turn& turn);
void SellVoucher(const Turn& turn);
bool HasMonthlyDayBegun(const Turn& turn);
void ChangeMonthlyReward(const Turn& turn);
void SetNextFreeVideo(const Turn& turn);

void FillHarbour(World& game);
void OfferShip(const Turn& turn);
bool HasTickets(const Turn& turn);
void UseTicket(const Turn& turn);
void SellTicket(const Turn& turn);
void AvoidShipContract(const Turn& turn);
void OfferShipContract(const Turn& turn);
/// Events open their first slots empty.
void FillShipContracts(World& game);

void PlaceWhistle(const Turn& turn);
void CountWhistle(const Turn& turn);

void AvoidTask(const Turn& turn);
void GiveTask(const Turn& turn);
void FillTaskListRewards(World& game);
void GiveContract(const Turn& turn);
/// At some levels, until the player has said yes or no.
void AskForRating(World& game);
void StopAskingForRating(const Turn& turn);
bool WasAskedForRating(const Turn& turn);
void GoToStore(const Turn& turn);
void RenamePlayer(const Turn& turn);
void OpenGuild(const Turn& turn);
void JoinGuild(const Turn& turn);
void LeaveGuild(const Turn& turn);
void RedeemGiftCode(const Turn& turn);
bool IsOfferWallReward(const Turn& turn);
/// A client that begins loads the gift with its state.
void ForgetGiftCode(World& game);
void RememberOfferWallClaim(const Turn& turn);

/// A board with the player among rivals.
LeaderboardData Board(World& game, const std::string& category, const std::string& id, std::int32_t bracket);
/// As the teams' standings add up.
std::int32_t CatchOfAllTeams(World& game, std::int32_t communityId);
/// Badges count a competition's reward before the player has looked at its board.
void RankPlayer(World& game);
void EnterCompetition(const Turn& turn);
void EnterSeason(const Turn& turn);
/// Before a claim the models here learn the board that the player has seen, and so pay for the same rank.
void ReadCompetitionBoard(const Turn& turn);
void ReadCommunityBoard(const Turn& turn);
void CountPlacement(const Turn& turn);
void CloseCommunityBoard(const Turn& turn);
void CountForCommunities(World& game, std::int32_t articleId, std::int32_t amount);

/// These two bring the pushes of the same batch up to date: else they would take back what the player has collected
/// since, and the player would collect it again.
void RestateAchievement(const Turn& turn);
void RestateRegion(const Turn& turn);

/// Counts what the player did for achievements, tasks and the company.
void CountAction(World& game, std::string_view action, std::int32_t amount);
/// Counts an article for the milestones, competitions and communities that collect it.
void CountArticle(World& game, std::int32_t articleId, std::int32_t amount);
/// The teams of an event go on while the player rests, and so do the tracks that they fill together.
void TellSharedTracks(World& game);
/// The quests of a region appear with the player level that opens it.
void OpenRegions(World& game);
/// A track with a reward of its own gives it for a video, again and again.
void OpenFreeVideos(World& game);
/// Counts a finished job for its region.
void CountJob(World& game, std::int32_t jobLocationId, RegionQuestType type);

}  // namespace server
