/*
 * Holds the markets that the server has made and sells their offers. Each MarketData shares the
 * offer records of the session it was built from, so a purchase counted on an offer is already in
 * what StoreData writes. A purchase runs from the command through GetById and GetOffer to
 * PurchaseOffer, which counts it and queues the events; the command then takes the price and gives
 * the reward. Once a market has expired, RefreshMarket asks for the next, which arrives through
 * Update.
 */
#include "model/shop/MarketModel.h"

#include <numeric>

#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/MarketDefinition.h"
#include "model/definitions/MarketOfferPresentationDefinition.h"
#include "model/rewards/RewardUtils.h"
#include "model/warehouse/WarehouseModel.h"

// Session is declared before Definition and so is set first; the definition is looked up through
// the member, since the parameter has been moved from.
MarketData::MarketData(Shared<MarketSessionData> session, const Definitions& definitions)
    : Session(std::move(session)), Definition(definitions.Get<MarketDefinition>(Session->DefinitionId)) {
  for (const Shared<MarketOfferSessionData>& offer : Session->Offers) {
    const auto presentation = definitions.Find<MarketOfferPresentationDefinition>(offer->PresentationId);
    Offers.push_back(MakeShared<MarketOfferData>(MarketOfferData{this, presentation, offer}));
  }
}

// Summed in 64 bits, as several 32-bit counts together could overflow. With a limit of 5, counts
// of 2 and 3 sell the market out; a negative limit never does. Buying an offer without limit
// raises no count and brings the market no closer to its end.
bool MarketData::IsSoldOut() const {
  const std::int64_t purchased =
      std::accumulate(Offers.begin(), Offers.end(), std::int64_t{0},
                      [](std::int64_t sum, const auto& offer) { return sum + offer->PurchasedCount(); });
  return Definition->TotalPurchaseLimit >= 0 && purchased >= Definition->TotalPurchaseLimit;
}

Shared<MarketOfferData> MarketData::GetOffer(std::int32_t slot) const {
  return FindFirst(Offers, [&](const MarketOfferData& offer) { return offer.Slot() == slot; });
}

void MarketModel::Init() {
  if (!Data) Data = MakeShared<MarketsSessionData>();
  for (const Shared<MarketSessionData>& session : Data->Markets) {
    // Left out, as the constructor would throw and keep the markets after it from loading. The
    // next StoreData drops it from the saved data as well.
    if (!Context().Definitions().Find<MarketDefinition>(session->DefinitionId)) continue;
    _markets[session->Id] = MakeShared<MarketData>(session, Context().Definitions());
  }
}

void MarketModel::StoreData() {
  Data->Markets.clear();
  for (const auto& [id, market] : _markets) Data->Markets.push_back(market->Session);
}

Shared<MarketData> MarketModel::GetById(const std::string& id) const {
  const auto found = _markets.find(id);
  return id.empty() || found == _markets.end() ? nullptr : found->second;
}

void MarketModel::PurchaseOffer(const std::string& marketId, std::int32_t slot) {
  const Shared<MarketData> market = GetById(marketId);
  const Shared<MarketOfferData> offer = market ? market->GetOffer(slot) : nullptr;
  if (!offer || !offer->IsPurchasable()) return;
  offer->Purchase();
  Context().EventAggregator()->TriggerAsync(OnMarketOfferPurchased{.MarketId = marketId, .Slot = slot});
  // Asked after the purchase is counted, so the one that reaches the limit also reports it.
  if (market->IsSoldOut()) Context().EventAggregator()->TriggerAsync(OnMarketSoldOut{.MarketId = marketId});
}

void MarketModel::Update(const Shared<MarketSessionData>& session) {
  // A fresh MarketData also clears the refresh request, so the new market can be refreshed in its
  // turn. Unlike Init, this throws for a market without definition.
  _markets[session->Id] = MakeShared<MarketData>(session, Context().Definitions());
  Context().EventAggregator()->TriggerAsync(OnMarketChanged{.MarketId = session->Id});
}

/// The screens offer only what can be bought now; here price and limit of the offer count.
template <class Input>
class PurchaseMarketOfferCommand : public CommandBase<GameModelContext, Input> {
  const CommandOutput* Execute(const Input& input) override {
    // The base class depends on Input, so Context() is found only through this.
    GameModelContext& context = this->Context();
    const auto warehouse = context.template Get<WarehouseModel>();
    const auto markets = context.template Get<MarketModel>();
    const Shared<MarketData> market = markets->GetById(input.MarketId);
    const Shared<MarketOfferData> offer = market ? market->GetOffer(input.Slot) : nullptr;
    // The checks all stand before the first change, as the steps below have no way back.
    if (!offer || !warehouse->HasEnough(offer->Price()) || !offer->IsPurchasable()) return nullptr;

    markets->PurchaseOffer(input.MarketId, input.Slot);
    if (!offer->Price().IsEmpty()) warehouse->Remove(offer->Price());
    GameModelExtensions::AddReward(context, offer->Reward());
    return CommandOutput::Server();
  }
};
// Both classes share the logic but differ in input type, so each is registered under its own name.
class PurchaseMarketOffer : public PurchaseMarketOfferCommand<PurchaseMarketOfferData> {};
class PurchaseMarketOfferWithVideo : public PurchaseMarketOfferCommand<PurchaseMarketOfferWithVideoData> {};

/// The server answers with the next market.
class RefreshMarket : public CommandBase<GameModelContext, RefreshMarketData> {
  const CommandOutput* Execute(const RefreshMarketData& input) override {
    const Shared<MarketData> market = Context().Get<MarketModel>()->GetById(input.MarketId);
    // The request flag stops a second command while the answer is on its way.
    if (!market || !market->HasExpired(Context().ServerTime()) || market->RefreshRequested()) return nullptr;
    market->RequestRefresh();
    return CommandOutput::Server();
  }
};

void RegisterMarketCommands(Commands& commands) {
  commands.Add<PurchaseMarketOffer>({.CommandName = "Market:Offer:Purchase"});
  commands.Add<PurchaseMarketOfferWithVideo>({.CommandName = "Market:Offer:PurchaseWithVideoReward"});
  commands.Add<RefreshMarket>({.CommandName = "Market:Refresh"});
}

struct MarketChangedData {
  Shared<MarketSessionData> Market;
};
BOOST_DESCRIBE_STRUCT(MarketChangedData, (), (Market))

class MarketChangedCommand : public BackendCommandBase<GameModelContext, MarketChangedData> {
  void Execute(const MarketChangedData& data) override { Context().Get<MarketModel>()->Update(data.Market); }
};

void RegisterMarketBackendCommands(BackendCommands& commands) {
  commands.Add<MarketChangedCommand>({.CommandName = "Market:New"});
}
