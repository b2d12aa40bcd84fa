#include "server/rules/Rules.h"

#include "model/city/CityModelEvents.h"
#include "model/city/PopulationModel.h"
#include "model/definitions/PlayerLevelDefinition.h"
#include "model/events/EventsModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/TutorialModel.h"
#include "model/ships/ShipContractModel.h"
#include "model/shop/ContainerModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "reflect/Json.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

/// What of a reward only the server can give.
void Deliver(World& game, const ItemVO& item) {
  if (item.Id == ItemType::Container) OpenContainers(game, item.Value, item.Amount);
  for (std::int32_t i = 0; i < std::max(item.Amount, 1); ++i) {
    if (item.Id == ItemType::Train) DeliverTrain(game, item.Value);
    if (item.Id == ItemType::CityBuilding) DeliverBuilding(game, item.Value);
  }
}

/// A new level may open regions, job slots and offers. The models grant only the articles of its reward.
void OpenLevel(const Turn& turn) {
  World& game = turn.Game;
  for (const ItemVO& item : game.Models().Get<PlayerModel>()->GetPlayer().CurrentLevelDefinition->Reward())
    Deliver(game, item);
  OpenRegions(game);
  FillJobs(game);
  OpenDailyOffer(game);
  MakeLevelOffer(game);
  AskForRating(game);
}

/// A player may have passed a level before the game data gave it something to unlock.
void UnlockPassedLevels(World& game) {
  const auto contents = game.Models().Get<UnlockedContentModel>();
  for (const auto& level : game.Definitions().Get<PlayerLevelDefinition>()) {
    if (level->Level > LevelOf(game)) continue;
    for (const ItemVO& item : level->Reward()) {
      if (item.Id == ItemType::UnlockedContent && !contents->IsUnlocked(item.Value))
        contents->UnlockContent({.DefinitionId = item.Value});
    }
  }
}

void OpenEvent(const Turn& turn) {
  OfferEventPass(turn.Game, turn.Number("EventId"));
  FillShipContracts(turn.Game);
  FillJobs(turn.Game);
  TellSharedTracks(turn.Game);
}

void FollowTeams(const Turn& turn) { TellSharedTracks(turn.Game); }

/// The lesson of the second region comes with a train for it, once.
void RewardLesson(const Turn& turn) {
  constexpr std::int32_t FernholtGift = 1001;
  const std::string lesson = turn.Text("Group");
  if (std::ranges::count(TutorialModel::TRIGGER_REGION2_UNLOCK, lesson) == 0) return;
  if (turn.Game.Memory("second region gift")++ == 0) OpenContainers(turn.Game, FernholtGift, 1);
}

void RenewTaskListReward(const Turn& turn) { FillTaskListRewards(turn.Game); }

Turn TurnOf(World& game, const CommandData& command) {
  static const json::object none;
  const json::object* input = command.Parameters.Get().if_object();
  return {game, command.Command, input == nullptr ? none : *input};
}

/// The game itself asks for nothing else; its models leave it to the server to check.
template <bool (*IsFair)(const Turn& turn)>
void Require(const Turn& turn) {
  if (!IsFair(turn)) turn.Game.Refuse(turn.Command);
}

struct Rule {
  std::string_view Command;
  void (*Answer)(const Turn& turn) = nullptr;
  std::string_view Action = {};  ///< what it counts as, for achievements, tasks and the company
  void (*Prepare)(const Turn& turn) = nullptr;
};

constexpr Rule Answers[]{
    {"Train:DispatchToJob", nullptr, "train_dispatch"},
    {"Train:DispatchToDestination", nullptr, "train_dispatch"},
    {"Train:Unload", nullptr, "train_collect"},
    {"Train:Upgrade", nullptr, "train_upgrade"},
    {"Factory:CollectProduct", nullptr, "factory_collect"},
    {"Job:Collect", &FinishJob, "job_collect"},
    {"Job:Replace", &ReplaceJob, {}, &AvoidJob},
    {"Job:ReplaceInstantly", &ReplaceJob, {}, &AvoidJob},
    {"Player:LevelUp", &OpenLevel},
    {"Tutorial:Complete", &RewardLesson},
    {"Game:Heartbeat", &PlaceWhistle},
    {"Game:Heartbeat", &FollowTeams},
    {"Whistle:Collect", &CountWhistle},
    {"Event:Activate", &OpenEvent},
    {"Event:ActivateForTeam", &OpenEvent},
    {"Achievement:Collect", &RestateAchievement},
    {"Achievement:CollectWithVideoReward", &RestateAchievement},
    {"Region:Quest:CollectMilestone", &RestateRegion},
    {"CityBuilding:Purchase", &SpawnBuilding},
    {"CityBuilding:PurchaseForGems", &SpawnBuilding},
    {"CityBuilding:Upgrade", &GiveBuildingTask, "city_upgrade"},
    {"CityBuilding:UpgradeForGems", &GiveBuildingTask, "city_upgrade"},
    {"CityBuilding:UpgradeTask:Replace", &GiveBuildingTask, {}, &AvoidBuildingTask},
    {"CityBuilding:UpgradeTask:ReplaceInstantly", &GiveBuildingTask, {}, &AvoidBuildingTask},
    {"CityBuilding:Move:ToStash", &GiveHeldTask, {}, &HoldUnsentTask},
    {"CityLoop:Building:Move:ToStash", &GiveHeldTask, {}, &HoldUnsentTask},
    {"CityLoop:BuildingOffer:Purchase", &SpawnLoopBuilding},
    {"CityLoop:BuildingOffer:PurchaseForGems", &SpawnLoopBuilding},
    {"CityLoop:Building:Upgrade", &GiveLoopBuildingTask, "city_upgrade"},
    {"CityLoop:Building:UpgradeForGems", &GiveLoopBuildingTask, "city_upgrade"},
    {"CityLoop:Building:UpgradeTask:Replace", &GiveLoopBuildingTask, {}, &AvoidBuildingTask},
    {"CityLoop:Building:UpgradeTask:ReplaceInstantly", &GiveLoopBuildingTask, {}, &AvoidBuildingTask},
    {"Shop:BuyContainer", &OpenBoughtContainers, {}, &Require<IsFairCount>},
    {"Shop:DailyOffer:Refresh", &RefreshDailyOffer},
    {"Shop:SpecialOffer:Purchase", &CompleteBoughtTracks},
    {"Market:Refresh", &RefreshMarket},
    {"Voucher:Purchase", &SellVoucher},
    {"MonthlyReward:Claim", &ChangeMonthlyReward, {}, &Require<HasMonthlyDayBegun>},
    {"MonthlyReward:ClaimWithVideoReward", &ChangeMonthlyReward, {}, &Require<HasMonthlyDayBegun>},
    {"MonthlyReward:Continue", &ChangeMonthlyReward},
    {"MonthlyReward:Reset", &ChangeMonthlyReward},
    {"Milestone:CollectFreeVideoReward", &SetNextFreeVideo},
    {"Ship:Accept", &OfferShip, "ship_accept"},
    {"Ship:AcceptWithVideoReward", &OfferShip, "ship_accept"},
    {"Ship:Reject", &OfferShip},
    {"Ticket:Use", &UseTicket, {}, &Require<HasTickets>},
    {"Ticket:Purchase", &SellTicket},
    {"ShipContract:Purchase", &OfferShipContract},
    {"ShipContract:Accept", &OfferShipContract, "ship_accept"},
    {"ShipContract:Reject", &OfferShipContract},
    {"ShipContract:Replace", &OfferShipContract, {}, &AvoidShipContract},
    {"ShipContract:ReplaceInstantly", &OfferShipContract, {}, &AvoidShipContract},
    {"Task:Collect", &GiveTask},
    {"Task:Replace", &GiveTask, {}, &AvoidTask},
    {"Task:ReplaceInstantly", &GiveTask, {}, &AvoidTask},
    {"TaskList:Reward:Collect", &RenewTaskListReward},
    {"Contract:Collect", &GiveContract},
    {"RateBox:Accept", &GoToStore, {}, &Require<WasAskedForRating>},
    {"RateBox:Reject", &StopAskingForRating},
    {"Player:ChangeName", &RenamePlayer},
    {"Guild:Create", &OpenGuild},
    {"Guild:Join", &JoinGuild},
    {"Guild:Leave", &LeaveGuild},
    {"GiftCode:Redeem", &RedeemGiftCode},
    {"OfferWall:Claim", &RememberOfferWallClaim, {}, &Require<IsOfferWallReward>},
    {"Competition:StartPlaying", &EnterCompetition},
    {"Prestige:Activate", &EnterSeason},
    {"Competition:ClaimReward", &CountPlacement, {}, &ReadCompetitionBoard},
    {"Community:ClaimReward", &CloseCommunityBoard, {}, &ReadCommunityBoard},
    {"Community:ClaimWinnerReward", &CloseCommunityBoard, {}, &ReadCommunityBoard},
    {"CommunityContribution:ClaimReward", &CloseCommunityBoard, {}, &ReadCommunityBoard},
};

}  // namespace

void BeginSession(World& game) {
  UnlockPassedLevels(game);
  OpenRegions(game);
  DropExpiredJobs(game);
  FillJobs(game);
  FillHarbour(game);
  FillShipContracts(game);
  FillDailyOffer(game);
  RestateBargains(game);
  EndOffersWithEvents(game);
  RepeatLevelOffer(game);
  FillTaskListRewards(game);
  OpenFreeVideos(game);
  TellSharedTracks(game);
  RankPlayer(game);
  ForgetGiftCode(game);
}

Rules::Rules(World& game, EventAggregator& events) : _game(game) {
  events.Register<ContainerModel::OnContainerExpected>([this](const ContainerModel::OnContainerExpected& event) {
    for (const ItemVO& item : event.Reward) {
      if (item.Id == ItemType::Container || item.Id == ItemType::Train) _expected.push_back(item);
    }
  });
  events.Register<CityModelEvents::OnCityBuildingExpectedToInventoryEvent>(
      [this](const CityModelEvents::OnCityBuildingExpectedToInventoryEvent& event) {
        for (const ItemVO& item : event.Reward) {
          if (item.Id == ItemType::CityBuilding) _expected.push_back(item);
        }
      });
  events.Register<WarehouseModel::OnArticleChanged>([this](const WarehouseModel::OnArticleChanged& event) {
    if (event.Amount > 0) _gained[event.ArticleId] += event.Amount;
  });
}

void Rules::Prepare(const CommandData& command) {
  // Clients put the goods and ships of an expired event aside without telling.
  const DateTime now = _game.ServerTime();
  for (const Shared<EventData>& event : _game.Models().Get<EventsModel>()->GetEvents()) {
    if (!event->Availability().HasExpired(now)) continue;
    _game.Models().Get<WarehouseModel>()->DeactivateEvent(event->Id());
    _game.Models().Get<ShipContractModel>()->RemoveShipContracts(event->Definition->ShipContractListId, now);
  }
  for (const Rule& rule : Answers) {
    if (rule.Command == command.Command && rule.Prepare != nullptr) rule.Prepare(TurnOf(_game, command));
  }
}

void Rules::Answer(const CommandData& command) {
  const Turn turn = TurnOf(_game, command);
  for (const Rule& rule : Answers) {
    if (rule.Command != command.Command) continue;
    if (rule.Answer != nullptr) rule.Answer(turn);
    if (!rule.Action.empty()) CountAction(_game, rule.Action, 1);
  }
  TellPopulation(command.Command.starts_with("CityLoop:BuildingOffer:"));
  for (const ItemVO& item : std::exchange(_expected, {})) Deliver(_game, item);
  for (const auto& [id, amount] : std::exchange(_gained, {})) {
    CountArticle(_game, id, amount);
    if (id == SpecialArticles::Gold) CountAction(_game, "gold_collect", amount);
  }
}

/// A client learns late of a building that it has bought, and so counts too few of those who have come since. From then
/// on it takes every new count from here.
void Rules::TellPopulation(bool hasNewBuilding) {
  if (!hasNewBuilding && _toldPopulation.empty()) return;
  constexpr const char* Push = "Population:Update";
  const json::object data{{"Population", Json(_game.Models().Get<PopulationModel>()->Data->Population)}};
  std::string told = reflect::ToText(data);
  if (!hasNewBuilding && told == _toldPopulation) return;
  _toldPopulation = std::move(told);
  _game.Withdraw(Push);
  _game.Push(Push, data);
}

}  // namespace server
