/*
 * Carries out the two purchases of dispatchers: a permanent upgrade and a temporary hire. Each
 * command runs its checks first and returns null while nothing has changed; only then does it take
 * the price from the warehouse and update DispatcherModel. A new check therefore belongs before
 * the payment.
 */
#include "model/dispatchers/DispatcherCommands.h"

#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferPermanentDispatcherDefinition.h"
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/player/PlayerModel.h"
#include "model/warehouse/WarehouseModel.h"

class PermanentDispatcherUpgradeCommand : public CommandBase<GameModelContext, PermanentDispatcherUpgradeInput> {
  const CommandOutput* Execute(const PermanentDispatcherUpgradeInput& input) override {
    const auto dispatchers = Context().Get<DispatcherModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const auto next = dispatchers->GetNextDispatcherPermanent();
    // There is no next row at the highest level, so nothing can be bought.
    if (!next) return nullptr;
    // Each way to pay has a player level of its own.
    const std::vector<ArticleVO>& prices = next->PriceArticles();
    const auto price = std::ranges::find(prices, input.UpgradeArticleId, &ArticleVO::Id);
    if (price == prices.end()) return nullptr;
    // Prices and unlock levels are matched by position: paying with the second price article needs
    // the second level. The at call throws if the level list is shorter.
    const std::int32_t unlockLevel = next->UnlockLevels().at(static_cast<std::size_t>(price - prices.begin()));
    if (Context().Get<PlayerModel>()->Level() < unlockLevel) return nullptr;
    if (warehouse->GetAmount(price->Id) < price->Amount) return nullptr;

    warehouse->Remove(*price);
    dispatchers->UpdatePermanentDispatcher();
    return CommandOutput::Server();
  }
};

class TemporaryDispatcherHireCommand : public CommandBase<GameModelContext, TemporaryDispatcherHireInput> {
  const CommandOutput* Execute(const TemporaryDispatcherHireInput& input) override {
    const auto dispatchers = Context().Get<DispatcherModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const DateTime now = Context().ServerTime();
    const auto offer = Context().Definitions().Get<OfferTemporaryDispatcherDefinition>(input.DefinitionId);
    const ArticleVO price = offer->PriceArticle();
    const bool isForVideo = price.Id == SpecialArticles::VideoReward;
    // The waiting time is tested before TryPay, so a hire that comes too early costs nothing.
    if (isForVideo && now < dispatchers->GetTemporaryDispatcherVideoRewardAvailableTime()) return nullptr;
    if (!warehouse->TryPay(price)) return nullptr;

    // The next wait starts only after payment has succeeded; a failed attempt must not delay the
    // player.
    if (isForVideo) dispatchers->SetVideoRewardTimeFromNow(now);
    Context().Services()->ShowTemporaryDispatcherNotification();
    // The hire is stored under the dispatcher's id, not the offer's, so different offers for one
    // dispatcher extend the same hire.
    dispatchers->ExtendTemporaryDispatcher(offer->DispatcherId, now, TimeSpan::FromSeconds(offer->Duration));
    return CommandOutput::Server();
  }
};

void RegisterDispatcherCommands(Commands& commands) {
  commands.Add<PermanentDispatcherUpgradeCommand>({.CommandName = "PermanentDispatcher:Upgrade"});
  commands.Add<TemporaryDispatcherHireCommand>({.CommandName = "TemporaryDispatcher:Hire"});
}
