/*
 * Buys market offers, refreshes an expired market and buys vouchers, each through a command whose
 * result says whether it was accepted. Offers and dates of a market come from the server's data,
 * its total limit from the market table. Refreshes and voucher purchases wait for a push: until it
 * comes, the same request is refused. Market events arrive with NextFrame.
 */
#include <gtest/gtest.h>

#include "model/shop/MarketModel.h"
#include "model/shop/ShopRows.h"
#include "model/shop/VoucherModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

class MarketsTest : public testing::Test {
 protected:
  bool Buy(std::int32_t slot) { return _world.Process(PurchaseMarketOfferData{.MarketId = "night", .Slot = slot}); }

  GameWorld _world{ShopRows, R"({
    "warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 20}]},
    "markets": {"Markets": [
      {"Id": "gone", "DefinitionId": 99},
      {"Id": "night", "DefinitionId": 1, "AvailableFrom": "2030-01-01T12:00:00Z", "ExpiresAt": "2030-01-01T13:00:00Z",
       "Offers": [
        {"Slot": 1, "Price": {"Id": 2, "Amount": 5}, "AvailabilityCount": 2, "PurchasedCount": 0,
         "Reward": {"Items": [{"Id": 8, "Value": 100, "Amount": 3}]}},
        {"Slot": 2, "Price": {"Id": 16, "Amount": 1}, "AvailabilityCount": -1, "PurchasedCount": 1}]}]}})"};
  engine::Ref<MarketModel> _markets = _world.Get<MarketModel>();
};

TEST_F(MarketsTest, SellUntilTheirLimits) {
  EventRecorder<MarketModel::OnMarketOfferPurchased> purchases(_world);
  EventRecorder<MarketModel::OnMarketSoldOut> soldOut(_world);
  EXPECT_TRUE(Buy(2)) << "without limit, and not counted";
  EXPECT_TRUE(Buy(1));
  _world.NextFrame();
  // The total stands at 2: the one purchase sent with slot 2 and this first one of slot 1. Had
  // Buy(2) been counted it would be 3, the limit.
  EXPECT_TRUE(soldOut.Events.empty());
  EXPECT_TRUE(Buy(1));
  EXPECT_FALSE(Buy(1)) << "two only";
  EXPECT_FALSE(Buy(3));
  EXPECT_EQ(_world.Get<WarehouseModel>()->GetAmount(2), 10);
  EXPECT_EQ(_world.Get<WarehouseModel>()->GetAmount(100), 6);
  _world.NextFrame();
  EXPECT_EQ(purchases.Events.size(), 3u);
  EXPECT_EQ(soldOut.Events.size(), 1u) << "three purchases are the limit of the market";
  // An offer without its own limit can be bought even after the market has sold out.
  EXPECT_TRUE(_world.Process(PurchaseMarketOfferWithVideoData{.MarketId = "night", .Slot = 2}));
}

TEST_F(MarketsTest, AreRefreshedOnce) {
  const auto refresh = [&](const std::string& id) { return _world.Process(RefreshMarketData{.MarketId = id}); };
  // AvailableTo was not sent and means no end; ExpiresAt, 13:00, is a separate date that governs
  // the refresh.
  EXPECT_TRUE(_markets->GetById("night")->IsAvailable(DateTime(9000, 1, 1))) << "sent without an end";
  EXPECT_FALSE(refresh("night")) << "not expired";
  _world.Now = DateTime(2030, 1, 1, 13);
  EXPECT_TRUE(refresh("night"));
  EXPECT_FALSE(refresh("night"));
  EXPECT_FALSE(refresh("gone")) << "without a definition";

  EventRecorder<MarketModel::OnMarketChanged> changes(_world);
  _world.Push("Market:New", R"({"Market": {"Id": "night", "DefinitionId": 2, "ExpiresAt": "2030-01-01T12:30:00Z"}})");
  // The new market had expired at 12:30, and its arrival lifted the block on a further refresh.
  EXPECT_TRUE(refresh("night"));
  _world.NextFrame();
  EXPECT_EQ(changes.Events.at(0).MarketId, "night");
  EXPECT_EQ(_world.Saved("markets"),
            R"({"Markets":[{"Id":"night","DefinitionId":2,"AvailableFrom":"0001-01-01T00:00:00Z",)"
            R"("AvailableTo":"0001-01-01T00:00:00Z","ExpiresAt":"2030-01-01T12:30:00Z","Offers":[]}]})");
}

TEST_F(MarketsTest, VouchersComeFromTheServer) {
  const auto buy = [&](std::int32_t id) { return _world.Process(PurchaseVoucherInput{.DefinitionId = id}); };
  EXPECT_FALSE(buy(0));
  // Each round spends 5 gems, so four use up the 20. The last push clears the wait, so the refusal
  // after the loop is due to gems alone.
  for (int i = 0; i < 4; ++i) {
    EXPECT_TRUE(buy(1));
    EXPECT_FALSE(buy(1)) << "the first one is on its way";
    _world.Push("Voucher:New", R"({"Voucher": {"DefinitionId": 1, "MarketId": "first"}})");
  }
  EXPECT_FALSE(buy(1)) << "20 gems are four";
  EXPECT_TRUE(buy(2)) << "free";
  EXPECT_TRUE(buy(3)) << "without a price";

  const auto vouchers = _world.Get<VoucherModel>();
  EXPECT_EQ(vouchers->Get(1)->MarketId, "first");
  _world.Push("Voucher:New", R"({"Voucher": {"DefinitionId": 1, "MarketId": "second"}})");
  // Of several vouchers with one definition, Get returns the one pushed last.
  EXPECT_EQ(vouchers->Get(1)->MarketId, "second");
}

}  // namespace
