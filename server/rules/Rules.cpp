#include "server/rules/Rules.h"

#include "model/city/CityModelEvents.h"
#include "model/shop/ContainerModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

/// A new level may open regions and job slots.
void OpenLevel(const Turn& turn) {
  OpenRegions(turn.Game);
  FillJobs(turn.Game);
}

struct Rule {
  std::string_view Command;
  void (*Answer)(const Turn& turn) = nullptr;
  std::string_view Action = {};  ///< what it counts as, for achievements, tasks and the company
};

constexpr Rule Answers[]{
    {"Train:DispatchToJob", nullptr, "train_dispatch"},
    {"Train:DispatchToDestination", nullptr, "train_dispatch"},
    {"Train:Unload", nullptr, "train_collect"},
    {"Train:Upgrade", nullptr, "train_upgrade"},
    {"Factory:CollectProduct", nullptr, "factory_collect"},
    {"Job:Collect", &FinishJob, "job_collect"},
    {"Job:Replace", &ReplaceJob},
    {"Job:ReplaceInstantly", &ReplaceJob},
    {"Player:LevelUp", &OpenLevel},
    {"Game:Heartbeat", &PlaceWhistle},
    {"CityBuilding:Purchase", &SpawnBuilding},
    {"CityBuilding:PurchaseForGems", &SpawnBuilding},
    {"CityBuilding:Upgrade", &GiveBuildingTask, "city_upgrade"},
    {"CityBuilding:UpgradeForGems", &GiveBuildingTask, "city_upgrade"},
    {"CityBuilding:UpgradeTask:Replace", &GiveBuildingTask},
    {"CityBuilding:UpgradeTask:ReplaceInstantly", &GiveBuildingTask},
    {"CityLoop:BuildingOffer:Purchase", &SpawnLoopBuilding},
    {"CityLoop:BuildingOffer:PurchaseForGems", &SpawnLoopBuilding},
    {"CityLoop:Building:Upgrade", &GiveLoopBuildingTask, "city_upgrade"},
    {"CityLoop:Building:UpgradeForGems", &GiveLoopBuildingTask, "city_upgrade"},
    {"CityLoop:Building:UpgradeTask:Replace", &GiveLoopBuildingTask},
    {"CityLoop:Building:UpgradeTask:ReplaceInstantly", &GiveLoopBuildingTask},
    {"Shop:BuyContainer", &OpenBoughtContainers},
    {"Shop:DailyOffer:Refresh", &RefreshDailyOffer},
    {"Market:Refresh", &RefreshMarket},
    {"Voucher:Purchase", &SellVoucher},
    {"MonthlyReward:Claim", &ChangeMonthlyReward},
    {"MonthlyReward:ClaimWithVideoReward", &ChangeMonthlyReward},
    {"MonthlyReward:Continue", &ChangeMonthlyReward},
    {"MonthlyReward:Reset", &ChangeMonthlyReward},
    {"Milestone:CollectFreeVideoReward", &SetNextFreeVideo},
    {"Ship:Accept", &OfferShip, "ship_accept"},
    {"Ship:AcceptWithVideoReward", &OfferShip, "ship_accept"},
    {"Ship:Reject", &OfferShip},
    {"Ticket:Use", &UseTicket},
    {"Ticket:Purchase", &SellTicket},
    {"ShipContract:Purchase", &OfferShipContract},
    {"ShipContract:Accept", &OfferShipContract, "ship_accept"},
    {"ShipContract:Reject", &OfferShipContract},
    {"ShipContract:Replace", &OfferShipContract},
    {"ShipContract:ReplaceInstantly", &OfferShipContract},
    {"Task:Collect", &GiveTask},
    {"Task:Replace", &GiveTask},
    {"Task:ReplaceInstantly", &GiveTask},
    {"Contract:Collect", &GiveContract},
    {"RateBox:Accept", &GoToStore},
    {"Player:ChangeName", &RenamePlayer},
    {"Guild:Create", &OpenGuild},
    {"Guild:Join", &JoinGuild},
    {"Guild:Leave", &LeaveGuild},
    {"GiftCode:Redeem", &RedeemGiftCode},
    {"Competition:StartPlaying", &EnterCompetition},
};

}  // namespace

void BeginSession(World& game) {
  OpenRegions(game);
  FillJobs(game);
  FillHarbour(game);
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

void Rules::Answer(const CommandData& command) {
  static const json::object none;
  const json::object* input = command.Parameters.Get().if_object();
  const Turn turn{_game, command.Command, input == nullptr ? none : *input};
  for (const Rule& rule : Answers) {
    if (rule.Command != command.Command) continue;
    if (rule.Answer != nullptr) rule.Answer(turn);
    if (!rule.Action.empty()) CountAction(_game, rule.Action, 1);
  }
  DeliverRewards();
  for (const auto& [id, amount] : std::exchange(_gained, {})) {
    CountArticle(_game, id, amount);
    if (id == SpecialArticles::Gold) CountAction(_game, "gold_collect", amount);
  }
}

void Rules::DeliverRewards() {
  for (const ItemVO& item : std::exchange(_expected, {})) {
    if (item.Id == ItemType::Container) OpenContainers(_game, item.Value, item.Amount);
    for (std::int32_t i = 0; i < std::max(item.Amount, 1); ++i) {
      if (item.Id == ItemType::Train) DeliverTrain(_game, item.Value);
      if (item.Id == ItemType::CityBuilding) DeliverBuilding(_game, item.Value);
    }
  }
}

}  // namespace server
