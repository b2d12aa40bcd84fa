/*
 * Runs the rate box between server and player. RateBox:Open stores a reward and an opening time,
 * the player's answer clears them again, and RateBox:GoToStore grants the reward. Accepting,
 * postponing and rejecting share one command template, so they differ here just in input type and
 * name.
 */
#include "model/player/RateBoxModel.h"

#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/warehouse/WarehouseModel.h"

void RateBoxModel::UpdateData(DateTime openAt, const RewardVO& reward) {
  // Replaces the whole object, so nothing of an earlier offer remains.
  Data = MakeShared<RateBoxSessionData>(RateBoxSessionData{.OpenNextAt = openAt, .Reward = reward});
  Context().Trigger(OnRateBoxDataChanged{});
}

/// All answers do the same here; the server tells them apart.
template <class Input>
class RateBoxAnswerCommand : public CommandBase<GameModelContext, Input> {
  const CommandOutput* Execute(const Input&) override {
    // The base class depends on Input, so this-> and template are needed for the compiler to
    // resolve these names.
    this->Context().template Get<RateBoxModel>()->RemoveData();
    return CommandOutput::Server();
  }
};
class RateBoxAcceptCommand : public RateBoxAnswerCommand<RateBoxAcceptInput> {};
class RateBoxPostponeCommand : public RateBoxAnswerCommand<RateBoxPostponeInput> {};
class RateBoxRejectCommand : public RateBoxAnswerCommand<RateBoxRejectInput> {};

void RegisterRateBoxCommands(Commands& commands) {
  commands.Add<RateBoxAcceptCommand>({.CommandName = "RateBox:Accept", .SendImmediately = true});
  commands.Add<RateBoxPostponeCommand>({.CommandName = "RateBox:Postpone", .SendImmediately = true});
  commands.Add<RateBoxRejectCommand>({.CommandName = "RateBox:Reject", .SendImmediately = true});
}

struct RateBoxOpenData {
  RewardVO Reward;
};
BOOST_DESCRIBE_STRUCT(RateBoxOpenData, (), (Reward))

class RateBoxOpenCommand : public BackendCommandBase<GameModelContext, RateBoxOpenData> {
  void Execute(const RateBoxOpenData& data) override {
    // Uses the current server time, so ShouldOpen is true from this moment on.
    Context().Get<RateBoxModel>()->UpdateData(Context().ServerTime(), data.Reward);
  }
};

struct RateBoxGoToStoreData {
  RewardVO Reward;
};
BOOST_DESCRIBE_STRUCT(RateBoxGoToStoreData, (), (Reward))

class RateBoxGoToStoreCommand : public BackendCommandBase<GameModelContext, RateBoxGoToStoreData> {
  void Execute(const RateBoxGoToStoreData& data) override {
    // An empty reward adds nothing to the warehouse, yet the event below is still triggered.
    if (!data.Reward.IsEmpty()) Context().Get<WarehouseModel>()->Add(std::span(*data.Reward.Items));
    Context().Trigger(RateBoxModel::OnGoToStoreEvent{.Reward = data.Reward});
  }
};

void RegisterRateBoxBackendCommands(BackendCommands& commands) {
  commands.Add<RateBoxOpenCommand>({.CommandName = "RateBox:Open"});
  commands.Add<RateBoxGoToStoreCommand>({.CommandName = "RateBox:GoToStore"});
}
