/*
 * Grants the reward of the current day and takes over new tracks from the server. A claim command
 * goes through TryClaim, which checks the track, adds the reward and marks the track as claimed;
 * the day itself does not move here. A backend command later brings the next track through Update,
 * and that ends the claimed state.
 */
#include "model/rewards/MonthlyRewardsModel.h"

#include "framework/logging/Log.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/shop/ContainerModel.h"

void MonthlyRewardsModel::ClaimReward() {
  // Remembers the track object itself instead of setting a flag. GetMonthlyRewardData compares it
  // with Data, so today counts as claimed for as long as Data is this same object.
  _claimedTrack = Data;
  Context().Trigger(OnMonthlyRewardClaimed{});
}

bool MonthlyRewardsModel::AreEnabled() const {
  const auto feature = Context().Definitions().Find<GameFeatureDefinition>(MonthlyRewardsFeatureId);
  // The feature must be defined and enabled, and its level itself is enough: with PlayerLevel 10,
  // a player of level 10 has the rewards and one of level 9 does not.
  return feature && feature->Enabled && Context().GetReadOnly<IPlayerModel>()->Level() >= feature->PlayerLevel;
}

void MonthlyRewardsModel::Update(const Shared<MonthlyRewardSessionData>& session) {
  // Without a session the current track stays in place and no event is sent.
  if (!session) return Log::Error("Invalid MonthlyRewardSessionData sent from a server.");
  // A new object differs from _claimedTrack, so IsTodayClaimed becomes false without any reset.
  // Changing the old object in place would leave it true.
  Data = session;
  Context().Trigger(OnMonthlyRewardsChanged{});
}

namespace {

/// False, with a line in the log, when today's reward is gone.
bool TryClaim(GameModelContext& context, VideoReward isVideoReward) {
  const auto model = context.Get<MonthlyRewardsModel>();
  const MonthlyRewardsData data = model->GetMonthlyRewardData();
  // True just when both hold: the track is not claimable and its ExpireAt has been reached. A
  // claimable track passes whatever the time.
  if (data.IsTodayRewardExpired(context.ServerTime())) {
    Log::Error("Monthly reward is already restarted or in reset progress phase.");
    return false;
  }
  // Day counts from 0, so with 30 rewards day 29 is the last to pass and 30 stops here. Without
  // this check GetTodayReward would throw from at().
  if (data.CurrentDayProgress() >= data.GetAllDaysInMonth()) {
    Log::Error("All monthly rewards are already claimed.");
    return false;
  }
  GameModelExtensions::AddReward(context, data.GetTodayReward(), isVideoReward);
  // Comes after AddReward, so that whoever hears OnMonthlyRewardClaimed finds the reward already
  // granted.
  model->ClaimReward();
  if (!isVideoReward && data.GetTodayReward().HasItems(ItemType::Container)) {
    context.Trigger(ContainerModel::OnContainerExpected{});
  }
  return true;
}

}  // namespace

class ClaimMonthlyRewardCommand : public CommandBase<GameModelContext, ClaimMonthlyRewardInput> {
  const CommandOutput* Execute(const ClaimMonthlyRewardInput&) override {
    return TryClaim(Context(), NoVideo) ? CommandOutput::Server() : nullptr;
  }
};

class ClaimVideoMonthlyRewardCommand : public CommandBase<GameModelContext, ClaimMonthlyRewardWithVideoInput> {
  const CommandOutput* Execute(const ClaimMonthlyRewardWithVideoInput&) override {
    return TryClaim(Context(), WithVideo) ? CommandOutput::Server() : nullptr;
  }
};

/// The server answers both with the track as it goes on.
class ContinueMonthlyRewardProgress : public EmptyCommand<GameModelContext, ContinueMonthlyRewardInput> {};
class ResetMonthlyRewardCommand : public EmptyCommand<GameModelContext, ResetMonthlyRewardInput> {};

void RegisterMonthlyRewardCommands(Commands& commands) {
  commands.Add<ClaimMonthlyRewardCommand>({.CommandName = "MonthlyReward:Claim"});
  commands.Add<ClaimVideoMonthlyRewardCommand>({.CommandName = "MonthlyReward:ClaimWithVideoReward"});
  commands.Add<ContinueMonthlyRewardProgress>({.CommandName = "MonthlyReward:Continue"});
  commands.Add<ResetMonthlyRewardCommand>({.CommandName = "MonthlyReward:Reset"});
}

struct MonthlyRewardChangeData {
  Shared<MonthlyRewardSessionData> Reward;
};
BOOST_DESCRIBE_STRUCT(MonthlyRewardChangeData, (), (Reward))

class ChangeMonthlyRewardsCommand : public BackendCommandBase<GameModelContext, MonthlyRewardChangeData> {
  void Execute(const MonthlyRewardChangeData& data) override {
    // A missing track is passed on as it is, because Update checks for it and logs it.
    Context().Get<MonthlyRewardsModel>()->Update(data.Reward);
  }
};

void RegisterMonthlyRewardBackendCommands(BackendCommands& commands) {
  commands.Add<ChangeMonthlyRewardsCommand>({.CommandName = "MonthlyReward:Change"});
}
