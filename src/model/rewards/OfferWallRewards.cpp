/*
 * Turns the article earned on an offer wall into a reward and grants it through the shared
 * AddReward path.
 */
#include "model/rewards/OfferWallRewards.h"

#include <fmt/format.h>

#include "model/core/CommandOutput.h"
#include "model/rewards/RewardUtils.h"

std::string OfferWallRewardVO::ToString() const {
  return fmt::format("OfferWallRewardVo({};{};{})", OfferId, ArticleId, ArticleAmount);
}

/// Whether it was claimed before is asked when the reward arrives: see IShopModel::HasOfferWallBeenClaimed.
class ClaimOfferWallRewardCommand : public CommandBase<GameModelContext, ClaimOfferWallRewardInput> {
  const CommandOutput* Execute(const ClaimOfferWallRewardInput& input) override {
    // A reward of one item, granted without the video flag, so article 2 with amount 50 is added
    // once as 50. The warehouse is not asked beforehand whether it fits.
    GameModelExtensions::AddReward(Context(), RewardVO(ItemVO::FromArticle({input.ArticleId, input.ArticleAmount})));
    return CommandOutput::Server();
  }
};

void RegisterOfferWallCommands(Commands& commands) {
  commands.Add<ClaimOfferWallRewardCommand>({.CommandName = "OfferWall:Claim"});
}
