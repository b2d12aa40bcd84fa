/*
 * Works out leaderboards afresh on request: the others' progress follows from the clock and the
 * definitions, and the player's share comes from the competition model or from counters in the
 * game's memory. CountForCommunities raises those counters, Board reads them, and a claim on a
 * community board leaves a flag there. A claim command first has its board read into the models,
 * so that they pay for the rank seen, and then the flag is set or the placement counted.
 * TakeCommunityPrizes and TakeCompetitionPrize go the same way without a command. As boards are
 * not stored here, progress must depend only on such lasting inputs, or ranks would change between
 * two looks.
 */
#include "server/rules/Boards.h"

#include <fmt/format.h>

#include "model/communities/CommunityModel.h"
#include "model/competitions/CompetitionModel.h"
#include "model/competitions/PlacementsModel.h"
#include "model/core/Records.h"
#include "model/definitions/CommunityContributionDefinition.h"
#include "model/definitions/CompetitionPlacementDefinition.h"
#include "model/events/EventsModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/values/SpecialArticles.h"
#include "server/rules/Offers.h"
#include "server/rules/Turn.h"
#include "utils/text/FormatExtensions.h"

namespace server {
namespace {

// Both lists need the same length, because AddRivals chooses between them in one conditional
// expression. A name's place in its list, counted from 1, is its player id, sets its pace and ends
// its profile id, so a change of order changes who wins.
constexpr std::array Rivals{"Agnes", "Bertram", "Carys", "Dylan", "Elinor", "Felix", "Gwenda", "Hector", "Imogen"};
constexpr std::array Masters{"Jenna", "Kenver", "Loveday", "Merrick", "Nessa", "Oscar", "Phoebe", "Rufus", "Stella"};
constexpr const char* Contributions = CommunityModel::ContributionCategory;

/// What the player has brought in for a community: in one round, or with round 0 in the whole event.
std::string Brought(std::int32_t communityId, std::int32_t round) {
  // CountForCommunities keeps the count for round 0 separately; it is no sum of the rounds.
  // Someone who brings 40 during round 1 and 10 between rounds has 40 under round 1 and 50 under
  // round 0.
  return fmt::format("{}{} round {}", CommunityMemory, communityId, round);
}

// Category and bracket belong to the key, so that each round, the whole contest and the
// contributions of one community can be claimed once each.
std::string Claimed(const LeaderboardData& board) {
  return fmt::format("{}{} claimed {} {}", CommunityMemory, board.LeaderboardId, board.Category, board.Bracket);
}

/// Others were there first: they win a tie.
Shared<ProgressData> Entry(std::int32_t id, std::string name, std::int32_t progress, std::string group) {
  // LastUpdate keeps its default here, while OwnEntry sets it to the present: the tie is decided
  // by that. Avatars go round from 1 to 4, so id 4 gets 1 and id 7 gets 4.
  return MakeShared<ProgressData>(ProgressData{.PlayerId = id,
                                               .AvatarId = 1 + id % 4,
                                               .PlayerName = std::move(name),
                                               .Progress = static_cast<float>(progress),
                                               .LeaderboardGroupId = std::move(group)});
}

Shared<ProgressData> OwnEntry(const World& game, std::int32_t progress, std::string group) {
  const PlayerSessionData& player = *game.Models().GetReadOnly<IPlayerModel>()->GetPlayer().SessionData;
  // A player id that is not a number becomes 0.
  const auto entry =
      Entry(FormatExtensions::TryParseInt(player.PlayerId).value_or(0), player.PlayerName, progress, std::move(group));
  entry->AvatarId = player.AvatarId;
  entry->LastUpdate = WholeSeconds(game.ServerTime());
  return entry;
}

/// As the player is called and looks now.
Shared<ProgressData> CompetitionEntry(const World& game, const std::string& id) {
  const Shared<ProgressData> known = game.Models().Get<CompetitionModel>()->GetLocalPlayer(id);
  // Null means that the player has not joined: FillCompetition then leaves them out, and Enter
  // makes a new entry.
  if (!known) return nullptr;
  const PlayerSessionData& player = *game.Models().GetReadOnly<IPlayerModel>()->GetPlayer().SessionData;
  // A copy, so that the new name and avatar do not alter the entry in the model.
  auto entry = MakeShared<ProgressData>(*known);
  entry->PlayerName = player.PlayerName;
  entry->AvatarId = player.AvatarId;
  return entry;
}

/// From 0 to 1.
double PartOf(DateTime from, DateTime to, DateTime now) {
  // Before the start this is 0 and after the end 1; three hours into twelve give 0.25. A span
  // shorter than a second counts as one second, which avoids a division by zero.
  return std::clamp((now - from).TotalSeconds() / std::max((to - from).TotalSeconds(), 1.0), 0.0, 1.0);
}

/// They go on until the end, a task of five stars at a time. A season of the last level is for masters.
void AddRivals(LeaderboardData& board, const CompetitionSessionData& competition, DateTime now) {
  constexpr std::int32_t StarsOfTask = 5;
  const bool areMasters = competition.Type == CompetitionType::Prestige;
  const double part = PartOf(competition.StartsAt, competition.FinishesAt, now);
  std::int32_t place = 0;
  for (const char* rival : areMasters ? Masters : Rivals) {
    ++place;
    // Cutting off the fraction makes rivals advance by whole tasks. Halfway through, the fourth
    // has 3 * 4 * 0.5 = 6 tasks and so 30 stars; at the end the first has 15 stars and the ninth
    // 135.
    const auto tasks = static_cast<std::int32_t>(3 * place * part);
    board.Progresses.push_back(Entry(place, rival, StarsOfTask * tasks, "group-" + competition.CompetitionId));
    // Their profiles: content/documents.
    board.Progresses.back()->FirebaseUid = fmt::format("{}-{}", areMasters ? "master" : "rival", place);
  }
}

void FillCompetition(const World& game, LeaderboardData& board) {
  if (const auto own = CompetitionEntry(game, board.LeaderboardId)) board.Progresses.push_back(own);
  const auto competition = game.Models().Get<CompetitionModel>()->FindCompetition(board.LeaderboardId);
  // For a competition that the model does not know, the board keeps the gem prizes from Board and
  // has no rivals.
  if (!competition) return;
  AddRivals(board, *competition->SessionData, game.ServerTime());
  board.Rewards = competition->SessionData->Rewards;
}

void FillContributions(const World& game, LeaderboardData& board, std::int32_t communityId) {
  const std::int32_t brought = game.Memory(Brought(communityId, 0));
  const Shared<EventData> event = game.Models().Get<EventsModel>()->GetByCommunityId(communityId);
  const auto own = OwnEntry(game, brought, CommunityModel::PlayerContributionId);
  // Nothing can be claimed while the event still runs, even with enough brought in, since the rank
  // may still change.
  own->Claimable = event && event->Availability().HasEnded(game.ServerTime()) &&
                   brought >= game.Definitions().Get<CommunityDefinition>(communityId)->MinRequiredProgressForReward;
  own->RewardClaimed = game.Memory(Claimed(board)) != 0;
  // The player's entry is on the board by now, so the size minus one used below is the number of
  // brackets and cannot wrap around. With three brackets, only the first three of the five prizes
  // remain.
  board.Progresses.push_back(own);
  // The others come as brackets, each with what it takes to get in.
  for (const auto& bracket : game.Definitions().Get<CommunityContributionDefinition>()) {
    if (bracket->CommunityId != communityId) continue;
    // At least 1, because it divides the amount needed: position 1 takes 150, position 10 takes 15
    // and position 100 takes 1.
    const std::int32_t position = std::max(bracket->Position, 1);
    board.Progresses.push_back(Entry(position, "", 150 / position, fmt::format("contribution-top-{}", position)));
    board.Progresses.back()->LastUpdate = DateTime::MaxValue();  // whoever has as much is in
  }
  // Whoever is in none of them has no rank, and no reward.
  board.Rewards.resize(std::min(board.Rewards.size(), board.Progresses.size() - 1));
}

/// A round pays when it is over and the player has done their share; the whole contest when all rounds are.
void AddOwnShare(const World& game, const LeaderboardData& board, const CommunityData& community, ProgressData& team) {
  const auto& rounds = community.CommunityContestRoundDefinitions;
  const auto hasEnded = [&](const auto& round) { return round->HasEnded(game.ServerTime()); };
  std::int32_t brought = 0;
  // The whole contest adds up its rounds instead of reading round 0, as that count also holds what
  // came in between rounds.
  if (board.Category == CommunityData::TEAM_WINNER_CATEGORY) {
    for (const auto& round : rounds) brought += game.Memory(Brought(community.CommunityId(), round->Round));
    team.Claimable =
        std::ranges::all_of(rounds, hasEnded) && brought >= community.CommunityDefinition->MinRequiredProgressForReward;
  } else {
    // Without a round for this bracket nothing is claimable, but what was brought in under that
    // bracket still adds to the progress below.
    const auto round = community.FindRound(board.Bracket);
    brought = game.Memory(Brought(community.CommunityId(), board.Bracket));
    team.Claimable = round && hasEnded(round) && brought >= round->MinRequiredProgressForClaimReward;
  }
  if (board.Category == CommunityModel::TeamCategory) {
    constexpr std::int32_t OnePercent = 15;  // of what a team brings in
    // Whole percents only: 44 brought in add 2. A team at 88 whose player brought in 200 would get
    // 13 more and stops at 100.
    team.Progress = std::min(team.Progress + static_cast<float>(brought / OnePercent), 100.F);
  } else {
    team.Progress += static_cast<float>(brought);
  }
  team.RewardClaimed = game.Memory(Claimed(board)) != 0;
}

/// From 1 for the weakest. The teams change places from one season to the next.
std::int32_t StrengthOf(const World& game, const CommunityTeamDefinition& team) {
  const auto teams = game.Definitions().Get<CommunityTeamDefinition>(
      [&](const CommunityTeamDefinition& other) { return other.CommunityId == team.CommunityId; });
  // The count of past seasons shifts each team by one step. With four teams, team 4 has strength 4
  // in the first season and 1 + (4 - 1 + 1) % 4 = 1 in the next. Consecutive ids keep the
  // strengths distinct.
  const std::int32_t seasons = game.Memory(PastSeasonsMemory + std::to_string(team.CommunityId));
  return 1 + (team.Id - 1 + seasons) % static_cast<std::int32_t>(teams.size());
}

/// What the others of a team bring in during one round, or with round 0 during all of them: the same each hour.
std::int32_t CatchOfOthers(const World& game, const CommunityTeamDefinition& team, std::int32_t round) {
  double rounds = 0;
  for (const auto& row : game.Definitions().Get<CommunityContestRoundDefinition>()) {
    if (row->CommunityId != team.CommunityId || (round != 0 && row->Round != round)) continue;
    // A finished round adds 1, a running one its elapsed part and a future one nothing. With
    // strength 2 a round is worth 700, so one finished round and half of another make 1050.
    rounds += PartOf(row->StartsAt, row->EndsAt, game.ServerTime());
  }
  return static_cast<std::int32_t>(rounds * (300 + 200 * StrengthOf(game, team)));
}

void FillTeams(const World& game, LeaderboardData& board, std::int32_t communityId) {
  const Shared<CommunityData> joined = game.Models().Get<CommunityModel>()->FindCommunity(communityId);
  for (const auto& team : game.Definitions().Get<CommunityTeamDefinition>()) {
    if (team->CommunityId != communityId) continue;
    // Outside the contest's rounds a team's progress is a percentage.
    const std::int32_t progress = board.Category == CommunityModel::TeamCategory
                                      ? 20 + 17 * StrengthOf(game, *team)
                                      : CatchOfOthers(game, *team, board.Bracket);
    // The team id as text is also the group, by which FindOwn finds the player's team again.
    board.Progresses.push_back(Entry(team->Id, "", progress, std::to_string(team->Id)));
    board.Progresses.back()->Bracket = board.Bracket;
    board.Progresses.back()->Claimable = false;  // unset counts as yes
    // This has to follow the default above, because it decides anew whether the player's own team
    // can claim. Teams the player is not in stay unclaimable.
    if (joined && joined->TeamId() == team->Id) AddOwnShare(game, board, *joined, *board.Progresses.back());
  }
  // The client ranks teams in the order in which they come.
  board.Progresses = Ranked(std::move(board.Progresses));
}

/// The board that a claim in a community is about.
LeaderboardData ClaimedBoard(const Turn& turn) {
  // Everything here comes from the command and its arguments, so the call before the claim and the
  // one after it arrive at the same category and bracket, and thus at the same claimed flag.
  const std::string id = std::to_string(turn.Number("CommunityId"));
  if (turn.Command == "Community:ClaimReward")
    return Board(turn.Game, CommunityData::TEAM_CATEGORY, id, turn.Number("Round"));
  const bool isWinner = turn.Command == "Community:ClaimWinnerReward";
  return Board(turn.Game, isWinner ? CommunityData::TEAM_WINNER_CATEGORY : Contributions, id, 0);
}

/// Whoever is in it already is told so again: a client that asks twice has not heard it.
void Enter(const Turn& turn, const std::string& id) {
  Shared<ProgressData> entry = CompetitionEntry(turn.Game, id);
  // A newcomer starts at 0, in the same group text that AddRivals gives to the rivals.
  if (!entry) entry = OwnEntry(turn.Game, 0, "group-" + id);
  turn.Game.Push("LeaderBoard:UpdatePlayerProgress",
                 json::object{{"LeaderBoardId", id}, {"ProgressData", Json(*entry)}});
}

void EnterCompetition(const Turn& turn) { Enter(turn, turn.Text("CompetitionId")); }

/// Its pass goes on sale, and whoever joins a season of the last level is ranked in it.
void EnterSeason(const Turn& turn) {
  const auto season = turn.Game.Definitions().Get<PrestigeDefinition>(turn.Number("DefinitionId"));
  OfferPasses(turn.Game, season->MilestoneIds(),
              turn.Game.Models().Get<PrestigeModel>()->FindPeriod(season->Id)->Availability.EndsAt);
  // Seasons below the last level end here with their passes on sale. The same goes for the last
  // level when no prestige competition is found.
  const auto competition = turn.Game.Models().Get<CompetitionModel>()->FindActualCompetition(CompetitionType::Prestige);
  if (competition && season->PrestigeType == PrestigeTypes::LAST_LEVEL) Enter(turn, competition->Id());
}

/// The player's own entry on a board of a community, or that of their team.
Shared<ProgressData> FindOwn(const LeaderboardData& board, const CommunityData& community) {
  // Contributions are ranked by player and the contest by team, hence the two kinds of group. The
  // result may be null, and callers check for it.
  return board.GetPlayerTeam(board.Category == Contributions ? CommunityModel::PlayerContributionId
                                                             : std::to_string(community.TeamId()));
}

/// Before a claim the models here learn the board that the player has seen, and so pay for the same rank.
void ReadCompetitionBoard(const Turn& turn) {
  const std::string id = turn.Text("CompetitionId");
  // Rivals are handed over too, since the player's rank depends on them. Looping over a member of
  // the returned board keeps the whole temporary alive until the loop ends.
  for (const Shared<ProgressData>& entry : Board(turn.Game, CompetitionModel::LeaderBoardCategory, id, 0).Progresses) {
    turn.Game.Models().Get<CompetitionModel>()->UpdatePlayerProgress(id, entry);
  }
}

// The competition must be known to the model, as its session data tells the type. Each message
// carries the new totals of one entry, not the difference.
void CountPlacement(World& game, const std::string& id) {
  const GameModelContext& models = game.Models();
  for (const CompetitionPlacementEntry& entry :
       Placements(game.Definitions(), models.Get<PlacementsModel>()->GetCompetitionPlacements(),
                  models.Get<CompetitionModel>()->FindCompetition(id)->SessionData->Type,
                  models.Get<CompetitionModel>()->GetPlayerProgress(id)))
    game.Push("Placement:Competition:Change", json::object{{"Competition", Json(entry)}});
}

void CountClaimed(const Turn& turn) { CountPlacement(turn.Game, turn.Text("CompetitionId")); }

/// The same for the board of a community, which also says whether there is anything to claim.
void ReadCommunityBoard(const Turn& turn) {
  const auto communities = turn.Game.Models().Get<CommunityModel>();
  const Shared<CommunityData> community = communities->FindCommunity(turn.Number("CommunityId"));
  if (!community) return;
  const LeaderboardData board = ClaimedBoard(turn);
  const Shared<ProgressData> own = FindOwn(board, *community);
  // Refused before any board reaches the models, if the player has no entry or the entry is not
  // claimable.
  if (!own || !own->IsRewardClaimable()) return turn.Game.Refuse(turn.Command);
  if (board.Category == Contributions)
    return communities->ContributionLeaderBoard()->OnLeaderBoardUpdateResponse(board);
  // The winner of the contest has a board of its own in the model; the rounds have one each, found
  // by the bracket.
  const bool isWinner = board.Category == CommunityData::TEAM_WINNER_CATEGORY;
  (isWinner ? community->TeamContestWinnerLeaderBoard : community->GetTeamContestLeaderBoardHandler(board.Bracket))
      ->UpdateLeaderboard(board);
}

// From the next time the board is built, the player's entry counts as claimed.
void CloseCommunityBoard(const Turn& turn) { turn.Game.Memory(Claimed(ClaimedBoard(turn))) = 1; }

}  // namespace

LeaderboardData Board(const World& game, const std::string& category, const std::string& id, std::int32_t bracket) {
  // These three are set before filling, because the fill functions derive the claimed flag and the
  // others' progress from them.
  LeaderboardData board{.LeaderboardId = id, .Bracket = bracket, .Category = category};
  // Prizes by rank, so third place gets 20 gems. A known competition replaces them with its own,
  // and contributions may shorten the list. A community id that is no number leaves these prizes
  // on a board without entries.
  for (const std::int32_t gems : {50, 30, 20, 10, 5}) board.Rewards.emplace_back(Articles(SpecialArticles::Gems, gems));
  if (category == CompetitionModel::LeaderBoardCategory) {
    FillCompetition(game, board);
  } else if (const std::optional<std::int32_t> communityId = FormatExtensions::TryParseInt(id)) {
    (category == Contributions ? FillContributions : FillTeams)(game, board, *communityId);
  }
  return board;
}

std::int32_t CatchOfAllTeams(World& game, std::int32_t communityId) {
  // The player's own share is included through their team. The sum of whole numbers stays exact in
  // a float up to about 16.7 million.
  float sum = 0;
  for (const auto& team : Board(game, CommunityData::TEAM_WINNER_CATEGORY, std::to_string(communityId), 0).Progresses)
    sum += team->Progress;
  return static_cast<std::int32_t>(sum);
}

void NoteWinners(World& game) {
  const auto communities = game.Models().Get<CommunityModel>();
  for (const Shared<CommunitySessionData>& joined : communities->Data->SelectedCommunityTeams) {
    const Shared<CommunityData> community = communities->FindCommunity(joined->CommunityId);
    for (const auto& round : community->CommunityContestRoundDefinitions) {
      // The model gets the standings of a round before the round is put forward for the winner
      // list. Rounds are not filtered here by whether they are over.
      community->GetTeamContestLeaderBoardHandler(round->Round)
          ->UpdateLeaderboard(
              Board(game, CommunityData::TEAM_CATEGORY, std::to_string(joined->CommunityId), round->Round));
      communities->TryAddToWinnerList(*community, *round);
    }
  }
}

void RankAmongRivals(const Shared<ProgressData>& own, const CompetitionSessionData& competition, DateTime now) {
  // The board shares the caller's entry instead of copying it, so the position that sorting writes
  // stays in that entry after the board is gone.
  LeaderboardData board{.Progresses = {own}};
  AddRivals(board, competition, now);
  board.SortProgress();
}

std::vector<CompetitionPlacementEntry> Placements(const Definitions& definitions,
                                                  const std::vector<CompetitionPlacementEntry>& known,
                                                  CompetitionType type, float progress) {
  const auto kinds = definitions.Get<CompetitionPlacementDefinition>();
  // The order of the definitions matters: prestige competitions count under the last kind, all
  // other types under the first. There has to be at least one.
  const auto kind = type == CompetitionType::Prestige ? kinds.back() : kinds.front();
  std::vector<CompetitionPlacementEntry> changed;
  // Each competition counts twice, under its kind and in the cumulative entry. Only these two come
  // back, as copies, and the known entries stay unchanged.
  for (const std::int32_t id : {kind->Id, CompetitionPlacementEntry::CUMULATIVE_PLACEMENT_ID}) {
    const auto before = std::ranges::find(known, id, &CompetitionPlacementEntry::DefinitionId);
    CompetitionPlacementEntry entry = before == known.end() ? CompetitionPlacementEntry{id} : *before;
    // Progress loses its fraction before it is multiplied: 12.9 at a unit score of 2 adds 24, not
    // 25.
    entry.Progress += static_cast<std::int32_t>(progress) * kind->UnitScore;
    ++entry.Count;
    changed.push_back(entry);
  }
  return changed;
}

void RankPlayer(World& game) {
  const auto competitions = game.Models().Get<CompetitionModel>();
  for (const Shared<CompetitionData>& competition : competitions->Competitions()) {
    // Competitions without an entry of the player are passed over.
    if (const Shared<ProgressData> own = competitions->GetLocalPlayer(competition->Id()))
      RankAmongRivals(own, *competition->SessionData, game.ServerTime());
  }
}

void CountForCommunities(World& game, std::int32_t articleId, std::int32_t amount) {
  const DateTime now = game.ServerTime();
  for (const Shared<EventData>& event : game.Models().Get<EventsModel>()->GetEvents()) {
    const auto community = game.Models().Get<CommunityModel>()->FindCommunity(event->Definition->CommunityId);
    if (!community || community->CommunityDefinition->ArticleIdToCollect != articleId) continue;
    if (!event->Availability().IsPlayable(now)) continue;
    // The total grows whenever the event is playable, the rounds below only while they run. If two
    // rounds overlap, the same goods count in both.
    game.Memory(Brought(community->CommunityId(), 0)) += amount;
    for (const auto& round : community->CommunityContestRoundDefinitions) {
      if (round->HasStarted(now) && !round->HasEnded(now))
        game.Memory(Brought(community->CommunityId(), round->Round)) += amount;
    }
    // The team message carries the new total, so it is built from the progress before this
    // delivery plus the amount.
    const CommunitySessionData team{community->CommunityId(), community->TeamId(), community->Progress() + amount};
    game.Push("CommunityTeam:Progress:Update", json::object{{"Team", Json(team)}});
  }
}

void TakeCommunityPrizes(World& game, std::int32_t communityId, std::vector<ItemVO>& prizes) {
  const Shared<CommunityData> community = game.Models().Get<CommunityModel>()->FindCommunity(communityId);
  if (!community) return;
  const auto take = [&](const std::string& category, std::int32_t round) {
    LeaderboardData board = Board(game, category, std::to_string(communityId), round);
    const Shared<ProgressData> own = FindOwn(board, *community);
    if (!own || !own->IsRewardClaimable()) return;
    // Sorting comes before the position is read, since contributions are not yet ranked. The entry
    // is shared with the board and stays valid while the list is rearranged.
    board.SortProgress();
    std::ranges::copy(RewardOfRank(board.Rewards, own->Position), std::back_inserter(prizes));
    // Set even if the rank earned nothing, so that the same board is not paid out on another call.
    game.Memory(Claimed(board)) = 1;
  };
  for (const auto& round : community->CommunityContestRoundDefinitions)
    take(CommunityData::TEAM_CATEGORY, round->Round);
  take(CommunityData::TEAM_WINNER_CATEGORY, 0);
  take(Contributions, 0);
}

void TakeCompetitionPrize(World& game, const CompetitionData& competition, std::vector<ItemVO>& prizes) {
  const Shared<ProgressData> own = game.Models().Get<CompetitionModel>()->GetLocalPlayer(competition.Id());
  // Covers both a player who never joined and a prize already taken, so a second call adds
  // nothing.
  if (!own || own->RewardClaimed) return;
  RankAmongRivals(own, *competition.SessionData, game.ServerTime());
  std::ranges::copy(competition.GetRewardForRank(own->Position), std::back_inserter(prizes));
  // No claim command runs on this path, so the placement that CountClaimed would count is counted
  // here.
  CountPlacement(game, competition.Id());
  own->RewardClaimed = true;
}

// In rows with two functions the Read one has to run first. CloseCommunityBoard sets the very flag
// that marks the board as claimed, and the other way round ReadCommunityBoard would meet a claimed
// board.
void RegisterBoardRules(Rules& rules) {
  rules.Add({
      {StartCompetitionInput::AsyncCommandName, &EnterCompetition},
      {"Prestige:Activate", &EnterSeason},
      {"Competition:ClaimReward", &CountClaimed, &ReadCompetitionBoard},
      {"Community:ClaimReward", &CloseCommunityBoard, &ReadCommunityBoard},
      {"Community:ClaimWinnerReward", &CloseCommunityBoard, &ReadCommunityBoard},
      {"CommunityContribution:ClaimReward", &CloseCommunityBoard, &ReadCommunityBoard},
  });
}

}  // namespace server
