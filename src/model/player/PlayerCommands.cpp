/*
 * Holds the commands that the player starts and those that come from the backend. The player's
 * commands check their conditions first and return null when refused, otherwise the server output.
 * The backend's commands check nothing here and hand their data to PlayerModel. Each group has its
 * own registration function, because the two go into different registries.
 */
#include "model/player/PlayerCommands.h"

#include <limits>

#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/CompanyRankDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/PlayerLevelDefinition.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/warehouse/WarehouseModel.h"
#include "utils/maths/Wrapping.h"

using namespace GameSettingConst;

// The price is read from the current level's definition before LevelUp, and the reward from the
// definition as it stands afterwards, so the order of these steps decides which level each belongs
// to.
class PlayerLevelUpCommand : public CommandBase<GameModelContext, PlayerLevelUpInput> {
  const CommandOutput* Execute(const PlayerLevelUpInput&) override {
    const auto player = Context().Get<PlayerModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const ArticleVO price{SpecialArticles::Xp, player->GetPlayer().CurrentLevelDefinition->Xp};
    // Without this setting the limit is the largest integer, which in practice means no limit.
    const std::int32_t highest = Context().Definitions().GetGameSettingIntOrDefault(
        MODULE_PLAYER, MAX_LEVEL, std::numeric_limits<std::int32_t>::max());
    // Payment comes last because it takes the experience: a player at the highest level must be
    // refused before paying, and nothing after it may refuse.
    if (player->Level() >= highest || !warehouse->TryPay(price)) return nullptr;

    player->LevelUp();
    // Of a level's reward only these two kinds are granted here.
    for (const ItemVO& item : player->GetPlayer().CurrentLevelDefinition->Reward()) {
      // For unlocked content the item's value is the id of the definition to unlock, stamped with
      // the server's time.
      if (item.Id == ItemType::UnlockedContent) {
        Context().Get<UnlockedContentModel>()->UnlockContent(
            {.DefinitionId = item.Value, .UnlockedAt = Context().ServerTime()});
      } else if (item.Id == ItemType::Article) {
        warehouse->Add(item.ToArticle());
      }
    }
    // Triggered after the level and the rewards are in place, so listeners find both.
    Context().EventAggregator()->TriggerAsync(PlayerModel::OnPlayerLevelUpEvent{});
    return CommandOutput::Server();
  }
};

// The next rank supplies only the threshold, while the reward is that of the rank being left. At
// rank 3, with 500 required for rank 4, a value of 499 is refused; 500 grants the reward of rank 3
// and moves the company to rank 4.
class ClaimCompanyRankCommand : public CommandBase<GameModelContext, ClaimCompanyRankInput> {
  const CommandOutput* Execute(const ClaimCompanyRankInput&) override {
    const auto player = Context().Get<PlayerModel>();
    // This is a reference into the session data, not a copy. The reward is looked up by its rank,
    // so it has to be granted before ClaimCompanyRank.
    const CompanySessionData& company = *player->GetPlayer().SessionData->Company;
    const std::int32_t rank = WrappingAdd(company.Rank, 1);
    const auto next = Context().Definitions().Find<CompanyRankDefinition>(rank);
    // No definition for the next rank means that the last one has been reached, so there is
    // nothing to claim.
    if (!next || company.Value < next->ValueRequirement) return nullptr;
    GameModelExtensions::AddReward(Context(),
                                   Context().Definitions().Get<CompanyRankDefinition>(company.Rank)->Reward());
    player->ClaimCompanyRank(rank);
    return CommandOutput::Server();
  }
};

// PlayerModel decides whether the avatar can be set; its refusal becomes a null output.
class PlayerChangeAvatarCommand : public CommandBase<GameModelContext, PlayerChangeAvatarInput> {
  const CommandOutput* Execute(const PlayerChangeAvatarInput& input) override {
    return Context().Get<PlayerModel>()->TrySetPlayerAvatar(input.AvatarId) ? CommandOutput::Server() : nullptr;
  }
};

void RegisterPlayerCommands(Commands& commands) {
  commands.Add<PlayerLevelUpCommand>({.CommandName = "Player:LevelUp"});
  commands.Add<ClaimCompanyRankCommand>({.CommandName = "PlayerCompany:Rank:Claim"});
  commands.Add<PlayerChangeAvatarCommand>({.CommandName = "Player:ChangeAvatar"});
}

struct UpdateNameData {
  std::string PlayerName;
};
// The description uses the C++ member names, so renaming a field also changes the name that code
// working through the description sees.
BOOST_DESCRIBE_STRUCT(UpdateNameData, (), (PlayerName))

class UpdatePlayerNameCommand : public BackendCommandBase<GameModelContext, UpdateNameData> {
  void Execute(const UpdateNameData& data) override { Context().Get<PlayerModel>()->SetPlayerName(data.PlayerName); }
};

struct CompanyValueChangeData {
  std::int32_t Value = 0;
};
BOOST_DESCRIBE_STRUCT(CompanyValueChangeData, (), (Value))

class CompanyValueChangeCommand : public BackendCommandBase<GameModelContext, CompanyValueChangeData> {
  void Execute(const CompanyValueChangeData& data) override {
    // Only passes the value on. The claim of a rank is a separate command, which compares this
    // value with the threshold.
    Context().Get<PlayerModel>()->SetCompanyValue(data.Value);
  }
};

struct CompanyStatsChangeData {
  CompanyStatSessionData Stats;
};
BOOST_DESCRIBE_STRUCT(CompanyStatsChangeData, (), (Stats))

class CompanyStatsChangeCommand : public BackendCommandBase<GameModelContext, CompanyStatsChangeData> {
  void Execute(const CompanyStatsChangeData& data) override {
    Context().Get<PlayerModel>()->SetCompanyStats(data.Stats);
  }
};

void RegisterPlayerBackendCommands(BackendCommands& commands) {
  commands.Add<UpdatePlayerNameCommand>({.CommandName = "Player:UpdateName"});
  commands.Add<CompanyValueChangeCommand>({.CommandName = "PlayerCompany:ChangeValue"});
  commands.Add<CompanyStatsChangeCommand>({.CommandName = "PlayerCompany:Stats:Change"});
}
