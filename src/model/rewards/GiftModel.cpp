/*
 * Keeps the server's gifts as a list of shared records that are looked up by id. The backend
 * command appends a gift to the list; the claim command finds it, grants its reward and then takes
 * it out.
 */
#include "model/rewards/GiftModel.h"

#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/rewards/RewardUtils.h"

void GiftModel::Init() {
  if (!Data) Data = MakeShared<SessionData>();
}

// Erases just the record that GetGift finds first, so a second gift with the same id would stay in
// the list.
void GiftModel::Claim(const std::string& id) {
  const auto gift = std::ranges::find(*Data, GetGift(id));
  if (gift != Data->end()) Data->erase(gift);
}

Shared<GiftSessionData> GiftModel::GetGift(const std::string& id) const {
  return FindFirst(*Data, [&](const GiftSessionData& gift) { return gift.Id == id; });
}

class GiftClaimCommand : public CommandBase<GameModelContext, GiftClaimInput> {
  const CommandOutput* Execute(const GiftClaimInput& input) override {
    const auto gifts = Context().Get<GiftModel>();
    const Shared<GiftSessionData> gift = gifts->GetGift(input.Id);
    // An id that is no longer in the list, as after an earlier claim, ends here before anything is
    // granted.
    if (!gift) return nullptr;
    GameModelExtensions::AddReward(Context(), gift->Reward);
    gifts->Claim(input.Id);
    return CommandOutput::Server();
  }
};

void RegisterGiftCommands(Commands& commands) { commands.Add<GiftClaimCommand>({.CommandName = "Gift:Claim"}); }

struct GiftAddData {
  Shared<GiftSessionData> Gift;
};
BOOST_DESCRIBE_STRUCT(GiftAddData, (), (Gift))

class GiftAddCommand : public BackendCommandBase<GameModelContext, GiftAddData> {
  void Execute(const GiftAddData& data) override {
    // An answer without a gift is dropped, so this path puts no null entry into the list.
    if (data.Gift) Context().Get<GiftModel>()->AddGift(data.Gift);
  }
};

void RegisterGiftBackendCommands(BackendCommands& commands) {
  commands.Add<GiftAddCommand>({.CommandName = "Gift:Add"});
}
