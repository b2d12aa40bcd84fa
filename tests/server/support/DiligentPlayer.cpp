/*
 * Plays one round for a player at the table: fetches what is finished, claims rewards, spends on
 * growth, loads trains, serves ships, orders goods, builds and sells the surplus. Most steps
 * simply try a command and take the result of Do as the sign that it went through, so few
 * conditions are checked beforehand. Whatever a customer still lacks goes through Want, which
 * records the amount in _wanted and orders it at most once a round by way of _ordered. Tidy reads
 * _wanted to decide what may be sold, and the batch goes to the server at the end.
 */
#include "server/support/DiligentPlayer.h"

#include "model/city/CityBuildingCommands.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/CityBuildingParcelsUnlockDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/ProductDefinition.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "model/destinations/DestinationModel.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/factories/FactoryCommands.h"
#include "model/factories/FactoryModel.h"
#include "model/goals/AchievementModel.h"
#include "model/goals/TaskListModel.h"
#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerCommands.h"
#include "model/regions/RegionModel.h"
#include "model/ships/ShipCommands.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractModel.h"
#include "model/ships/ShipModel.h"
#include "model/ships/TicketCommands.h"
#include "model/ships/TicketModel.h"
#include "model/shop/ShopCommands.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainStatCalculator.h"
#include "model/warehouse/WarehouseCommands.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

// The lowest article id that is ordered or fetched; Want ignores the ids below it. It also serves
// as the sample article when room in the warehouse is measured.
constexpr std::int32_t Timber = 100;

}  // namespace

void DiligentPlayer::LookIn() {
  // Both are notes of one round. Left over, _ordered would keep an article from being ordered
  // again, and _wanted would hold back goods for customers who are gone.
  _wanted.clear();
  _ordered.clear();
  Collect();
  Claim();
  Grow();
  // Comes before Trade, Work and Build, whose wants may send trains to destinations: jobs choose
  // among the free trains first.
  Deliver();
  Trade();
  Work();
  Build();
  // Has to follow everything that calls Want, or it would sell goods that are needed.
  Tidy();
  _table.Send();
}

void DiligentPlayer::Collect() {
  // Asks for index 0 again and again until it is refused, so several finished products leave the
  // factory in one look.
  for (const auto& factory : _table.Get<FactoryModel>()->GetFactories()) {
    while (_table.Do(CollectProductInput{factory->Id(), 0})) continue;
  }
  for (const auto& train : Trains()) _table.Do(UnloadTrainInput{train->Session->InstanceId});
  for (const auto& job : _table.Get<JobModel>()->GetVisibleJobs()) {
    if (!_table.Do(CollectJobRewardInput{job->JobLocationId()})) continue;
    ++JobsDone[job->JobType->Id];
    // Only jobs that belong to a line count as chapters. The set takes the same location and level
    // just once.
    if (job->JobType->HasLine) ChaptersDone.emplace(job->JobLocationId(), job->Session()->JobLevel);
  }
}

void DiligentPlayer::Claim() {
  for (const auto& achievement : _table.Get<AchievementModel>()->GetSortedAchievements(99)) {
    if (achievement->IsCollectable()) _table.Do(CollectAchievementRewardInput{achievement->Id()});
  }
  for (const char* id : {"tutorial", "1"}) {
    for (const auto& [list, task] : TaskRelationData::GetTasks(_table.Get<TaskListModel>()->FindTaskList(id))) {
      if (task->IsDone(_table.Now)) _table.Do(CollectTaskInput{id, task->Id});
    }
    // Tried after the tasks of the list, so that a list finished by the last of them can pay in
    // the same look.
    _table.Do(ClaimTaskListRewardInput{id});
  }
  for (const std::int32_t id : {1, 2}) {
    const auto region = _table.Get<RegionModel>()->GetRegionById(id);
    if (!region) continue;
    for (const auto& quest : region->Quests) _table.Do(CollectRegionQuestInput(quest->QuestId()));
  }
  if (_table.Get<MilestoneModel>()->GetUnclaimedMilestonesCount(1) > 0) _table.Do(CollectMilestoneCommandInput{1});
  _table.Do(BuyContainerInput{.OfferId = 1, .Amount = 1});
}

void DiligentPlayer::Grow() {
  _table.Do(PlayerLevelUpInput{});
  const auto event = _table.Get<EventsModel>()->Get(1);
  // An event that already has a start time is left alone, and there may be no event at all.
  if (event && !event->SessionData->ActivatedAt) _table.Do(ActivateEventCommandInput{1});
  if (const auto next = _table.Get<FactoryModel>()->GetNextFactory()) _table.Do(AcquireFactoryInput{next->Id});
  _table.Do(UpgradeWarehouseInput{});
  _table.Do(PermanentDispatcherUpgradeInput{SpecialArticles::Gold});
  // Only with at least 80'000 gold in stock, and after the factory, the warehouse and the
  // dispatchers had their chance at it.
  if (Stock()->HasEnough({SpecialArticles::Gold, 80'000})) _table.Do(BuyContainerInput{.OfferId = 8, .Amount = 1});
  for (const auto& train : Trains()) _table.Do(UpgradeTrainInput{train->Session->InstanceId});
}

void DiligentPlayer::BuildGrowingCity() {
  const auto city = _table.Get<CityLoopModel>();
  // Walks a copy, so a purchase that changes the list of parcels cannot disturb the loop.
  for (const auto& parcel : std::vector(city->ParcelsForSale())) _table.Do(ParcelPurchaseData{parcel->Id});
  const auto offers = _table.Models->Definitions().Get<CityLoopBuildingOfferDefinition>();
  for (const auto& row : offers) {
    const auto offer = city->GetOfferById(row->Id);
    std::int32_t parcel = 0;
    // The parcel is looked up anew for each offer, because the purchase before may have taken the
    // last one found. Each offer is bought at most once in a look.
    if (offer->AvailableCount() > 0 && offer->UnlockLevel() <= Level() && city->TryGetEmptyParcel(parcel)) {
      _table.Do(PurchaseBuildingData{row->Id, parcel});
    }
  }
  for (const auto& building : std::vector(city->GetCityBuildings())) {
    // The upgrade is tried first. Only when it is refused and there is a further step do its
    // articles become wanted.
    if (_table.Do(UpgradeBuildingData{{building->InstanceId()}}) || !building->UpgradeTask()) continue;
    for (const ArticleVO& article : building->UpgradeTask()->RequiredArticles) Want(article);
  }
}

void DiligentPlayer::Build() {
  if (_table.Get<CityLoopModel>()->IsActive()) return BuildGrowingCity();
  const auto buildings = _table.Get<CityBuildingModel>()->GetCityBuildings();
  // Parcels are filled in order from 1, so with four buildings the next is 5. The number is not
  // raised in the loop, which fits the single purchase per look.
  const auto parcel = static_cast<std::int32_t>(buildings.size()) + 1;
  const std::int32_t plots = _table.Models->Definitions().GetCityBuildingsSlotsByPlayerLevel(Level())->ParcelsCount;
  auto offers = _table.Get<CityBuildingModel>()->CalculateBuildingShopOffers(Level());
  // The highest id is tried first; the loop ends with the first purchase that goes through.
  std::ranges::sort(offers, std::greater(), &CityBuildingShopOffer::BuildingDefinitionId);
  for (const CityBuildingShopOffer& offer : offers) {
    if (parcel > plots || offer.UnlockLevel > Level()) continue;
    if (_table.Do(CityBuildingPurchaseInput{.BuildingDefinitionId = offer.BuildingDefinitionId, .Parcel = parcel}))
      break;
  }
  for (const auto& building : buildings) {
    if (_table.Do(CityBuildingUpgradeInput{{building->InstanceId()}}) || !building->UpgradeTask()) continue;
    for (const ArticleVO& article : building->UpgradeTask()->RequiredArticles) Want(article);
  }
}

void DiligentPlayer::Trade() {
  const auto ships = _table.Get<ShipModel>()->GetShips();
  // A ticket is used only while the harbour is empty, so one is not spent on top of a waiting
  // ship.
  if (ships.empty() && _table.Get<TicketModel>()->GetCount(SpecialArticles::ShipTicket, _table.Now) > 0) {
    _table.Do(UseTicketData{"harbour", 1});
  }
  for (const auto& ship : ships) {
    if (ship->IsExpired(_table.Now) && _table.Do(ShipRejectInput{ship->SessionData->DefinitionId})) continue;
    _table.Do(ShipActivateInput{ship->SessionData->DefinitionId});
    // This command carries the time and no ship, so it has to follow the activation of the ship
    // that is meant.
    if (_table.Do(ShipAcceptInput{_table.Now})) {
      ++ShipsServed;
    } else {
      for (const ArticleVO& article : ship->SessionData->Conditions) Want(article);
    }
  }
  for (const auto& slot : _table.Get<ShipContractModel>()->GetContracts()) {
    // The steps build on each other: an expired contract is cleared, the slot is activated if it
    // can be, and then acceptance is tried. The id is read anew each time, as the session may have
    // changed.
    if (slot->IsExpired(_table.Now)) _table.Do(ShipContractRejectInput{slot->Session->ShipContractId()});
    if (slot->CanActivate(_table.Now)) _table.Do(ShipContractActivateInput{slot->Session->ShipContractId()});
    ContractsServed += _table.Do(ShipContractAcceptInput{slot->Session->ShipContractId()});
    for (const ArticleVO& article : slot->Session->Conditions) Want(article);
  }
}

// Adds up what ships and upgrades in the growing city ask for. With 30 for a ship and 20 for a
// building the answer is 50, and Deliver may load only 10 of 60 in stock. Contracts are not
// counted.
std::int32_t DiligentPlayer::SetAside(std::int32_t articleId) const {
  std::int32_t amount = 0;
  const auto keep = [&](const std::vector<ArticleVO>& goods) {
    for (const ArticleVO& article : goods) amount += article.Id == articleId ? article.Amount : 0;
  };
  for (const auto& ship : _table.Get<ShipModel>()->GetShips()) keep(ship->SessionData->Conditions);
  for (const auto& building : _table.Get<CityLoopModel>()->GetCityBuildings()) {
    if (building->UpgradeTask()) keep(building->UpgradeTask()->RequiredArticles);
  }
  return amount;
}

void DiligentPlayer::Deliver() {
  auto jobs = _table.Get<JobModel>()->GetVisibleJobs();
  // Jobs with more than one requirement move to the front, and the order within both groups stays.
  std::stable_partition(jobs.begin(), jobs.end(), [](const auto& job) { return job->Requirements().size() > 1; });
  for (const auto& job : jobs) {
    const std::int32_t article = job->AssociatedArticleId();
    // Zero or negative when the stock is spoken for, and then no train is looked for. A job gets
    // one train per look.
    const std::int32_t load = std::min(job->GetRemainingAmount(), Stock()->GetAmount(article) - SetAside(article));
    if (const std::int32_t train = load > 0 ? FreeTrainFor(job, load) : 0)
      _table.Do(DispatchTrainsToJobInput{train, job->JobLocationId()});
  }
}

void DiligentPlayer::Work() {
  for (const auto& job : _table.Get<JobModel>()->GetVisibleJobs()) {
    // A job asks for 20 at most, so one with 500 remaining neither fills the factories nor holds
    // back the whole warehouse from Tidy.
    if (!job->IsFinished()) Want({job->AssociatedArticleId(), std::min(job->GetRemainingAmount(), 20)});
  }
  const auto larger = Stock()->GetNextLevelDefinition();
  // At the highest level there is no next warehouse to save for.
  if (!larger) return;
  for (const ArticleVO& article : larger->UpgradePrice()) {
    if (article.Id >= Timber) Want(article);
  }
}

void DiligentPlayer::Tidy() {
  // Full means that a sixth or less is free: with a capacity of 600, at most 100.
  const auto isFull = [&] { return Stock()->GetRemainingCapacity(Timber) <= Stock()->Capacity() / 6; };
  const auto sell = [&](std::int32_t most) {
    for (const ArticleData& article : Stock()->GetArticles()) {
      const auto wanted = _wanted.find(article.ArticleId);
      // Wanted goods are kept up to the limit, others not at all. Take 350 in stock, 400 wanted
      // and a capacity of 600: the first pass keeps 300, and the second, run only if it is still
      // full, keeps 50.
      const std::int32_t kept = wanted == _wanted.end() ? 0 : std::min(wanted->second, most);
      if (article.Amount > kept) _table.Do(SellArticleInput{article.ArticleId, article.Amount - kept});
    }
  };
  if (isFull()) sell(Stock()->Capacity() / 2);
  if (isFull()) sell(Stock()->Capacity() / 12);
}

void DiligentPlayer::Want(const ArticleVO& article) {
  if (article.Id < Timber) return;  // tools and plans come by ship, people by themselves
  std::int32_t& wanted = _wanted[article.Id];
  // Takes the largest single wish, not the sum, and does so before the early return, so Tidy also
  // spares goods that are already in stock or on order.
  wanted = std::max(wanted, article.Amount);
  // An article enters _ordered only when it is short. This also ends the recursion should
  // ingredients lead back to the same article.
  if (Stock()->HasEnough(article) || !_ordered.insert(article.Id).second) return;
  const Definitions& definitions = _table.Models->Definitions();
  if (const auto product = definitions.Find<ProductDefinition>([&](const auto& row) { return row.Id == article.Id; })) {
    // With 20 wanted, 5 in stock and 6 to an order, 15 are missing and three orders cover them. If
    // one is refused earlier, the ingredients are wanted in turn, as they may be what is lacking.
    std::int32_t missing = article.Amount - Stock()->GetAmount(article.Id);
    while (missing > 0 && _table.Do(OrderProductInput{product->FactoryId, article.Id})) missing -= product->AmountRaw;
    if (missing <= 0) return;
    for (const ArticleVO& ingredient : product->Articles()) Want(ingredient);
    return;
  }
  // What no factory makes is fetched by train, so such an article needs a destination that offers
  // it.
  const auto row = definitions.Find<DestinationDefinition>([&](const auto& at) { return at.ArticleId == article.Id; });
  const auto destination = _table.Get<DestinationModel>()->GetDestinationById(row->Id);
  if (const std::int32_t train = FreeTrainFor(destination, article.Amount))
    _table.Do(DispatchTrainToDestinationInput{train, row->Id});
}

std::int32_t DiligentPlayer::FreeTrainFor(const Shared<ITripTarget>& target, std::int32_t load) const {
  if (_table.Get<TrainModel>()->AreSlotsFull(_table.Now)) return 0;
  const auto misfit = [&](const auto& train) {
    return std::abs(TrainStatCalculator(*_table.Models).GetPower(*train) - load);
  };
  Shared<TrainData> best;
  for (const auto& train : Trains()) {
    if (!train->IsDispatchable(_table.Now) || !target->IsTrainSuitable(*train, *_table.Models)) continue;
    // For a load of 30 a train of power 20 beats one of 50, being 10 off and not 20. On a tie the
    // earlier train stays.
    if (!best || misfit(train) < misfit(best)) best = train;
  }
  // 0 stands for no train, and the callers test for it before they dispatch.
  return best ? best->Session->InstanceId : 0;
}
