/*
 * Runs the player's models inside a GameWorld that is built from SQL rows and, where a test needs
 * it, a JSON start state with one section per model. Commands go in through Process, whose result
 * tells whether they were accepted, and messages from the server through Push. What happened is
 * read from the models, from the sections that would be saved, and from event recorders, which
 * have to exist before the step they are to observe. The last test needs no world: it turns a
 * cloud document into a player.
 */
#include <gmock/gmock.h>

#include "model/definitions/RegionDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/player/AbTestModel.h"
#include "model/player/PlayerCommands.h"
#include "model/player/PlayerFeatureModel.h"
#include "model/player/PlayerModel.h"
#include "model/player/PlayerUtils.h"
#include "model/player/RateBoxModel.h"
#include "model/player/SegmentationModel.h"
#include "model/player/TrackingAuthorizationModel.h"
#include "model/player/TutorialModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

using testing::ElementsAre;

// Article 1 is the experience, and level 1 needs 100 of it. The reward of level 2 brings 50 of
// article 3 and content 9, which avatar 2 waits for. Region 3 has another type than the first two,
// so it is not picked as the player's region although level 1 would be enough for it.
constexpr const char* Rows = R"(
  INSERT INTO article (id, type_id) VALUES (1, 1), (3, 1);
  INSERT INTO warehouse_level (level, capacity) VALUES (0, 0), (1, 100);
  INSERT INTO player_level (level, xp, rewards) VALUES (1, 100, NULL),
    (2, 300, '{"Items": [{"Id": 8, "Value": 3, "Amount": 50}, {"Id": 6, "Value": 9}, {"Id": 1, "Value": 1, "Amount": 1}]}');
  INSERT INTO company_rank (id, value_requirement, rewards) VALUES
    (1, 0, '{"Items": [{"Id": 8, "Value": 3, "Amount": 10}]}'), (2, 40, NULL);
  INSERT INTO region_v2 (id, ordering, type_id, level_req) VALUES (1, 1, 1, 1), (2, 2, 1, 2), (3, 3, 2, 1);
  INSERT INTO avatar (id, unlocked_by) VALUES (1, 0), (2, 9);
  INSERT INTO unlocked_content (id) VALUES (9);
  INSERT INTO game_settings (module, name, value) VALUES ('player', 'max_level', '2'), ('player', 'max_xp_in_last_level', '500');
)";

TEST(Player, LevelsUpWhenTheExperienceIsThere) {
  GameWorld world(Rows);
  const auto player = world.Get<PlayerModel>();
  const auto warehouse = world.Get<WarehouseModel>();
  EventRecorder<PlayerModel::OnPlayerNeedLevelUpEvent> due(world);
  EventRecorder<PlayerModel::OnPlayerLevelUpEvent> done(world);
  EventRecorder<WarehouseModel::OnArticleChanged> changes(world);

  // One short of 100: no event, and the command is refused.
  warehouse->Add({1, 99});
  EXPECT_TRUE(due.Events.empty());
  EXPECT_FALSE(world.Process(PlayerLevelUpInput{}));
  EXPECT_FALSE(world.Process(PlayerChangeAvatarInput{.AvatarId = 2})) << "locked";
  // The hundredth point announces that a level-up is due. The level itself waits for the command.
  warehouse->Add({1, 1});
  EXPECT_EQ(due.Events.size(), 1u);
  EXPECT_EQ(player->Region()->Id, 1);

  EXPECT_TRUE(world.Process(PlayerLevelUpInput{}));
  // The command has been carried out, but its event is held back until the next frame.
  EXPECT_TRUE(done.Events.empty());
  world.NextFrame();
  EXPECT_EQ(done.Events.size(), 1u);
  EXPECT_EQ(player->Region()->Id, 2);
  EXPECT_EQ(warehouse->GetAmount(3), 50);
  // The 100 points that the level cost are taken from the stock.
  EXPECT_EQ(warehouse->GetAmount(1), 0);
  EXPECT_TRUE(world.Process(PlayerChangeAvatarInput{.AvatarId = 2}));

  // Forget the changes made by the level-up, so that the count below belongs to the next Add
  // alone.
  changes.Events.clear();
  warehouse->Add({1, 800});
  EXPECT_EQ(warehouse->GetAmount(1), 500) << "the cap of the last level";
  EXPECT_EQ(changes.Events.size(), 2u);
  // The 500 points would pay for the 300 of level 2, but max_level is 2 and there is nothing above
  // it.
  EXPECT_FALSE(world.Process(PlayerLevelUpInput{}));
}

TEST(Player, TheCompanyFollowsTheServerAndClaimsItsRanks) {
  GameWorld world(Rows);
  const auto player = world.Get<PlayerModel>();
  EventRecorder<PlayerModel::ICompanyEvent> events(world);
  // The company starts at rank 1, and rank 2 asks for a value of 40.
  EXPECT_EQ(player->GetCompanyRankStatus(), CompanyRankClaimStatus::NotEnoughValue);
  EXPECT_FALSE(world.Process(ClaimCompanyRankInput{}));
  world.Push("PlayerCompany:ChangeValue", R"({"Value": 40})");
  world.Push("PlayerCompany:Stats:Change", R"({"Stats": {"Type": "trips", "Progress": 4}})");
  // A stat of a known type replaces the former one: 6 remains, not 10, and there is still one
  // entry.
  world.Push("PlayerCompany:Stats:Change", R"({"Stats": {"Type": "trips", "Progress": 6}})");
  world.Push("Player:UpdateName", R"({"PlayerName": "Ada"})");
  EXPECT_EQ(player->GetPlayer().SessionData->Company->Stats.at(0).Progress, 6);
  EXPECT_TRUE(world.Process(ClaimCompanyRankInput{}));
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(3), 10) << "the reward of the rank that is left";
  // Rank 2 is the last row, so nothing is left to claim.
  EXPECT_EQ(player->GetCompanyRankStatus(), CompanyRankClaimStatus::MaxRank);
  // The recorder listens to the common base of the company's events. Four fits the value, the two
  // stats and the claim, which leaves out the change of the player's name.
  EXPECT_EQ(events.Events.size(), 4u);
}

TEST(Player, PromptsOpenWhenTheServerSaysAndCloseWithTheAnswer) {
  // The world's clock starts at noon on 1 January 2030, the very instant of OpenNextAt. The prompt
  // opens at that instant and not a moment before.
  GameWorld world(Rows, R"({"tracking_authorization": {"OpenNextAt": "2030-01-01T12:00:00Z", "Variant": 3},
                            "tutorial": {"Groups": ["first"]}, "ab_test": {"AbTests": [{"Category": "a", "Version": 2}]}})");
  const auto tracking = world.Get<TrackingAuthorizationModel>();
  EXPECT_TRUE(tracking->ShouldOpen(world.Now));
  EXPECT_FALSE(tracking->ShouldOpen(world.Now - TimeSpan(1)));
  EXPECT_TRUE(world.Process(TrackingAuthorizationPostponeInput{}));
  // Postponing drops the prompt's data, and -1 stands for no variant.
  EXPECT_EQ(tracking->Variant(), -1);

  const auto box = world.Get<RateBoxModel>();
  // Without a section for it the box stays shut, even at the last possible date.
  EXPECT_FALSE(box->ShouldOpen(DateTime::MaxValue()));
  world.Push("RateBox:Open", R"({"Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 5}]}})");
  EXPECT_TRUE(box->ShouldOpen(world.Now));
  // The reward is paid when this message arrives, not when the player accepts. Accepting then
  // clears it from the box.
  world.Push("RateBox:GoToStore",
             R"({"Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 5}, {"Id": 1, "Value": 1}]}})");
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(3), 5);
  EXPECT_TRUE(world.Process(RateBoxAcceptInput{}));
  EXPECT_TRUE(box->Reward().IsEmpty());

  // A second group is added beside "first" and does not replace it. Names are compared with their
  // case, so "Second" is not found.
  EXPECT_TRUE(world.Process(TutorialSequenceCompleteInput{.Group = "second"}));
  EXPECT_TRUE(world.Get<TutorialModel>()->IsTutorialSequenceCompleted("first"));
  EXPECT_FALSE(world.Get<TutorialModel>()->IsTutorialSequenceCompleted("Second"));
  EXPECT_EQ(world.Get<AbTestModel>()->GetVersion("b"), -1);

  world.Process(ToggleFeatureData{.Feature = "x"});
  EXPECT_FALSE(world.Get<PlayerFeatureModel>()->HasFeature("x")) << "no section, nothing to change";
}

TEST(Player, WhatWasAnsweredOrCompletedStaysSoAfterARestart) {
  // Both prompts were due twelve hours before the world's clock starts, so they are open when the
  // answers come in.
  GameWorld world(Rows, R"({"tracking_authorization": {"OpenNextAt": "2030-01-01T00:00:00Z"},
                            "rate_box": {"OpenNextAt": "2030-01-01T00:00:00Z"}})");
  world.Process(TutorialSequenceCompleteInput{.Group = "first"});
  // Completing a group again must not add it twice, which the saved section shows.
  world.Process(TutorialSequenceCompleteInput{.Group = "first"});
  world.Process(TrackingAuthorizationPostponeInput{});
  world.Process(RateBoxRejectInput{});
  EXPECT_EQ(world.Saved("tutorial"), R"({"Groups":["first"]})");
  EXPECT_EQ(world.Saved("tracking_authorization"), "");
  EXPECT_EQ(world.Saved("rate_box"), "");
}

TEST(Player, StartsWithSectionsThatAreMissingOrRepeated) {
  // Rows is a plain character pointer, so it has to become a string before more rows can be added
  // to it.
  GameWorld world(std::string(Rows) + "INSERT INTO offer_permanent_dispatcher (level, slots_count) VALUES (1, 3);", R"({
    "tracking_authorization": {"OpenNextAt": "2030-01-01T00:00:00Z", "DeviceIds": ["test-device"]},
    "dispatcher": {"PermanentLevel": 1},
    "segmentation": [{"SegmentCollection": "ads", "SegmentName": "few"}, {"SegmentCollection": "ads", "SegmentName": "many"}]})");
  // When a collection comes twice, the later entry wins.
  EXPECT_EQ(world.Get<SegmentationModel>()->GetSegmentNameForCollection("ads"), "many");
  // The start state has neither an ab_test nor a tutorial section. The models answer with -1 and
  // false.
  EXPECT_EQ(world.Get<AbTestModel>()->GetVersion("a"), -1);
  EXPECT_FALSE(world.Get<TutorialModel>()->IsTutorialSequenceCompleted("first"));
  EXPECT_FALSE(world.Get<TrackingAuthorizationModel>()->ShouldOpen(world.Now)) << "answered on this device";
  EXPECT_EQ(world.Get<DispatcherModel>()->GetTrainSlots(DateTime(2000, 1, 1)), 3) << "nobody is hired, on any day";
}

TEST(Player, OthersComeFromTheirCloudProfile) {
  const auto read = [](const char* json) {
    // The whole session data is written back as JSON, so a default that changes or a field that is
    // added shows up in the comparison.
    const auto player = PlayerUtils::CreatePlayerFromSnapshot("9", engine::DocumentStore::Document{"profile", json});
    return reflect::WriteJson(*player->SessionData);
  };
  // Without a document there is no player, whereas an empty document gives one made of defaults.
  EXPECT_FALSE(PlayerUtils::CreatePlayerFromSnapshot("9", std::nullopt));
  EXPECT_EQ(read("{}"), R"({"PlayerId":"9","PlayerLevel":1,"PlayerName":"N/A","AvatarId":1,)"
                        R"("Company":{"Rank":1,"Value":0,"Stats":[]}})");
  // The profile has flat keys, and company_rank and company_value move into the nested company. It
  // brings no stats, so that list stays empty.
  EXPECT_EQ(read(R"({"name": "Ada", "level": 12, "avatar_id": 3, "company_rank": 4, "company_value": 900})"),
            R"({"PlayerId":"9","PlayerLevel":12,"PlayerName":"Ada","AvatarId":3,)"
            R"("Company":{"Rank":4,"Value":900,"Stats":[]}})");
}

}  // namespace
