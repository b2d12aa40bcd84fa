/*
 * Checks three ways in which a reward waits for the player: gifts, offer wall rewards and
 * messages. Each is claimed by a command that pays into the warehouse. Gifts leave their list when
 * claimed, while messages stay and remember it.
 */
#include <gtest/gtest.h>

#include "model/rewards/GiftModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/rewards/OfferWallRewards.h"
#include "model/support/GameWorld.h"
#include "model/trains/TrainRows.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

TEST(Gifts, WaitUntilTheyAreClaimed) {
  GameWorld world(TrainRows, R"({"warehouse": {"Level": 1},
    "gifts": [{"Id": "a", "Type": 2, "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 5}]}}]})");
  const auto warehouse = world.Get<WarehouseModel>();
  // The pushed gift has an id that is already in the list. Both are kept, and a claim takes the
  // older one.
  world.Push("Gift:Add",
             R"({"Gift": {"Id": "a", "Type": 1, "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 70}]}}})");
  EXPECT_FALSE(world.Process(GiftClaimInput{.Id = "b"}));
  EXPECT_TRUE(world.Process(GiftClaimInput{.Id = "a"}));
  EXPECT_EQ(warehouse->GetAmount(3), 5) << "the first of that id";
  // The same id works again because the pushed gift, worth 70, is now the first one with it.
  EXPECT_TRUE(world.Process(GiftClaimInput{.Id = "a"}));
  EXPECT_EQ(world.Saved("gifts"), "[]");

  const OfferWallRewardVO survey{"survey", 3, 50};
  EXPECT_TRUE(world.Process(ClaimOfferWallRewardInput::Of(survey)));
  // The two gifts gave 5 and 70, and the survey adds 50.
  EXPECT_EQ(warehouse->GetAmount(3), 125);
  EXPECT_EQ(survey.ToString(), "OfferWallRewardVo(survey;3;50)");
}

class MessagesTest : public testing::Test {
 protected:
  bool Claim(const std::string& id) { return _world.Process(ClaimMessageRewardInput{.MessageId = id}); }

  // "news" is unread and pays 60. "bulk" has been read, ends half an hour earlier and pays 101,
  // one more than the warehouse can take.
  GameWorld _world{TrainRows, R"({"warehouse": {"Level": 1}, "message_board": {"Messages": [
    {"Id": "news", "AvailableFrom": "2030-01-01T12:00:00Z", "AvailableTo": "2030-01-01T13:00:00Z",
     "Reward": {"Items": [{"Id": 8, "Value": 100, "Amount": 60}]}},
    {"Id": "bulk", "AvailableFrom": "2030-01-01T12:00:00Z", "AvailableTo": "2030-01-01T12:30:00Z", "Read": true,
     "Reward": {"Items": [{"Id": 8, "Value": 100, "Amount": 101}]}}]}})"};
  // Taken from _world, so it has to be declared after it.
  engine::Ref<MessageBoardModel> _board = _world.Get<MessageBoardModel>();
};

TEST_F(MessagesTest, AreShownBetweenTheirInstants) {
  EXPECT_EQ(_board->GetMessages().size(), 0u) << "not yet at the first";
  _world.Now = _world.Now.AddSeconds(1);
  EXPECT_EQ(_board->GetMessages().size(), 2u);
  EXPECT_EQ(_board->CountUnreadMessages(), 1);
  // The end is exclusive as well: "bulk" is gone at 12:30 sharp.
  _world.Now = DateTime(2030, 1, 1, 12, 30);
  EXPECT_EQ(_board->GetMessages().size(), 1u);

  EventRecorder<MessageBoardModel::OnMessageBoardChangedEvent> changes(_world);
  EXPECT_TRUE(_world.Process(MarkMessageAsReadInput{.MessageId = "news"}));
  EXPECT_FALSE(_world.Process(MarkMessageAsReadInput{.MessageId = "olds"}));
  // The unknown id is refused and raises no event.
  EXPECT_EQ(changes.Events.size(), 1u);
  EXPECT_EQ(_board->CountUnreadMessages(), 0);
}

TEST_F(MessagesTest, PayOnceAndOnlyWhatFits) {
  EXPECT_FALSE(Claim("bulk")) << "101 of 100";
  // A refused claim must not mark the message, or its reward would be lost.
  EXPECT_FALSE(_board->GetMessage("bulk")->Claimed);
  EXPECT_TRUE(Claim("news"));
  // Makes room again. With 60 still in stock, another 60 would not fit into 100, and the refusal
  // below would prove nothing about the earlier claim.
  _world.Get<WarehouseModel>()->Remove(ArticleVO{100, 60});
  EXPECT_FALSE(Claim("news")) << "claimed before";
  EXPECT_FALSE(Claim("olds"));
}

}  // namespace
