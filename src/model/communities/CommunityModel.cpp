/*
 * Keeps one CommunityData for each community that the player has joined, and answers from it which
 * rewards are open and who has won. Init builds two boards that the communities share, then
 * rebuilds the list from the saved session records and starts a chain of board requests. The
 * boards of contest rounds belong to the CommunityData instead. Winners are saved in
 * Data->ContestWinners, and 0 stands for no winner throughout. Claim commands check, grant the
 * reward, mark the entry and then trigger events, while pushes from the backend go through
 * FindCommunity into the same objects.
 */
#include "model/communities/CommunityModel.h"

#include <fmt/format.h>

#include "framework/logging/Log.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/rewards/RewardUtils.h"
#include "model/shop/ContainerModel.h"
#include "utils/text/FormatExtensions.h"

using namespace GameSettingConst;

// Both boards are made before the check for data, so their getters have something to return even
// when no communities came. On that path no board is requested and no completion event is
// triggered.
void CommunityModel::Init() {
  _teamLeaderBoard =
      MakeShared<LeaderBoardHandler>(Context(), TeamCategory, GetRefreshInterval(COMMUNITY_TEAM_BOARD_INTERVAL));
  _contributionLeaderBoard = MakeShared<LeaderBoardHandler>(Context(), ContributionCategory,
                                                            GetRefreshInterval(COMMUNITY_CONTRIBUTION_BOARD_INTERVAL));
  if (!Data) {
    Log::Debug("No communities has been received from server.", "CommunityModel");
    Data = MakeShared<SessionData>();
    return;
  }
  // Null records must go before RequestInitialWinnerData, because GetWinner searches this list.
  std::erase(Data->ContestWinners, nullptr);
  // AddCommunity fills only _playerCommunities, so the list being walked here does not grow under
  // the loop.
  for (const Shared<CommunitySessionData>& session : Data->SelectedCommunityTeams) AddCommunity(session);
  RequestInitialWinnerData(0, 0);
}

std::int32_t CommunityModel::GetRefreshInterval(std::string_view setting) const {
  return Context().Definitions().GetGameSettingIntOrDefault(MODULE_EVENTS, setting, 0);
}

void CommunityModel::AddCommunity(const Shared<CommunitySessionData>& session) {
  _playerCommunities.push_back(
      MakeShared<CommunityData>(Context(), session, GetRefreshInterval(COMMUNITY_TEAM_BOARD_INTERVAL)));
}

// Both lists have to grow: lookups use _playerCommunities, while Init rebuilds that list from
// SelectedCommunityTeams. Data must be set, which Init sees to.
void CommunityModel::RegisterPlayerToCommunityTeam(std::int32_t communityId, std::int32_t teamId) {
  const auto session = MakeShared<CommunitySessionData>(CommunitySessionData{communityId, teamId});
  AddCommunity(session);
  Data->SelectedCommunityTeams.push_back(session);
}

// Walks by calling itself with the next pair of indices. With three rounds of which the first two
// have winners, (0, 0) and (0, 1) each request a board, (0, 2) finds no winner and triggers the
// completion event, and the walk goes on at (1, 0). The event can therefore come more than once.
void CommunityModel::RequestInitialWinnerData(std::size_t community, std::size_t round) {
  // Ends the walk, and also covers an empty list, where 0 equals the size at once.
  if (community == _playerCommunities.size()) return;
  const CommunityData& data = *_playerCommunities[community];
  const auto& rounds = data.CommunityContestRoundDefinitions;
  const auto complete = [this] { Context().Trigger(OnLeaderBoardInitialUpdateCompleted{}); };
  if (rounds.empty()) return _teamLeaderBoard->RequestLeaderBoardUpdate(data.CommunityId(), complete);
  // The range check has to come first: after the last round's board the index equals
  // rounds.size().
  if (round < rounds.size() && GetWinner(data.CommunityId(), rounds[round]->Round) != 0) {
    const auto& board = data.GetTeamContestLeaderBoardHandler(rounds[round]->Round);
    // The next step waits for this board's answer. The indices are captured by value, and they
    // still mean the same community if the list has grown meanwhile, since communities are only
    // appended.
    return board->RequestLeaderBoardUpdate(
        [this, community, round] { RequestInitialWinnerData(community, round + 1); });
  }
  complete();
  RequestInitialWinnerData(community + 1, 0);
}

Shared<CommunityData> CommunityModel::FindCommunity(std::int32_t communityId) const {
  return FindFirst(_playerCommunities, [&](const CommunityData& item) { return item.CommunityId() == communityId; });
}

// Not const, because asking may also record winners. A community without rounds is judged by the
// shared team board; one with rounds is claimable if a round's board or the overall winners' board
// has a reward.
bool CommunityModel::IsCommunityRewardClaimable(std::int32_t communityId) {
  const Shared<CommunityData> community = FindCommunity(communityId);
  if (!community) return false;
  const auto& rounds = community->CommunityContestRoundDefinitions;
  if (rounds.empty()) return _teamLeaderBoard->IsRewardClaimable(communityId, std::to_string(community->TeamId()));
  bool isClaimable = false;
  // Runs to the end although one claimable round would settle the answer, because each pass may
  // also record that round's winner.
  for (const auto& round : rounds) {
    TryAddToWinnerList(*community, *round);
    isClaimable |= community->GetTeamContestLeaderBoardHandler(round->Round)->IsRewardClaimable();
  }
  return isClaimable || community->TeamContestWinnerLeaderBoard->IsRewardClaimable();
}

// Can be called again and again: a recorded round is left alone, and one that could not be settled
// is tried anew next time.
void CommunityModel::TryAddToWinnerList(const CommunityData& community, const CommunityContestRoundDefinition& round) {
  const TeamLeaderBoardHandler& board = *community.GetTeamContestLeaderBoardHandler(round.Round);
  // Until the board is final the leading team may still change, and a recorded winner is not
  // replaced here.
  if (!board.IsFinal(community.CommunityId(), round.EndsAt)) return;
  if (GetWinner(community.CommunityId(), round.Round) != 0) return;
  // Ranked here alone: the entries keep the places that their board gave them, which are shown and paid.
  const ProgressList teams = Ranked(board.GetActualPlayerProgressListUnsorted());
  // An empty board records nothing, so GetWinner stays at 0 for this round.
  if (teams.empty()) return;
  // On a team board the entry's PlayerId carries the id of the team.
  const std::int32_t winner = teams.front()->PlayerId;
  // The values follow the order of the fields: community, team, round. All three have the same
  // type, so a swap would compile unnoticed.
  Data->ContestWinners.push_back(
      MakeShared<ContestWinnerSessionData>(ContestWinnerSessionData{community.CommunityId(), winner, round.Round}));
  Log::Debug(fmt::format("Community winner added for round: {}; teamId: {}", round.Round, winner));
}

bool CommunityModel::IsContributionRewardClaimable(std::int32_t communityId) const {
  return _contributionLeaderBoard->IsRewardClaimable(communityId, PlayerContributionId);
}

float CommunityModel::TryGetPlayerTeamProgress(std::int32_t communityId) const {
  // Id 0 stands for an event without a community, so no board is searched for it.
  if (communityId == 0) {
    Log::Error("Current event does not contain a community");
    return 0;
  }
  const Shared<CommunityData> community = FindCommunity(communityId);
  // A community that the player has not joined is looked up with team 0, so a miss ends in the
  // same error line as a missing team.
  const std::int32_t teamId = community ? community->TeamId() : 0;
  const Shared<ProgressData> team = _teamLeaderBoard->GetPlayerTeam(communityId, std::to_string(teamId));
  if (team) return team->Progress;
  Log::Error(fmt::format("Team {} could not be found in community {}", teamId, communityId));
  return 0;
}

// Both ids have to match, since a round number alone does not tell communities apart: round 1 of
// community 5 is not round 1 of community 7.
std::int32_t CommunityModel::GetWinner(std::int32_t communityId, std::int32_t round) const {
  const auto winner = FindFirst(Data->ContestWinners, [&](const ContestWinnerSessionData& item) {
    return item.CommunityId == communityId && item.Round == round;
  });
  return winner ? winner->CommunityTeamId : 0;
}

std::int32_t CommunityModel::GetOverallWinner(const Shared<TeamLeaderBoardHandler>& handler) const {
  if (!handler) return 0;
  // One round that has not ended is enough for 0. If rounds 1 and 2 are over and round 3 is
  // running, Find returns round 3 and the board is not read. The search uses the definitions, so
  // it does not depend on the player having joined.
  const auto open = Context().Definitions().Find<CommunityContestRoundDefinition>([&](const auto& round) {
    return round.CommunityId == handler->CommunityId && !round.HasEnded(Context().ServerTime());
  });
  if (open) return 0;
  const ProgressList teams = handler->GetActualPlayerProgressListUnsorted();
  return teams.empty() ? 0 : teams.front()->TeamId();
}

// The reference stays valid after the local pointer is gone, because _playerCommunities holds the
// object and nothing here removes from that list.
CommunityData& CommunityModel::GetCommunity(std::int32_t communityId) const {
  const Shared<CommunityData> community = FindCommunity(communityId);
  if (!community) throw std::invalid_argument("No community with id=" + std::to_string(communityId));
  return *community;
}

// Entries are matched by group id, which is the team id as text on the team board and
// PlayerContributionId on the contribution board.
RewardVO CommunityModel::GetPlayerReward(const LeaderBoardHandler& board, std::int32_t communityId,
                                         const std::string& groupId) const {
  const auto entry = FindFirst(board.GetActualPlayerProgressList(communityId),
                               [&](const ProgressData& item) { return item.LeaderboardGroupId == groupId; });
  return entry->Reward;
}

RewardVO CommunityModel::GetPlayerRewardForCommunityTeamBoard(std::int32_t communityId) const {
  return GetPlayerReward(*_teamLeaderBoard, communityId, std::to_string(GetCommunity(communityId).TeamId()));
}

RewardVO CommunityModel::GetPlayerRewardForContributionBoard(std::int32_t communityId) const {
  // GetCommunity returns the community with this same id; what the detour adds is the exception
  // for one that is not joined.
  return GetPlayerReward(*_contributionLeaderBoard, GetCommunity(communityId).CommunityId(), PlayerContributionId);
}

void CommunityModel::ClaimCommunityReward(std::int32_t communityId) {
  const std::string teamId = std::to_string(GetCommunity(communityId).TeamId());
  // Marked before the event, so listeners already find the entry claimed.
  _teamLeaderBoard->GetPlayerTeam(communityId, teamId)->RewardClaimed = true;
  Context().Trigger(OnCommunityRewardClaimedEvent{.CommunityId = communityId});
}

void CommunityModel::ClaimContributionReward(std::int32_t communityId) {
  _contributionLeaderBoard->GetPlayerTeam(communityId, PlayerContributionId)->RewardClaimed = true;
  Context().Trigger(OnContributionRewardClaimedEvent{.CommunityId = communityId});
}

namespace {

/// The reward for the place that the server's board gives the player's team, once.
const CommandOutput* ClaimTeamReward(GameModelContext& context, const TeamLeaderBoardHandler& board) {
  board.GetActualPlayerProgressListUnsorted();  // fills the places in
  const Shared<ProgressData> team = board.GetPlayerTeam();
  // A refused claim returns nullptr before anything is granted or marked.
  if (!team || !team->IsRewardClaimable()) return nullptr;
  const RewardVO reward = team->Reward;
  GameModelExtensions::AddReward(context, reward);
  // Has to precede both events, whose listeners may look at the entry again.
  team->RewardClaimed = true;
  if (reward.HasItems(ItemType::Container)) context.Trigger(ContainerModel::OnContainerExpected{});
  context.Trigger(CommunityModel::OnCommunityRewardClaimedEvent{.CommunityId = board.CommunityId});
  return CommandOutput::Server();
}

}  // namespace

// The input's Category is not read here; community and round alone choose the board.
class ClaimCommunityTeamRewardCommand : public CommandBase<GameModelContext, ClaimCommunityTeamRewardInput> {
  const CommandOutput* Execute(const ClaimCommunityTeamRewardInput& input) override {
    const Shared<CommunityData> community = Context().Get<CommunityModel>()->FindCommunity(input.CommunityId);
    if (!community) return nullptr;
    const auto round = community->FindRound(input.Round);
    // The round number comes from the input, so it is checked against the community's rounds
    // before it selects a board. Server time decides whether the round is over.
    if (!round || !round->HasEnded(Context().ServerTime())) return nullptr;
    return ClaimTeamReward(Context(), *community->GetTeamContestLeaderBoardHandler(input.Round));
  }
};

// There is no round to check, so the overall board itself says whether a reward is open.
// ClaimTeamReward then checks the team's own entry once more.
class ClaimCommunityWinnerRewardCommand : public CommandBase<GameModelContext, ClaimCommunityWinnerRewardInput> {
  const CommandOutput* Execute(const ClaimCommunityWinnerRewardInput& input) override {
    const Shared<CommunityData> community = Context().Get<CommunityModel>()->FindCommunity(input.CommunityId);
    if (!community || !community->TeamContestWinnerLeaderBoard->IsRewardClaimable()) return nullptr;
    return ClaimTeamReward(Context(), *community->TeamContestWinnerLeaderBoard);
  }
};

// Goes through the model rather than ClaimTeamReward, because contributions are kept on one board
// shared by all communities.
class ClaimCommunityContributionRewardCommand
    : public CommandBase<GameModelContext, ClaimCommunityContributionRewardInput> {
  const CommandOutput* Execute(const ClaimCommunityContributionRewardInput& input) override {
    const auto communities = Context().Get<CommunityModel>();
    const RewardVO reward = communities->GetPlayerRewardForContributionBoard(input.CommunityId);
    if (!communities->IsContributionRewardClaimable(input.CommunityId)) return nullptr;
    GameModelExtensions::AddReward(Context(), reward);
    communities->ClaimContributionReward(input.CommunityId);
    if (reward.HasItems(ItemType::Container)) Context().Trigger(ContainerModel::OnContainerExpected{});
    return CommandOutput::Server();
  }
};

void RegisterCommunityCommands(Commands& commands) {
  commands.Add<ClaimCommunityTeamRewardCommand>({.CommandName = "Community:ClaimReward"});
  commands.Add<ClaimCommunityWinnerRewardCommand>({.CommandName = "Community:ClaimWinnerReward"});
  commands.Add<ClaimCommunityContributionRewardCommand>({.CommandName = "CommunityContribution:ClaimReward"});
}

struct UpdateTeamProgressData {
  CommunitySessionData Team;
};
// Reflection sees only the members listed here, so a new field has to be added to this line as
// well.
BOOST_DESCRIBE_STRUCT(UpdateTeamProgressData, (), (Team))

class UpdateTeamProgress : public BackendCommandBase<GameModelContext, UpdateTeamProgressData> {
  void Execute(const UpdateTeamProgressData& data) override {
    const Shared<CommunityData> community = Context().Get<CommunityModel>()->FindCommunity(data.Team.CommunityId);
    // Of the pushed record only the community id and the progress are used. A push for a community
    // that is not joined is dropped.
    if (community) community->UpdateProgress(data.Team.Progress);
  }
};

struct LeaderboardUpdatedData {
  std::string Category;
  LeaderboardData Data;
};
BOOST_DESCRIBE_STRUCT(LeaderboardUpdatedData, (), (Category, Data))

class LeaderboardUpdated : public BackendCommandBase<GameModelContext, LeaderboardUpdatedData> {
  void Execute(const LeaderboardUpdatedData& data) override {
    // Board ids arrive as text: "12" becomes 12, and text that is no number becomes 0, which
    // normally finds no community and ends the command.
    const std::int32_t communityId = FormatExtensions::TryParseInt(data.Data.LeaderboardId).value_or(0);
    const Shared<CommunityData> community = Context().Get<CommunityModel>()->FindCommunity(communityId);
    if (!community) return;
    // A category other than the overall one is taken for a contest round, with Bracket as the
    // round number.
    const bool isOverall = data.Category == CommunityData::TEAM_WINNER_CATEGORY;
    const auto& board = isOverall ? community->TeamContestWinnerLeaderBoard
                                  : community->GetTeamContestLeaderBoardHandler(data.Data.Bracket);
    board->UpdateLeaderboard(data.Data);
  }
};

void RegisterCommunityBackendCommands(BackendCommands& commands) {
  commands.Add<UpdateTeamProgress>({.CommandName = "CommunityTeam:Progress:Update"});
  // The competitions register a command under this same name. The two differ in DataMember, which
  // is "Data" here and "ProgressData" there.
  commands.Add<LeaderboardUpdated>({.CommandName = "LeaderBoard:UpdatePlayerProgress", .DataMember = "Data"});
}
