/*
 * Carries out what the player does in the shop and takes in the offers that the server sends. The
 * buying commands follow one pattern: they look up offer and price, refuse with nullptr while
 * nothing has changed yet, then settle the price, record or credit the purchase and return
 * CommandOutput::Server(). Where TryPay is used it is the last check, because it already takes the
 * price. The backend commands at the end only pass daily and special offers on to ShopModel, from
 * which the buying commands read them.
 */
#include "model/shop/ShopCommands.h"

#include "framework/logging/Log.h"
#include "model/articles/ArticleUtils.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferGoldDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/rewards/RewardUtils.h"
#include "model/shop/ShopModel.h"
#include "model/warehouse/WarehouseModel.h"

/// The server opens the containers and sends what was in them.
class BuyContainerCommand : public CommandBase<GameModelContext, BuyContainerInput> {
  const CommandOutput* Execute(const BuyContainerInput& input) override {
    // Without this, zero or less would give a total that any stock covers.
    if (input.Amount < 1) return nullptr;
    const auto shop = Context().Get<ShopModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const ArticleVO price = shop->GetOfferContainerDefinitionById(input.OfferId)->Price();
    // A price that is not valid counts as free, and so does one that is free with a video; in
    // these cases the warehouse is neither asked nor charged.
    const bool isFree =
        !price.IsValid() || ArticleExtensions::IsFree(price) || ArticleExtensions::IsFreeWithVideo(price);
    // Counted in 64 bits: 100,000 times 30,000 is 3,000,000,000, while a signed 32-bit number ends
    // at 2,147,483,647.
    const std::int64_t total = std::int64_t{price.Amount} * input.Amount;
    // HasEnough is asked with the price of one container; the comparison with the total covers
    // them all.
    if (!isFree && (!warehouse->HasEnough(price) || warehouse->GetAmount(price.Id) < total)) return nullptr;
    // Asked before the price is taken, so an offer that is not available costs nothing.
    if (!shop->IsOfferContainerAvailable(input.OfferId, Context().ServerTime())) return nullptr;

    if (!isFree) warehouse->Remove(price * input.Amount);
    shop->OfferContainerBought(input.OfferId, Context().ServerTime());
    return CommandOutput::Server();
  }
};

class BuyDailyOfferCommand : public CommandBase<GameModelContext, BuyDailyOfferInput> {
  const CommandOutput* Execute(const BuyDailyOfferInput& input) override {
    const auto shop = Context().Get<ShopModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    if (shop->IsDailyOfferExpired(Context().ServerTime())) return nullptr;
    const Shared<ShopDailyOfferItemSessionData> item = shop->GetDailyOffer()->GetDailyOfferItemBySlot(input.Slot);
    if (!item) return nullptr;
    const auto definition = Context().Definitions().Get<DailyOfferDefinition>(item->DefinitionId);
    // TryPay stands last because it takes the price: an item that is no longer available ends the
    // condition before it. The count passed in is the one before this purchase.
    if (!definition->IsAvailable(item->PurchaseCount) || !warehouse->TryPay(item->Price)) return nullptr;

    // The item is shared with the daily offer, so this raises the count in the offer itself and
    // the next purchase is checked against it.
    ++item->PurchaseCount;
    GameModelExtensions::AddReward(Context(), item->Reward);
    Context().Trigger(ShopModel::OnDailyOfferPurchasedEvent{.Slot = input.Slot});
    return CommandOutput::Server();
  }
};

class BuyGoldCommand : public CommandBase<GameModelContext, BuyGoldInput> {
  const CommandOutput* Execute(const BuyGoldInput& input) override {
    const auto warehouse = Context().Get<WarehouseModel>();
    const auto offer = Context().Definitions().Get<OfferGoldDefinition>(input.OfferId);
    const ArticleVO price = offer->Price();
    // An id of 0 means that no article is asked for, so neither this check nor the removal below
    // applies.
    if (price.Id != 0 && warehouse->GetAmount(price.Id) < price.Amount) return nullptr;
    const ArticleVO gold{SpecialArticles::Gold, Context().Get<ShopModel>()->CalculateGoldFromOffer(*offer)};
    // Checked before anything changes, so a lack of space leaves the price with the player.
    if (!warehouse->CanAdd(gold)) {
      Log::Error("Not enough space in storehouse.");
      return nullptr;
    }

    warehouse->Add(gold);
    if (price.Id != 0) warehouse->Remove(price);
    return CommandOutput::Server();
  }
};

/// Pays with articles. A pack for money has no such price, and comes from the server.
class BuySpecialOfferCommand : public CommandBase<GameModelContext, BuySpecialOfferCommandInput> {
  const CommandOutput* Execute(const BuySpecialOfferCommandInput& input) override {
    const auto shop = Context().Get<ShopModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const auto definition = Context().Definitions().Get<OfferSpecialPackDefinition>(input.PackId);
    const std::int32_t required = definition->RequiredPackId;
    // A pack can require another one, 0 meaning none. With a required id of 7, pack 7 must already
    // have been bought within this same offer.
    if (required != 0 && !shop->IsSpecialOfferPurchased(input.OfferId, required)) return nullptr;
    const Shared<ShopSpecialOfferGroupData> group = shop->GetSpecialOfferById(input.OfferId);
    if (!group || group->Availability().HasExpired(Context().ServerTime())) return nullptr;
    const Shared<SpecialOffer> pack = group->GetPack(input.PackId);
    if (!pack || !pack->IsAvailable()) return nullptr;
    const ArticleVO price = definition->Price();
    // An invalid price is refused before TryPay is reached. Nothing after this line can refuse, so
    // a price once taken is followed by the reward.
    if (!price.IsValid() || !warehouse->TryPay(price)) return nullptr;

    shop->PurchaseSpecialOffer(input.OfferId, input.PackId);
    // The reward goes through the region scaling first, so the player can get other amounts than
    // the definition names.
    GameModelExtensions::AddReward(Context(), shop->ScaleRewardArticlesByPlayerRegion(definition->Reward()));
    return CommandOutput::Server();
  }
};

/// The server answers with the next daily offer.
class RefreshDailyOfferCommand : public CommandBase<GameModelContext, RefreshDailyOfferInput> {
  const CommandOutput* Execute(const RefreshDailyOfferInput&) override {
    // Refused while the current offer still runs. Nothing changes here; DailyOfferReceivedCommand
    // sets the new offer when it comes.
    return Context().Get<ShopModel>()->IsDailyOfferExpired(Context().ServerTime()) ? CommandOutput::Server() : nullptr;
  }
};

class SpecialOfferPresentedCommand : public CommandBase<GameModelContext, SpecialOfferPresentedInput> {
  const CommandOutput* Execute(const SpecialOfferPresentedInput& input) override {
    const auto group = Context().Get<ShopModel>()->GetSpecialOfferById(input.SpecialOfferId);
    // An offer that is not known here is not reported to the server as presented.
    if (!group) return nullptr;
    group->SetPresented();
    return CommandOutput::Server();
  }
};

void RegisterShopCommands(Commands& commands) {
  // The only command here that sets SendImmediately; what the containers held is known only once
  // the server has answered.
  commands.Add<BuyContainerCommand>({.CommandName = "Shop:BuyContainer", .SendImmediately = true});
  commands.Add<BuyDailyOfferCommand>({.CommandName = "Shop:DailyOffer:PurchaseItem"});
  commands.Add<BuyGoldCommand>({.CommandName = "Shop:BuyGoldPackage"});
  commands.Add<BuySpecialOfferCommand>({.CommandName = "Shop:SpecialOffer:Purchase"});
  commands.Add<RefreshDailyOfferCommand>({.CommandName = "Shop:DailyOffer:Refresh"});
  commands.Add<SpecialOfferPresentedCommand>({.CommandName = "SpecialOffer:Present"});
}

struct DailyOfferReceivedData {
  Shared<ShopDailyOfferSessionData> DailyOffer;
};
BOOST_DESCRIBE_STRUCT(DailyOfferReceivedData, (), (DailyOffer))

class DailyOfferReceivedCommand : public BackendCommandBase<GameModelContext, DailyOfferReceivedData> {
  void Execute(const DailyOfferReceivedData& data) override {
    Context().Get<ShopModel>()->SetDailyOffer(data.DailyOffer);
  }
};

struct SpecialOfferReceivedData {
  Shared<ShopSpecialOfferGroupSessionData> SpecialOffer;
};
BOOST_DESCRIBE_STRUCT(SpecialOfferReceivedData, (), (SpecialOffer))

class SpecialOfferReceivedCommand : public BackendCommandBase<GameModelContext, SpecialOfferReceivedData> {
  void Execute(const SpecialOfferReceivedData& data) override {
    Context().Get<ShopModel>()->AddSpecialOfferGroup(data.SpecialOffer);
  }
};

void RegisterShopBackendCommands(BackendCommands& commands) {
  // Shares its name with the player's refresh command. The two do not clash, as one is added to
  // Commands and the other to BackendCommands.
  commands.Add<DailyOfferReceivedCommand>({.CommandName = "Shop:DailyOffer:Refresh"});
  commands.Add<SpecialOfferReceivedCommand>({.CommandName = "Shop:OfferSpecial"});
}
