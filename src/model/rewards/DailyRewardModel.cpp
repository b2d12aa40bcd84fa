/*
 * Grants the current daily reward, with or without a video, and marks it as expired. Both commands
 * get the reward from FindReward, which refuses an expired one, then add it to the player and call
 * Claim. They differ in the time that is tested against the expiry and in the video flag.
 */
#include "model/rewards/DailyRewardModel.h"

#include "framework/logging/Log.h"
#include "model/core/CommandOutput.h"
#include "model/rewards/RewardUtils.h"
#include "model/shop/ContainerModel.h"

// Neither checks nor grants anything; the commands do both before they call it.
void DailyRewardModel::Claim() {
  _dailyReward.SetExpired();
  Context().Trigger(OnDailyRewardClaimed{});
}

namespace {

/// Today's reward, or none and a line in the log when it was over at that time.
const RewardVO* FindReward(GameModelContext& context, DateTime time) {
  const DailyRewardData& data = context.Get<DailyRewardModel>()->GetData();
  // Day is an index from 0 into Rewards, and at() throws when it lies outside the list.
  if (!data.IsExpired(time)) return &data.SessionData->Rewards.at(static_cast<std::size_t>(data.SessionData->Day));
  Log::Error("Trying to claim Daily reward, however it's already expired.");
  return nullptr;
}

}  // namespace

class ClaimDailyRewardCommand : public CommandBase<GameModelContext, ClaimDailyRewardInput> {
  const CommandOutput* Execute(const ClaimDailyRewardInput&) override {
    const RewardVO* reward = FindReward(Context(), Context().ServerTime());
    if (reward == nullptr) return nullptr;
    GameModelExtensions::AddReward(Context(), *reward);
    Context().Get<DailyRewardModel>()->Claim();
    // Follows the claim, and only for a reward that includes a container.
    if (reward->HasItems(ItemType::Container)) Context().Trigger(ContainerModel::OnContainerExpected{});
    return CommandOutput::Server();
  }
};

/// A video that began in time counts, however long it took.
class ClaimDailyRewardWithVideoCommand : public CommandBase<GameModelContext, ClaimDailyRewardWithVideoInput> {
  const CommandOutput* Execute(const ClaimDailyRewardWithVideoInput& input) override {
    const RewardVO* reward = FindReward(Context(), input.VideoStartedAt);
    if (reward == nullptr) return nullptr;
    GameModelExtensions::AddReward(Context(), *reward, WithVideo);
    Context().Get<DailyRewardModel>()->Claim();
    return CommandOutput::Server();
  }
};

void RegisterDailyRewardCommands(Commands& commands) {
  commands.Add<ClaimDailyRewardCommand>({.CommandName = "DailyReward:Claim"});
  commands.Add<ClaimDailyRewardWithVideoCommand>({.CommandName = "DailyReward:ClaimWithVideoReward"});
}
