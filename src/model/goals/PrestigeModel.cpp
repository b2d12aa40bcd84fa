/*
 * Pairs prestige sessions with their definitions and finds the period that can be played at server
 * time. Get is more than a lookup: it runs the activate command for a player who has not joined,
 * and that command marks the session through FindPeriod. The milestone counts go through Get as
 * well, so asking for a count can also join the player.
 */
#include "model/goals/PrestigeModel.h"

#include "framework/logging/Log.h"
#include "model/competitions/CompetitionModel.h"
#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/definitions/Definitions.h"
#include "model/events/MilestoneModel.h"
#include "model/player/PlayerModel.h"

// The session parameter is moved from first, so Availability reads the SessionData member. This
// relies on SessionData being declared before Availability, since members are initialised in that
// order.
PrestigeData::PrestigeData(Shared<PrestigeSessionData> session, Row<PrestigeDefinition> definition)
    : SessionData(std::move(session)),
      Definition(std::move(definition)),
      Availability{SessionData->ActivationDate, SessionData->StartDate, SessionData->EndDate,
                   SessionData->ExpirationDate} {}

void PrestigeModel::Init() {
  if (!Data) return;
  Log::Debug("Prestige count: " + std::to_string(Data->size()));
  for (const Shared<PrestigeSessionData>& session : *Data) {
    _periods.push_back(
        MakeShared<PrestigeData>(session, Context().Definitions().Get<PrestigeDefinition>(session->DefinitionId)));
  }
}

bool PrestigeModel::CanParticipate(const std::string& type) const {
  const auto first = FindFirst(_periods, [&](const PrestigeData& period) { return period.PrestigeType() == type; });
  // False as well when no period of the type exists.
  return first && Context().Get<PlayerModel>()->Level() >= first->Definition->LevelFrom;
}

Shared<PrestigeData> PrestigeModel::FindPeriod(std::int32_t definitionId) const {
  const auto seasons =
      FindAll(_periods, [&](const PrestigeData& period) { return period.DefinitionId() == definitionId; });
  const auto played = FindFirst(
      seasons, [&](const PrestigeData& period) { return period.Availability.IsPlayable(Context().ServerTime()); });
  // With no seasons, played is already empty and is returned as it is. If an ended season comes
  // first and a playable one second, the second is returned; if neither is playable, the first.
  return played || seasons.empty() ? played : seasons.front();
}

Shared<PrestigeData> PrestigeModel::Get(const std::string& type) {
  // Tested before anything else, so a player below the level is never joined by the call further
  // down.
  if (!CanParticipate(type)) return {};
  const Shared<PrestigeData> period = FindFirst(_periods, [&](const PrestigeData& item) {
    return item.PrestigeType() == type && item.Availability.IsPlayable(Context().ServerTime());
  });
  // Once the command has set HasJoined, later calls skip it, so repeated queries do not send it
  // again.
  if (period && !period->HasJoined()) {
    Context().CommandProcessor().Process(ActivatePrestigeCommandInput{.DefinitionId = period->Definition->Id});
  }
  return period;
}

std::int32_t PrestigeModel::CountPrestigeMilestoneRewards(const std::string& prestigeType) {
  const Shared<PrestigeData> period = Get(prestigeType);
  if (!period) return 0;
  const auto milestones = Context().Get<MilestoneModel>();
  std::int32_t count = 0;
  for (const std::int32_t id : period->Definition->MilestoneIds()) {
    // Only the ad hoc type leaves out locked milestones; for other types the unclaimed count is
    // added without asking about the lock.
    if (prestigeType == PrestigeTypes::AD_HOC && milestones->IsMilestoneLocked(id)) continue;
    count += milestones->GetUnclaimedMilestonesCount(id);
  }
  return count;
}

std::int32_t PrestigeModel::CountClaimablePrestigeLeaderBoardRewards() const {
  return Context().Get<CompetitionModel>()->CountClaimableRewards(CompetitionType::Prestige);
}

std::int32_t PrestigeModel::CountAllRewards(const std::string& prestigeType) {
  // The competition's part does not depend on the type, so adding up the totals of two types would
  // count it twice.
  return CountClaimablePrestigeLeaderBoardRewards() + CountPrestigeMilestoneRewards(prestigeType);
}

class ActivatePrestigeCommand : public CommandBase<GameModelContext, ActivatePrestigeCommandInput> {
  const CommandOutput* Execute(const ActivatePrestigeCommandInput& input) override {
    const Shared<PrestigeData> period = Context().Get<PrestigeModel>()->FindPeriod(input.DefinitionId);
    if (!period) return nullptr;
    period->SessionData->HasJoined = true;
    return CommandOutput::Server();
  }
};

void RegisterPrestigeCommands(Commands& commands) {
  commands.Add<ActivatePrestigeCommand>({.CommandName = "Prestige:Activate"});
}
