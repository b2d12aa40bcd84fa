/*
 * Collects, cancels and spawns whistles, which are addressed by category and position. The two
 * player commands look the whistle up, return null if it is absent or may not be handled yet, and
 * otherwise remove it. The backend command takes a whistle from its message and hands it to the
 * model.
 */
#include "model/whistles/WhistleCommands.h"

#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/rewards/RewardUtils.h"
#include "model/warehouse/WarehouseModel.h"
#include "model/whistles/WhistleModel.h"

/// Whether it is time, and whether the video was watched, is up to the screen.
class CollectWhistleCommand : public CommandBase<GameModelContext, CollectWhistleInput> {
  const CommandOutput* Execute(const CollectWhistleInput& input) override {
    const auto whistles = Context().Get<WhistleModel>();
    const Shared<WhistleData> whistle = whistles->GetWhistleByCategoryAndPos(input.Category, input.Position);
    // The reward has to fit before anything is added, because Add itself does not ask for room.
    if (!whistle || !GameModelExtensions::CanAddReward(Context(), whistle->Reward())) return nullptr;
    const RewardVO& reward = whistle->Reward();
    // Only the articles of the reward are stocked, as this overload skips other kinds. A reward
    // without a list gives an empty span.
    Context().Get<WarehouseModel>()->Add(std::span(reward.begin(), reward.end()));
    // The reward is a reference obtained from the whistle, so it is used up before the whistle is
    // removed.
    whistles->RemoveWhistle(whistle);
    return CommandOutput::Server();
  }
};

class CancelWhistleCommand : public CommandBase<GameModelContext, CancelWhistleInput> {
  const CommandOutput* Execute(const CancelWhistleInput& input) override {
    const auto whistles = Context().Get<WhistleModel>();
    const Shared<WhistleData> whistle = whistles->GetWhistleByCategoryAndPos(input.Category, input.Position);
    // Cancelling is possible from the moment of expiry on; a whistle that expires exactly now
    // passes.
    if (!whistle || whistle->SessionData->ExpiresAt > Context().ServerTime()) return nullptr;
    whistles->RemoveWhistle(whistle);
    return CommandOutput::Server();
  }
};

void RegisterWhistleCommands(Commands& commands) {
  commands.Add<CollectWhistleCommand>({.CommandName = "Whistle:Collect"});
  commands.Add<CancelWhistleCommand>({.CommandName = "Whistle:Cancel"});
}

struct WhistleReceivedData {
  Shared<WhistleSessionData> Whistle;
};
BOOST_DESCRIBE_STRUCT(WhistleReceivedData, (), (Whistle))

/// A new whistle takes the place of an old one.
class WhistleReceivedCommand : public BackendCommandBase<GameModelContext, WhistleReceivedData> {
  void Execute(const WhistleReceivedData& data) override {
    const auto whistles = Context().Get<WhistleModel>();
    // The lookup has to precede AddWhistle, or it could find the new whistle at the same category
    // and position and remove that one.
    const auto old = whistles->GetWhistleByCategoryAndPos(data.Whistle->Category, data.Whistle->Position);
    if (old) whistles->RemoveWhistle(old);
    whistles->AddWhistle(data.Whistle);
  }
};

// Registered apart from the player's commands, since these go into the BackendCommands collection.
void RegisterWhistleBackendCommands(BackendCommands& commands) {
  commands.Add<WhistleReceivedCommand>({.CommandName = "Whistle:Spawn"});
}
