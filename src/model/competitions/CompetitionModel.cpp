/*
 * Keeps the running competitions and, for each id, the progress entries of its players. Saved
 * sessions, board answers and single pushes all pass through UpdatePlayerProgress, which merges an
 * entry into the known one or adds it. Places are not kept up to date on arrival:
 * GetActualPlayerProgressList ranks the entries and writes the places into them. Boards are
 * requested one at a time until one that was asked for after the end has come. StoreData writes
 * the player's own entry back into the session, from which Init restores it.
 */
#include "model/competitions/CompetitionModel.h"

#include "framework/logging/Log.h"
#include "model/communities/GuildModel.h"
#include "model/competitions/PlacementsModel.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/definitions/Definitions.h"
#include "model/goals/TaskListModel.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/shop/ContainerModel.h"

namespace {

/// Stars only grow in a competition. Fewer than before were counted earlier, and have come late.
void TakeOver(const ProgressData& entry, ProgressData& known) {
  // The copy is needed because UpdateValues overwrites the known entry. If 120 stars are known and
  // an entry with 90 comes late, the 120 and their time are put back. An equal count is not
  // treated as late.
  const ProgressData before = known;
  known.UpdateValues(entry);
  if (entry.Progress >= before.Progress) return;
  known.Progress = before.Progress;
  known.LastUpdate = before.LastUpdate;
}

}  // namespace

// The session must not be null. Availability reads its dates before it is moved into SessionData,
// which relies on Availability being declared first in the class: members are initialised in that
// order, not in the order written here.
CompetitionData::CompetitionData(Shared<CompetitionSessionData> session, Row<PresentationDefinition> commonDefinition)
    : Availability{DateTime(), session->StartsAt, session->FinishesAt, session->ExpiresAt},
      SessionData(std::move(session)),
      CommonDefinition(std::move(commonDefinition)) {}

RewardVO CompetitionData::GetRewardForRank(std::int32_t position) const {
  return RewardOfRank(SessionData->Rewards, position);
}

void CompetitionModel::Init() {
  _leaderBoardService =
      std::make_unique<LeaderBoardService>(Context().Services()->LeaderBoards(), LeaderBoardCategory, 0);
  if (!Data) Data = MakeShared<SessionData>();
  // AddCompetition appends to Data, so the old list is taken out first. Walking Data itself would
  // grow it under the loop and double the sessions.
  for (const auto& session : std::exchange(*Data, {})) AddCompetition(session);
}

void CompetitionModel::AddCompetition(const Shared<CompetitionSessionData>& session) {
  Data->push_back(session);
  _competitionData.push_back(MakeShared<CompetitionData>(
      session, Context().Definitions().Get<PresentationDefinition>(session->PresentationDataId)));
  // Must follow the push into _competitionData, since UpdatePlayerProgress ignores a competition
  // it cannot find.
  if (session->Progress) UpdatePlayerProgress(session->CompetitionId, session->Progress);
}

// Saves only the player's own entry, or null when there is none; the rivals come again with the
// next board.
void CompetitionModel::StoreData() {
  for (const auto& session : *Data) session->Progress = GetLocalPlayer(session->CompetitionId);
}

void CompetitionModel::UpdatePlayerProgress(const std::string& id, const Shared<ProgressData>& entry) {
  if (!FindCompetition(id)) return;
  ProgressList& entries = _playerProgresses[id];
  const std::string playerId = std::to_string(entry->PlayerId);
  if (const Shared<ProgressData> known = FindPlayerEntry(entries, playerId)) {
    // Changed in place, so whoever holds this entry sees the new values.
    TakeOver(*entry, *known);
  } else {
    entries.push_back(entry);
    // Reached only when the player's entry is new, so later updates do not announce the joining
    // again.
    if (playerId == Context().Get<PlayerModel>()->Id()) {
      Context().Trigger(CompetitionEvents::OnPlayerJoinedCompetitionEvent{.CompetitionId = id});
    }
  }
  Context().Trigger(CompetitionEvents::OnLeaderBoardUpdatedEvent{.CompetitionId = id});
}

Shared<ProgressData> CompetitionModel::GetLocalPlayer(const std::string& id) const {
  const auto found = _playerProgresses.find(id);
  return found == _playerProgresses.end() ? nullptr
                                          : FindPlayerEntry(found->second, Context().Get<PlayerModel>()->Id());
}

// Also false when the player has no entry, so it does not by itself mean that a reward is waiting.
bool CompetitionModel::IsCompetitionRewardClaimed(const std::string& id) const {
  const Shared<ProgressData> player = GetLocalPlayer(id);
  return player && player->RewardClaimed;
}

// Ranks the entries anew, so the reward matches the current place. The competition must be known
// and the player must have an entry in it.
RewardVO CompetitionModel::GetPlayerRewardForCompetition(const std::string& id, const std::string& playerId) const {
  return FindCompetition(id)->GetRewardForRank(FindPlayerEntry(GetActualPlayerProgressList(id), playerId)->Position);
}

void CompetitionModel::ClaimCompetitionReward(const std::string& id) {
  GetLocalPlayer(id)->RewardClaimed = true;
  Context().Trigger(CompetitionEvents::OnCompetitionRewardClaimedEvent{.CompetitionId = id});
}

// Once enrolment is over, a competition is found only for a player who has joined it, and only
// until it expires. The time is read once, so all candidates are judged at the same moment.
Shared<CompetitionData> CompetitionModel::FindActualCompetition(CompetitionType type) const {
  const DateTime now = Context().ServerTime();
  return FindFirst(_competitionData, [&](const CompetitionData& competition) {
    return competition.CompetitionType() == type && !competition.Availability.HasExpired(now) &&
           (!competition.HasEnrollExpired(now) || HasPlayerJoinedCompetition(competition.Id()));
  });
}

Shared<CompetitionData> CompetitionModel::FindCompetition(const std::string& id) const {
  return FindFirst(_competitionData, [&](const CompetitionData& competition) { return competition.Id() == id; });
}

ProgressList CompetitionModel::GetActualPlayerProgressList(const std::string& id) const {
  const auto found = _playerProgresses.find(id);
  if (found == _playerProgresses.end()) return {};
  ProgressList ranked = Ranked(found->second);
  std::int32_t position = 0;
  // Places start at 1, so three entries get 1, 2 and 3. They are written into the shared entries
  // themselves, which is why a call that drops the result still has an effect.
  for (const Shared<ProgressData>& entry : ranked) {
    entry->Position = ++position;
    entry->EventId = id;
  }
  return ranked;
}

float CompetitionModel::GetPlayerProgress(const std::string& id) const {
  const Shared<ProgressData> player = GetLocalPlayer(id);
  return player ? player->Progress : 0;
}

// An entry alone is not enough: it must also have been given a group.
bool CompetitionModel::HasPlayerEnrolledToGroup(const std::string& id) const {
  const Shared<ProgressData> player = GetLocalPlayer(id);
  return player && !player->LeaderboardGroupId.empty();
}

// One request runs at a time, whichever competition it is for. A refused request returns without
// calling onUpdateReceived.
void CompetitionModel::RequestLeaderBoardUpdate(const std::string& id, std::function<void()> onUpdateReceived) {
  const Shared<CompetitionData> competition = FindCompetition(id);
  if (!competition || competition->HasFinalData || _isWaitingForResponse) return;
  // Taken when asking, not when the answer comes. A board asked for just before the end may lack
  // the last stars, so it does not count as final even if it arrives afterwards.
  const bool hasEnded = competition->Availability.HasEnded(Context().ServerTime());
  competition->AskedAt = Context().ServerTime();
  // Set before the request, so that an answer given at once can clear it again.
  _isWaitingForResponse = true;
  _leaderBoardService->RequestLeaderBoard(
      id, [this, hasEnded, onUpdateReceived = std::move(onUpdateReceived)](const Shared<LeaderboardData>& board) {
        // Cleared first, and without a board too, so the callback may ask again and a failed
        // request does not block later ones.
        _isWaitingForResponse = false;
        if (board) OnLeaderBoardUpdateResponse(*board, hasEnded);
        if (onUpdateReceived) onUpdateReceived();
      });
}

void CompetitionModel::OnLeaderBoardUpdateResponse(const LeaderboardData& data, bool lastUpdate) {
  for (const Shared<ProgressData>& entry : data.Progresses) UpdatePlayerProgress(data.LeaderboardId, entry);
  const Shared<CompetitionData> competition = FindCompetition(data.LeaderboardId);
  if (!competition) return;
  competition->UpdateRewards(data.Rewards);
  GetActualPlayerProgressList(data.LeaderboardId);  // gives each entry its position
  // From here on RequestLeaderBoardUpdate refuses this competition.
  if (lastUpdate) competition->HasFinalData = true;
}

std::int32_t CompetitionModel::GetCompletedTaskCount(CompetitionType type) const {
  const Shared<CompetitionData> competition = FindActualCompetition(type);
  // Tasks count only while the competition runs; CountClaimableRewards is the opposite and needs
  // it to be over.
  if (!competition || competition->Availability.HasEnded(Context().ServerTime())) return 0;
  const Shared<TaskListData> tasks = Context().Get<TaskListModel>()->FindTaskList(competition->Id());
  return tasks ? tasks->CountDoneTasks(Context().ServerTime()) : 0;
}

std::int32_t CompetitionModel::CountClaimableRewards(CompetitionType type) const {
  const Shared<CompetitionData> competition = FindActualCompetition(type);
  if (!competition || !competition->Availability.HasEnded(Context().ServerTime()) ||
      !HasPlayerEnrolledToGroup(competition->Id()))
    return 0;
  // Not null here, because HasPlayerEnrolledToGroup has already found the entry. The result is 1
  // at most, as a competition pays one reward for the place.
  const Shared<ProgressData> player = GetLocalPlayer(competition->Id());
  return !player->RewardClaimed && !competition->GetRewardForRank(player->Position).IsEmpty() ? 1 : 0;
}

bool CompetitionModel::IsCompetitionActive() const {
  const Shared<CompetitionData> competition = FindActualCompetition(CompetitionType::Default);
  return competition && Context().Get<PlayerModel>()->Level() >= competition->SessionData->LevelFrom;
}

class ClaimCompetitionRewardCommand : public CommandBase<GameModelContext, ClaimCompetitionRewardInput> {
  const CommandOutput* Execute(const ClaimCompetitionRewardInput& input) override {
    const auto competitions = Context().Get<CompetitionModel>();
    const std::string& id = input.CompetitionId;
    if (!competitions->HasPlayerJoinedCompetition(id) || competitions->IsCompetitionRewardClaimed(id)) {
      Log::Error("There is no reward to claim. competition=" + id, "ClaimCompetitionRewardCommand");
      return nullptr;
    }
    const RewardVO reward = competitions->GetPlayerRewardForCompetition(id, Context().Get<PlayerModel>()->Id());
    GameModelExtensions::AddReward(Context(), reward);
    // Marks the entry after the grant; a second claim then stops at the check above.
    competitions->ClaimCompetitionReward(id);
    if (reward.HasItems(ItemType::Container)) Context().Trigger(ContainerModel::OnContainerExpected{});
    return CommandOutput::Server();
  }
};

class RequestLeaderboardUpdate : public CommandBase<GameModelContext, RequestLeaderboardUpdateInput> {
  const CommandOutput* Execute(const RequestLeaderboardUpdateInput&) override { return CommandOutput::Client(); }
};

void RegisterCompetitionCommands(Commands& commands) {
  commands.Add<ClaimCompetitionRewardCommand>({.CommandName = "Competition:ClaimReward"});
  commands.Add<RequestLeaderboardUpdate>({});
}

struct UpdatePlayerProgressData {
  std::string LeaderBoardId;
  // The leading :: is needed because the member has the same name as its type.
  Shared<::ProgressData> ProgressData;
};
BOOST_DESCRIBE_STRUCT(UpdatePlayerProgressData, (), (LeaderBoardId, ProgressData))

class UpdatePlayerProgressCommand : public BackendCommandBase<GameModelContext, UpdatePlayerProgressData> {
  void Execute(const UpdatePlayerProgressData& data) override {
    Context().Get<CompetitionModel>()->UpdatePlayerProgress(data.LeaderBoardId, data.ProgressData);
  }
};

void RegisterCompetitionBackendCommands(BackendCommands& commands) {
  // Shares its name with the communities' board command and differs from it in DataMember.
  commands.Add<UpdatePlayerProgressCommand>(
      {.CommandName = "LeaderBoard:UpdatePlayerProgress", .DataMember = "ProgressData"});
}
