/*
 * Sends shop commands through a GameWorld built on ShopRows and a small player state, then reads
 * the outcome back from the warehouse and the shop model. Each fixture test gets a fresh world,
 * but the steps within one test build on each other through stock, purchase counts and the clock,
 * so their order matters. Time moves only when a test assigns Now. Pushes stand for the server
 * changing offers midway.
 */
#include <gtest/gtest.h>

#include "model/core/IPlayerMemory.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/shop/ShopRows.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

// Memory held in a set: a key that is present reads as true, and an absent one gives the caller's
// default. It cannot answer false when that default is true.
struct PlayerMemory : IPlayerMemory {
  bool GetBool(const std::string& key, bool otherwise) const override { return Switches.contains(key) || otherwise; }
  // One date covers every offer expiring up to and including it, so storing an offer's own expiry
  // marks it as seen.
  bool HasSeenDailyOfferExpireTime(DateTime expireAt) const override { return expireAt <= SeenDailyOffer; }
  bool HasSeenNotification(const std::string& identifier) const override { return Switches.contains(identifier); }
  std::set<std::string> Switches;
  DateTime SeenDailyOffer;
};

class ShopTest : public testing::Test {
 protected:
  bool BuyContainers(std::int32_t offer, std::int32_t amount) {
    return _world.Process(BuyContainerInput{.OfferId = offer, .Amount = amount});
  }
  // The amount of 7 is there to be ignored: slot 1 still gives 9 of article 3 and takes 5 of
  // article 2 once.
  bool BuyDaily(std::int32_t slot) { return _world.Process(BuyDailyOfferInput{.Slot = slot, .Amount = 7}); }
  bool BuySpecial(std::int32_t group, std::int32_t pack) {
    return _world.Process(BuySpecialOfferCommandInput{.OfferId = group, .PackId = pack});
  }
  std::int32_t Amount(std::int32_t article) const { return _world.Get<WarehouseModel>()->GetAmount(article); }

  // The clock starts at 12:00, the first instant of special offer 1 and an hour before the daily
  // offer ends. Amounts asserted later start from 40 of article 2 and 200 of article 4.
  GameWorld _world{ShopRows, R"({
    "warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 40}, {"Id": 4, "Amount": 200}]},
    "shop": {
      "DailyOffer": {"ExpireAt": "2030-01-01T13:00:00Z", "OfferItems": [
        {"Slot": 1, "DefinitionId": 1, "Price": {"Id": 2, "Amount": 5},
         "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 9}]}},
        {"Slot": 2, "DefinitionId": 2, "Price": {"Id": 0, "Amount": 0},
         "Reward": {"Items": [{"Id": 8, "Value": 6, "Amount": 1}]}}]},
      "SpecialOffers": [{"DefinitionId": 1, "AvailableFrom": "2030-01-01T12:00:00Z", "ExpireAt": "2030-01-01T14:00:00Z",
        "SpecialOfferPacks": [{"DefinitionId": 11}, {"DefinitionId": 12}, {"DefinitionId": 13}, {"DefinitionId": 14}]}],
      "OfferWall": {"Claimed": ["survey"]}}})"};
  // Must stay below _world, because members are initialized in the order of their declaration.
  engine::Ref<ShopModel> _shop = _world.Get<ShopModel>();
};

TEST_F(ShopTest, ContainersCostTheirPriceAndCoolDown) {
  EXPECT_FALSE(BuyContainers(1, 0));
  EXPECT_FALSE(BuyContainers(1, 5)) << "200 of 250 keys";
  // One container costs 50, so this many cost 4,294,967,300, which is 4 more than 2 to the power
  // of 32. Cut to 32 bits the price would be 4 and the 200 in stock would cover it.
  EXPECT_FALSE(BuyContainers(1, 85'899'346)) << "a price beyond 32 bits is not a small one";
  EXPECT_TRUE(BuyContainers(1, 3));
  EXPECT_EQ(Amount(4), 50);
  EXPECT_EQ(_shop->GetOfferContainerDataById(1)->Count, 1) << "one purchase, however many containers";
  // The cooldown is 60 seconds and is over at its last instant: refused at 59, accepted at 60. The
  // 50 keys left pay for exactly one container, so the refusal at 59 comes from the time and not
  // from the price.
  _world.Now = _world.Now.AddSeconds(59);
  EXPECT_FALSE(BuyContainers(1, 1));
  EXPECT_EQ(_shop->GetRemainingTimeToOfferContainerAvailable(1, _world.Now), TimeSpan::FromSeconds(1));
  _world.Now = _world.Now.AddSeconds(1);
  EXPECT_TRUE(BuyContainers(1, 1));

  EXPECT_TRUE(BuyContainers(2, 1)) << "paid with a video";
  EXPECT_TRUE(BuyContainers(2, 1));
  EXPECT_FALSE(BuyContainers(2, 1)) << "sold out";
}

// Containers 1 and 2 are versions of one offer, which shows a single version at a time. Buying 1
// starts its cooldown and 2 takes its place, while 3 and 4 stay as they are.
TEST_F(ShopTest, ShowsTheVersionOfAnOfferThatCoolsDownFirst) {
  const auto shown = [&] {
    std::vector<std::int32_t> ids;
    for (const auto& offer : _shop->GetMostSuitableContainersPerOffer()) ids.push_back(offer->Id);
    return ids;
  };
  EXPECT_EQ(shown(), (std::vector{1, 3, 4}));
  BuyContainers(1, 1);
  EXPECT_EQ(shown(), (std::vector{2, 3, 4}));
  // The order of ids in the string counts: "2;3" finds container 3, the same ids reversed find
  // nothing.
  EXPECT_EQ(_shop->GetMostSuitableContainerPerOffer("2;3")->Id, 3);
  EXPECT_FALSE(_shop->GetMostSuitableContainerPerOffer("3;2"));
}

TEST_F(ShopTest, DailyOffersAreBoughtUntilTheyExpire) {
  EventRecorder<ShopModel::OnDailyOfferPurchasedEvent> purchases(_world);
  EXPECT_TRUE(BuyDaily(1));
  EXPECT_EQ(Amount(2), 35);
  EXPECT_EQ(Amount(3), 9) << "as written, whatever the region and the amount of the input";
  EXPECT_FALSE(BuyDaily(1)) << "one only";
  EXPECT_TRUE(BuyDaily(2)) << "free, and without limit";
  EXPECT_TRUE(BuyDaily(2));
  EXPECT_FALSE(BuyDaily(3));
  // One purchase of slot 1 and two of slot 2. The refused attempts raise no event.
  EXPECT_EQ(purchases.Events.size(), 3u);

  // Purchase and refresh meet without a gap: just before 13:00 a refresh is refused, and from
  // 13:00 on buying is refused and a refresh accepted.
  _world.Now = DateTime(2030, 1, 1, 13) - TimeSpan(1);
  EXPECT_FALSE(_world.Process(RefreshDailyOfferInput{}));
  _world.Now = DateTime(2030, 1, 1, 13);
  EXPECT_FALSE(BuyDaily(2));
  EXPECT_TRUE(_world.Process(RefreshDailyOfferInput{}));
  // The pushed offer replaces the old one as a whole. It is valid by its new expiry even without
  // items, yet slot 2 can no longer be bought.
  _world.Push("Shop:DailyOffer:Refresh", R"({"DailyOffer": {"ExpireAt": "2030-01-02T13:00:00Z", "OfferItems": []}})");
  EXPECT_TRUE(_shop->GetDailyOffer()->IsValid());
  EXPECT_FALSE(BuyDaily(2));
}

TEST_F(ShopTest, GoldPacksNeedTheirPriceAndRoom) {
  EXPECT_TRUE(_world.Process(BuyGoldInput{.OfferId = 1}));
  // The float 0.1 is slightly above a tenth, so multiplying in double and rounding up would give
  // 4. The 6 are those 3 times the factor 2 that ScalesRewardsByTheRegion shows for article 3.
  EXPECT_EQ(Amount(3), 6) << "30 gems at a float's 0.1 are 3, not 4";
  EXPECT_EQ(Amount(2), 10);
  // 10 gems are left and the pack costs 30.
  EXPECT_FALSE(_world.Process(BuyGoldInput{.OfferId = 1}));

  // The UPDATE works because the rows run as one script, after the inserts of ShopRows. With type
  // 2 the article takes up room in the warehouse, and 95 of it leave too little for the pack.
  GameWorld small(ShopRows + "UPDATE article SET type_id = 2 WHERE id = 3;",
                  R"({"warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 40}, {"Id": 3, "Amount": 95}]}})");
  EXPECT_FALSE(small.Process(BuyGoldInput{.OfferId = 1}));
  // The refusal for lack of room leaves the price unpaid: the gems are still 40.
  EXPECT_EQ(small.Get<WarehouseModel>()->GetAmount(2), 40);
  EXPECT_EQ(small.Log.Faults(), std::vector<std::string>{"Not enough space in storehouse."});
}

TEST_F(ShopTest, SpecialPacksAreBoughtInTheirOrder) {
  const auto group = _shop->GetSpecialOfferById(1);
  EXPECT_EQ(group->SpecialOffers.size(), 3u) << "the definition does not list pack 14";
  // Position 0 holds pack 12 although the saved data names 11 first, so the place in the list does
  // not tell which pack must be bought first.
  EXPECT_EQ(group->SpecialOffers[0]->TrackingReferenceId(), "v1|special|1|12|0");
  EXPECT_FALSE(BuySpecial(1, 12)) << "after pack 11";
  EXPECT_TRUE(BuySpecial(1, 11));
  EXPECT_EQ(Amount(2), 30);
  // 7 times 1.5 is 10.5, which becomes 11.
  EXPECT_EQ(Amount(6), 11) << "7 parts and a half as many, rounded up";
  EXPECT_FALSE(BuySpecial(1, 11)) << "sold out";
  EXPECT_TRUE(BuySpecial(1, 12));
  EXPECT_EQ(Amount(3), 10);
  EXPECT_FALSE(BuySpecial(1, 13)) << "for money only";
  EXPECT_FALSE(BuySpecial(1, 14)) << "not in this group";
  _world.Now = DateTime(2030, 1, 1, 14);
  EXPECT_FALSE(BuySpecial(1, 12)) << "over at the very instant";

  // Holds a pack of the old group across the push, as an open window would. The push must put a
  // new group in place instead of changing the old one, whose end stays at 14:00.
  const Shared<SpecialOffer> shown = _shop->GetSpecialOfferById(1)->GetPack(11);
  _world.Push("Shop:OfferSpecial", R"({"SpecialOffer": {"DefinitionId": 1, "AvailableFrom": "2030-01-01T14:00:00Z",
    "ExpireAt": "2030-01-01T16:00:00Z", "SpecialOfferPacks": [{"DefinitionId": 11}]}})");
  // Pack 11 was sold out, so the push also starts its purchases anew. It can be bought at the very
  // instant from which the group is available, unlike the lookup by location, which needs a later
  // time.
  EXPECT_TRUE(BuySpecial(1, 11)) << "it comes again";
  EXPECT_EQ(shown->GroupData->Availability().EndsAt, _world.Now) << "a window may still be open";
  // A group with the same definition is replaced, not added a second time.
  EXPECT_EQ(_shop->Data->SpecialOffers.size(), 1u);
}

TEST_F(ShopTest, SpecialOffersUnlockPlacesOfTheMap) {
  // Starts at 1 to show that a search without a result resets it to 0.
  std::int32_t destination = 1;
  EXPECT_FALSE(_shop->FindOfferForLocation(5, destination));
  EXPECT_EQ(destination, 0);
  _world.Push("Shop:OfferSpecial", R"({"SpecialOffer": {"DefinitionId": 2, "AvailableFrom": "2030-01-01T12:00:00Z",
    "ExpireAt": "2030-01-01T14:00:00Z", "SpecialOfferPacks": [{"DefinitionId": 14}]}})");
  EXPECT_FALSE(_shop->FindOfferForLocation(5, destination)) << "not yet at its first instant";
  _world.Now = _world.Now.AddSeconds(1);
  EXPECT_EQ(_shop->FindOfferForLocation(5, destination)->DefinitionId(), 14);
  EXPECT_EQ(destination, 50);
  EXPECT_FALSE(_shop->FindOfferForLocation(4, destination));
}

TEST_F(ShopTest, ScalesRewardsByTheRegion) {
  // Factors differ by article: 2 for article 3, 1.5 for article 6 (7 become 10.5, then 11) and 3
  // for article 50, while article 100 keeps its amount. The train has the value 3 like the first
  // article and must stay 1, so the item type decides before the id does.
  const RewardVO reward({{ItemType::Article, 3, 5},
                         {ItemType::Article, 6, 7},
                         {ItemType::Article, 50, 2},
                         {ItemType::Article, 100, 4},
                         {ItemType::Train, 3, 1}});
  EXPECT_EQ(_shop->ScaleRewardArticlesByPlayerRegion(reward), RewardVO({{ItemType::Article, 3, 10},
                                                                        {ItemType::Article, 6, 11},
                                                                        {ItemType::Article, 50, 6},
                                                                        {ItemType::Article, 100, 4},
                                                                        {ItemType::Train, 3, 1}}));
  // In double, 100 times 1.1 comes out a little above 110 and would round up to 111. The expected
  // 110 pins down the float arithmetic.
  GameWorld next(ShopRows + "UPDATE region_v2 SET train_upgrade_price_coefficient = 1.1;");
  const RewardVO parts(ItemVO{ItemType::Article, 6, 100});
  EXPECT_EQ(next.Get<ShopModel>()->ScaleRewardArticlesByPlayerRegion(parts)[0].Amount, 110);
}

TEST_F(ShopTest, CountsWhatIsNewToThePlayer) {
  PlayerMemory memory;
  // Steps past 12:00, since a special offer does not count as shown at its first instant.
  _world.Now = _world.Now.AddSeconds(1);
  EXPECT_EQ(_shop->GetPurchasableOffersId(), (std::vector<std::string>{"1", "3"})) << "offer 4 from level 2";
  EXPECT_EQ(_shop->CountAllShopItems(memory), 4) << "two containers, a group, the daily offer";
  // The key is a fixed prefix followed by the offer's id. With offer 3, the daily offer and group
  // 1 seen, only offer 1 is still new.
  memory.Switches.insert("purchasable_offer_element3");
  memory.SeenDailyOffer = DateTime(2030, 1, 1, 13);
  _world.Process(SpecialOfferPresentedInput{.SpecialOfferId = 1});
  EXPECT_EQ(_shop->CountAllShopItems(memory), 1);
  _world.Push("Shop:OfferSpecial", R"({"SpecialOffer": {"DefinitionId": 2, "AvailableFrom": "2030-01-01T12:00:00Z",
    "ExpireAt": "2030-01-01T14:00:00Z", "SpecialOfferPacks": [{"DefinitionId": 14}]}})");
  // Group 1 has been presented and the pushed group sells a dispatcher, so neither is counted
  // here.
  EXPECT_EQ(_shop->CountSpecialOfferGroups(), 0) << "dispatchers count on their own";
  EXPECT_EQ(_shop->CountTemporaryDispatchers(), 1);
  EXPECT_EQ(_shop->CountPermanentDispatchers(), 1);
  EXPECT_TRUE(_shop->HasOfferWallBeenClaimed("survey"));
}

TEST(OfferWall, ShowsEachPromotionOnce) {
  GameWorld world(ShopRows + R"(
    INSERT INTO game_features (id, level_google_play_platform) VALUES (15, 1);
    INSERT INTO offer_wall_promotion (placement, start_date, end_date, multiplier) VALUES
      ('city', '2030-01-01 12:00:00', '2030-01-01 13:00:00', 2);)");
  PlayerMemory memory;
  // Reads the same memory and world afresh at each call, so changes to either show up in the next
  // count.
  const auto count = [&] { return world.Get<ShopModel>()->CountOfferWallPromotions(memory); };
  EXPECT_EQ(count(), 1) << "never shown at all";
  // The general key alone does not hide a promotion. The longer key, made of placement, start, end
  // and multiplier, does, so a promotion that changes any of these is new again.
  memory.Switches.insert("HAS_OFFER_WALL_BEEN_PRESENTED");
  EXPECT_EQ(count(), 1);
  memory.Switches.insert("HAS_OFFER_WALL_BEEN_PRESENTEDcity;2030-01-01T12:00:00Z;2030-01-01T13:00:00Z;2");
  EXPECT_EQ(count(), 0);
  // The set is sorted and a string comes before its own extensions, so the last element is the
  // longer key. Without it the promotion is unseen again, and the 0 that follows can only come
  // from its end at 13:00.
  memory.Switches.erase(std::prev(memory.Switches.end()));
  world.Now = DateTime(2030, 1, 1, 13);
  EXPECT_EQ(count(), 0);
}

TEST_F(ShopTest, KeepsWhatWasBought) {
  BuyContainers(1, 1);
  BuyDaily(1);
  BuySpecial(1, 11);
  // Puts the saved section into a new world over the same rows. Its clock also starts at 12:00, so
  // the container is still cooling down.
  GameWorld next(ShopRows, R"({"shop": )" + _world.Saved("shop") + "}");
  const auto shop = next.Get<ShopModel>();
  EXPECT_FALSE(shop->IsOfferContainerAvailable(1, _world.Now));
  EXPECT_EQ(shop->GetDailyOffer()->GetDailyOfferItemBySlot(1)->PurchaseCount, 1);
  EXPECT_TRUE(shop->IsSpecialOfferPurchased(1, 11));
}

}  // namespace
