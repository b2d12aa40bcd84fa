/*
 * Shows finished tasks and claimable rewards of the default competition, and fetches the final
 * leaderboard once a competition is over. Each pass, by event or by the timer, first sees whether
 * a board is due and then sets the badges.
 */
#include "app/badges/CompetitionNotificationHelper.h"

#include "model/competitions/CompetitionModel.h"
#include "model/goals/TaskListModel.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/badges/NotificationConstants.h"

CompetitionNotificationHelper::CompetitionNotificationHelper(PresentationContext& context)
    : NotificationHelper(context) {
  RefreshOn<PlayerModel::OnPlayerLevelUpEvent, TaskListEvents::OnTaskUpdated, TaskListEvents::OnTaskRemoved,
            CompetitionEvents::OnCompetitionRewardClaimedEvent>();
  RefreshEverySecond();
  UpdateModel();
}

void CompetitionNotificationHelper::UpdateModel() {
  // Prestige has no badge here, but its final board is fetched as well.
  for (const CompetitionType type : {CompetitionType::Default, CompetitionType::Prestige}) AskForFinalBoard(type);
  const ICompetitionModel& competitions = *Model<ICompetitionModel>();
  Set(NotificationConstants::FinishedCompetitionTasks, competitions.GetCompletedTaskCount(CompetitionType::Default));
  Set(NotificationConstants::ClaimableCompetitionRewards, competitions.CountClaimableRewards(CompetitionType::Default));
}

void CompetitionNotificationHelper::AskForFinalBoard(CompetitionType type) const {
  constexpr double SecondsBetween = 30;
  ICompetitionModel& competitions = *Model<ICompetitionModel>();
  const DateTime now = Context().ServerTime();
  const Shared<CompetitionData> competition = competitions.FindActualCompetition(type);
  // Leaves out competitions that the player has not joined and those whose final data is there.
  if (!competition || competition->HasFinalData || !competitions.HasPlayerJoinedCompetition(competition->Id())) return;
  const DateTime finalFrom = competition->Availability.EndsAt.AddSeconds(1);  // by the server's clock too
  // UpdateModel comes every second, so this spaces the requests. With an end at 12:00:00 and
  // AskedAt at 12:00:10, the next goes out from 12:00:40.
  if (now < std::max(finalFrom, competition->AskedAt.AddSeconds(SecondsBetween))) return;
  competitions.RequestLeaderBoardUpdate(competition->Id());
}
