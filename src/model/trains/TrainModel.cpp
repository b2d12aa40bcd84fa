/*
 * Keeps the player's fleet in two lists, the sessions in Data and the TrainData objects in
 * _trains, which share the same session objects, so a change made through a train also shows in
 * Data. Init has to run before the rest, because it creates both Data and the stat calculator.
 * Whether a train is on a trip, waiting or free is stored nowhere: the queries derive it from
 * arrival time and load. Changes write the session first and trigger their event last, so
 * listeners see the new state. The dispatch and dismantle queries build on those states, on the
 * capacity from the calculator and on the target's own conditions.
 */
#include "model/trains/TrainModel.h"

#include <set>
#include <unordered_map>

#include "model/articles/ArticleUtils.h"
#include "model/core/Records.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/player/PlayerModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "utils/maths/Wrapping.h"

using namespace GameSettingConst;

namespace {

std::int32_t Count(const TrainList& trains) { return static_cast<std::int32_t>(trains.size()); }
Shared<TrainData> First(const TrainList& trains) { return trains.empty() ? nullptr : trains.front(); }

template <class E>
E EventOf(std::int32_t trainId) {
  // TrainId sits in a base struct, where a designated initializer can't reach it, so it is set
  // afterwards. Events with further fields, such as OnTrainUnloadEvent, are completed by the
  // caller.
  E event;
  event.TrainId = trainId;
  return event;
}

}  // namespace

void TrainModel::Init() {
  // Comes before the trains, since AddTrain triggers events and a listener asking for a stat would
  // otherwise dereference an empty optional.
  _statCalculator.emplace(Context());
  if (!Data) Data = MakeShared<SessionData>();
  // AddTrain appends to Data, so the old list is moved out first; looping over Data itself would
  // invalidate the iterators and double the sessions. Null entries are dropped on the way.
  for (const Shared<TrainSessionData>& session : std::exchange(*Data, {})) AddTrain(session);
}

void TrainModel::AddTrain(const Shared<TrainSessionData>& session, bool markAsNew) {
  // Keeping null out here is what lets the searches below dereference Session without a check.
  if (!session) return;
  const auto definition = Context().Definitions().Get<TrainDefinition>(session->DefinitionId);
  Data->push_back(session);
  _trains.push_back(MakeShared<TrainData>(session, definition, markAsNew));
  Context().Trigger(EventOf<OnTrainAdded>(session->InstanceId));
}

// Both lists must lose the train together, or Data would keep a session that no train shows. The
// event goes out even if the id matched nothing.
void TrainModel::RemoveTrain(std::int32_t trainInstanceId) {
  std::erase_if(_trains, [&](const auto& train) { return train->Session->InstanceId == trainInstanceId; });
  std::erase_if(*Data, [&](const auto& session) { return session->InstanceId == trainInstanceId; });
  Context().Trigger(EventOf<OnTrainRemoved>(trainInstanceId));
}

// Replaces route and load without looking at the old ones, so a load still aboard would be lost.
void TrainModel::SetOnTrip(TrainData& train, const ITripTarget& tripTarget, ArticleVO load) {
  RouteVO route;
  route.SetValues(tripTarget, Context().ServerTime());
  train.Session->Route = route;
  train.Session->TrainLoad = load;
  _lastTrainDispatchedId = train.Session->InstanceId;
  Context().Trigger(EventOf<OnTrainDispatchedEvent>(train.Session->InstanceId));
}

// Touches the route alone: the load stays aboard, so a loaded train that has arrived still waits
// for unloading. Unlike the other changes, this one triggers no event.
void TrainModel::SpeedUpTrain(TrainData& train) { train.Session->Route.ForceArrive(Context().ServerTime()); }

void TrainModel::UnloadTrain(TrainData& train, std::int32_t amount) {
  ArticleVO& load = train.Session->TrainLoad;
  // The sign of the amount is ignored, and no more is taken than is aboard: with a load of 30,
  // both 50 and -50 take 30, while 20 leaves 10. Widening to 64 bits first keeps std::abs defined
  // for the smallest 32-bit value.
  const auto taken = static_cast<std::int32_t>(std::min<std::int64_t>(std::abs(std::int64_t{amount}), load.Amount));
  load.Amount -= taken;
  auto unloaded = EventOf<OnTrainUnloadEvent>(train.Session->InstanceId);
  unloaded.ArticleVo = {load.Id, taken};
  Context().Trigger(unloaded);
}

// Changes no state; being free already follows from arrival and an empty load. Each successful
// call triggers the event again.
bool TrainModel::TrySendTrainToDepo(const TrainData& train) {
  if (!train.IsDispatchable(Context().ServerTime())) return false;
  Context().Trigger(EventOf<OnTrainSentToDepotEvent>(train.Session->InstanceId));
  return true;
}

bool TrainModel::UnloadAndTrySendTrainToDepo(TrainData& train, std::int32_t amount) {
  // Has to come first, as only an empty train is dispatchable. Taking 20 from a load of 30 leaves
  // 10, so the result is false although the unloading took place.
  UnloadTrain(train, amount);
  return TrySendTrainToDepo(train);
}

void TrainModel::LevelUp(TrainData& train) {
  ++train.Session->Level;
  Context().Trigger(EventOf<OnTrainUpgraded>(train.Session->InstanceId));
}

Shared<TrainData> TrainModel::GetById(std::int32_t id) const {
  return FindFirst(_trains, [&](const TrainData& train) { return train.Session->InstanceId == id; });
}

TrainList TrainModel::GetByDefinitionId(std::int32_t definitionId) const {
  return FindAll(_trains, [&](const TrainData& train) { return train.Definition->Id == definitionId; });
}

TrainList TrainModel::GetTrainsByRegion(std::int32_t region) const {
  return FindAll(_trains, [&](const TrainData& train) { return train.Region() == region; });
}

TrainList TrainModel::GetEventTrainsByRegion(std::int32_t region) const {
  // An empty optional equals no number, so trains without an assigned region never match, even if
  // their definition names this region.
  return FindAll(_trains, [&](const TrainData& train) { return train.Session->Region == region; });
}

TrainList TrainModel::GetTrainsOnTrip() const {
  // Read once, so that all trains are judged at the same instant.
  const DateTime now = Context().ServerTime();
  return FindAll(_trains, [&](const TrainData& train) { return train.IsOnTrip(now); });
}

TrainList TrainModel::GetTrainsOnTripSortedByShortestArrival() const {
  TrainList trains = GetTrainsOnTrip();
  std::ranges::stable_sort(trains, {}, [](const auto& train) { return train->GetArrivalTime(); });
  return trains;
}

TrainList TrainModel::GetTrainsWaitingForUnload() const {
  const DateTime now = Context().ServerTime();
  return FindAll(_trains, [&](const TrainData& train) { return train.IsWaitingForUnload(now); });
}

std::int32_t TrainModel::GetActiveTrainCount() const { return Count(GetTrainsOnTrip()); }
std::int32_t TrainModel::GetTrainsWaitingForUnloadCount() const { return Count(GetTrainsWaitingForUnload()); }
// A train can't be on a trip and waiting at once, so the sum counts nobody twice, and the free
// trains are the remainder: of 10 trains with 3 on a trip and 2 waiting, 5 are occupied and 5
// dispatchable.
std::int32_t TrainModel::GetOccupiedTrainsCount() const {
  return GetActiveTrainCount() + GetTrainsWaitingForUnloadCount();
}
std::int32_t TrainModel::GetDispatchableTrainsCount() const { return Count(_trains) - GetOccupiedTrainsCount(); }

Shared<TrainData> TrainModel::GetTrainWithEarliestArrival() const {
  return First(GetTrainsOnTripSortedByShortestArrival());
}

// Looks at every train, including those whose trip is over, so the result can lie in the past.
DateTime TrainModel::GetLastTrainArrivalTime() const {
  DateTime last;
  for (const Shared<TrainData>& train : _trains) last = std::max(last, train->GetArrivalTime());
  return last;
}

// Trains waiting for unloading hold their slot too. The given time decides only the number of
// slots; the occupied trains are counted by the server's clock.
bool TrainModel::AreSlotsFull(DateTime serverTime) const {
  return GetOccupiedTrainsCount() >= Context().Get<DispatcherModel>()->GetTrainSlots(serverTime);
}

bool TrainModel::IsDepotLimitReached() const {
  return Count(_trains) >=
         Context().Definitions().GetGameSettingDefinition(MODULE_DEPOT, DEPOT_STORAGE_MAX)->TryGetInt();
}

std::int32_t TrainModel::GetArticleAmountByTripTarget(const TrainData& train, const ITripTarget& tripTarget) const {
  // A power of 20 and a multiplier of 3 give 60.
  return WrappingMultiply(StatCalculator().GetPower(train), tripTarget.PowerMultiplier());
}

bool TrainModel::IsAnyTrainCapacityEnoughForTripTarget(const ITripTarget& tripTarget) const {
  return std::ranges::any_of(_trains,
                             [&](const auto& train) { return GetArticleAmountByTripTarget(*train, tripTarget) > 0; });
}

bool TrainModel::IsTrainSuitableForTripTarget(const Shared<TrainData>& train,
                                              const Shared<ITripTarget>& tripTarget) const {
  if (!train || !tripTarget) return false;
  const bool isOnTrip = train->IsOnTrip(Context().ServerTime());
  // Applies only while the train is under way; one that has arrived may be at another location and
  // still pass on to the target's own test.
  if (isOnTrip && train->GetLocationId(Context()) != tripTarget->LocationId()) return false;
  return tripTarget->IsTrainSuitable(*train, Context());
}

TrainList TrainModel::GetSuitableTrainsForTripTarget(const Shared<ITripTarget>& tripTarget,
                                                     const SuitableTrainsOptions& options) const {
  if (!tripTarget) return {};
  const DateTime now = Context().ServerTime();
  TrainList suitable;
  for (const Shared<TrainData>& train : _trains) {
    if (options.FilterDispatchable && train->IsDispatchable(now)) continue;
    if (!IsTrainSuitableForTripTarget(train, tripTarget)) continue;
    // Being suitable is not enough: a train that would carry nothing is left out.
    if (GetArticleAmountByTripTarget(*train, *tripTarget) > 0) suitable.push_back(train);
  }
  return options.Ordered ? OrderTrainList(std::move(suitable), tripTarget) : suitable;
}

TrainList TrainModel::OrderTrainList(TrainList trains, const Shared<ITripTarget>& tripTarget) const {
  const DateTime now = Context().ServerTime();
  std::set<const TrainData*> seen;
  // The set holds addresses, so the first occurrence of a train stays and later ones go. Free
  // trains must go when there is no target, because their sort key below dereferences it.
  std::erase_if(trains, [&](const Shared<TrainData>& train) {
    return !seen.insert(train.get()).second || (!tripTarget && train->IsDispatchable(now));
  });
  // The first number is the group, the others order within it. Amount and rarity are negated to
  // put the larger first: free trains carrying 60 and 40 get -60 and -40. Being on a trip is
  // tested before the load, or loaded trains under way would land in the waiting group.
  const auto place = [&](const Shared<TrainData>& train) {
    if (train->IsOnTrip(now)) return std::tuple(2, train->GetArrivalTime().Ticks(), 0);
    if (!train->IsEmpty()) return std::tuple(0, train->GetArrivalTime().Ticks(), 0);
    const std::int64_t amount = GetArticleAmountByTripTarget(*train, *tripTarget);
    return std::tuple(1, -amount, -static_cast<int>(train->Definition->Rarity));
  };
  std::ranges::stable_sort(trains, {}, place);
  return trains;
}

TrainList TrainModel::GetTrainsOnTripOrUnloadForTripTarget(DateTime serverTime, const Shared<ITripTarget>& tripTarget,
                                                           bool ordered) const {
  if (!tripTarget) return {};
  // Comes before the collectable test, so with full slots even a collectable target gets its busy
  // trains.
  if (AreSlotsFull(serverTime))
    return GetSuitableTrainsForTripTarget(tripTarget, {.FilterDispatchable = true, .Ordered = ordered});
  if (tripTarget->IsCollectable(serverTime)) return {};
  // Free trains are offered beside the busy ones only while the target still takes more.
  return GetSuitableTrainsForTripTarget(
      tripTarget, {.FilterDispatchable = tripTarget->HasEnoughTrains(serverTime), .Ordered = ordered});
}

TrainList TrainModel::GetOperatingTrainsByTripTarget(const Shared<ITripTarget>& tripTarget) const {
  if (!tripTarget) return {};
  // Matches by location, so targets that share one get the same trains. Trains that have arrived
  // are not included.
  return FindAll(GetTrainsOnTrip(),
                 [&](const TrainData& train) { return train.GetLocationId(Context()) == tripTarget->LocationId(); });
}

Shared<TrainData> TrainModel::GetOperatingTrainByTripTarget(const Shared<ITripTarget>& tripTarget) const {
  return First(GetOperatingTrainsByTripTarget(tripTarget));
}

// The first failing check names the reason, so their order matters: a locked target with full
// slots reports TripTargetIsLocked. Jobs skip the train limit but need their article in stock,
// where any amount other than 0 passes.
TrainModel::DispatchErrorState TrainModel::GetTripTargetDispatchErrorState(
    DateTime serverTime, const Shared<ITripTarget>& tripTarget) const {
  if (!tripTarget) return DispatchErrorState::TripTargetIsNull;
  const bool isJob = tripTarget->RouteType() == RouteType::Job;
  if (!isJob && tripTarget->HasEnoughTrains(serverTime)) return DispatchErrorState::LimitReachedInDestination;
  if (tripTarget->UnlockTime() > serverTime) return DispatchErrorState::TripTargetIsLocked;
  if (AreSlotsFull(serverTime)) return DispatchErrorState::TrainSlotsFull;
  if (isJob && Context().Get<WarehouseModel>()->GetAmount(tripTarget->AssociatedArticleId()) == 0) {
    return DispatchErrorState::NotEnoughArticles;
  }
  const bool canSendOne = std::ranges::any_of(_trains, [&](const Shared<TrainData>& train) {
    // Suitability alone would also accept trains already heading for this place, so being free is
    // asked separately.
    return train->IsDispatchable(serverTime) && IsTrainSuitableForTripTarget(train, tripTarget);
  });
  return canSendOne ? DispatchErrorState::None : DispatchErrorState::NoTrainsToDispatch;
}

bool TrainModel::IsUpgradeable(const TrainData& train) const {
  const auto price = StatCalculator().GetNextLevelUpgradePrice(train);
  // No price means no further level or no upgrade row, and then the stock is not asked.
  return price && Context().Get<WarehouseModel>()->HasEnough(*price);
}

std::int32_t TrainModel::CountUpgradableShips() const {
  const std::int32_t region = Context().Get<PlayerModel>()->Region()->Ordering;
  // Each train is held against the whole stock by itself: with 10 parts and three trains costing 8
  // each, the count is 3 though only one can be paid.
  return Count(FindAll(GetTrainsByRegion(region), [&](const TrainData& train) { return IsUpgradeable(train); }));
}

bool TrainModel::IsLastOfKind(std::int32_t trainDefinitionId) const {
  // Also true when the player owns none.
  return Count(GetByDefinitionId(trainDefinitionId)) < 2;
}

bool TrainModel::IsDismantlable(const TrainData& train) const {
  return train.IsDispatchable(Context().ServerTime()) && !IsLastOfKind(train.Definition->Id);
}

// A train can fail several checks, and the lasting reasons are named before the passing one.
// TrainEnRoute also covers a train that has arrived but still carries its load.
TrainModel::DismantleErrorState TrainModel::CanBeDismantled(const TrainData& train) const {
  if (train.Definition->Region == EVENT_TRAIN_REGION) return DismantleErrorState::EventTrain;
  if (IsLastOfKind(train.Definition->Id)) return DismantleErrorState::LastOfKind;
  return train.IsDispatchable(Context().ServerTime()) ? DismantleErrorState::None : DismantleErrorState::TrainEnRoute;
}

TrainList TrainModel::GetAllTrainsToDismantle() const {
  const DateTime now = Context().ServerTime();
  const std::int32_t highestRarity =
      Context().Definitions().GetGameSettingDefinition(MODULE_TRAIN, MAX_DISMANTLING_RARITY_ID)->TryGetInt();

  // Sorts a copy, since _trains has to keep the order of arrival in the fleet.
  TrainList best = _trains;
  std::ranges::stable_sort(best, {}, [&](const Shared<TrainData>& train) {
    // False sorts before true, so busy trains lead, then higher levels. A busy train can't be
    // dismantled now anyway; keeping it as the one of its kind lets a free one go.
    return std::pair(train->IsDispatchable(now), -train->InstanceLevel());
  });
  std::unordered_map<std::int32_t, const TrainData*> kept;
  // try_emplace ignores later trains of a kind, so the first in sorted order is kept. Given a busy
  // and a free train, both of level 1, the busy one stays; of two free ones, the older.
  for (const Shared<TrainData>& train : best) kept.try_emplace(train->Definition->Id, train.get());

  return FindAll(_trains, [&](const TrainData& train) {
    const TrainDefinition& definition = *train.Definition;
    return train.InstanceLevel() == 1 && definition.Region != EVENT_TRAIN_REGION &&
           static_cast<std::int32_t>(definition.Rarity) <= highestRarity && train.IsDispatchable(now) &&
           kept.at(definition.Id) != &train;
  });
}

std::vector<ArticleVO> TrainModel::PredictArticlesFromMassDismantle() const {
  ArticleGroup articles;
  // Only a forecast: no train is removed, and each one's reduction is applied before the sum.
  for (const Shared<TrainData>& train : GetAllTrainsToDismantle()) {
    articles.Add(StatCalculator().GetArticlesFromDismantle(*train));
  }
  return articles.ToArray();
}
