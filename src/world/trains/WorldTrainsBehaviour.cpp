/*
 * Owns the trains of the world from spawn to final state. Trips under way, new dispatches and
 * whistle trains all pass through SpawnTrain into _worldTrains, where Update drives them and drops
 * the finished ones. Events about one train find it by the instance id in its data or by its scene
 * object and pass the news on, while taps lead to an unload command or a camera ride. The trains
 * share the TrainManagers map, so Awake fills it before any update, and a screen change refreshes
 * it before the trains hear of it.
 */
#include "world/trains/WorldTrainsBehaviour.h"

#include <algorithm>
#include <boost/range/adaptor/reversed.hpp>

#include "app/effects/ArticleAnimatorManager.h"
#include "app/effects/MarkerManager.h"
#include "app/presentation/CityManager.h"
#include "app/screens/InputManager.h"
#include "engine/core/Random.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TrainDefinition.h"
#include "model/destinations/LocationModel.h"
#include "model/trains/TrainCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/markers/station/TrainUnloadMarkerBehaviour.h"
#include "world/camera/CameraBehaviour.h"
#include "world/station/TrainInstanceBehaviour.h"
#include "world/trains/AITrainBehaviour.h"
#include "world/trains/TrainManagerBehaviour.h"

namespace {
// Applied to the base speed of 50 with up to 20 added, these give whistle trains a top speed
// between 150 and 220.
constexpr float WhistleTrainSpeedMultiplierMin = 3;
constexpr float WhistleTrainSpeedMultiplierMax = 4;
constexpr double SecondsBetweenRounds = 0.25;
}  // namespace

void WorldTrainsBehaviour::Awake() {
  Instance = this;
  // Ahead of those who look for the new train in their own handlers.
  Context()->EventAggregator()->Register(engine::Bind<&WorldTrainsBehaviour::OnTrainDispatched>(this), -1);
  RegisterEvent<&WorldTrainsBehaviour::OnTrainSentToDepo>();
  RegisterEvent<&WorldTrainsBehaviour::OnScreenChanged>();
  RegisterEvent<&WorldTrainsBehaviour::OnTrainClicked>();
  RegisterEvent<&WorldTrainsBehaviour::OnTrainWaitingForUnload>();
  RefreshTrainManagers();
}

// Takes both lists, because a train that has arrived but is not yet unloaded also needs its place
// in the world.
void WorldTrainsBehaviour::SpawnDeserializedTrains() {
  const engine::Ref<ITrainModel> trains = Context()->GetModel<ITrainModel>();
  for (const auto& train : trains->GetTrainsOnTrip()) SpawnTrain(train, TrainSpawnType::Deserialized);
  for (const auto& train : trains->GetTrainsWaitingForUnload()) SpawnTrain(train, TrainSpawnType::Deserialized);
}

void WorldTrainsBehaviour::Update() {
  const DateTime now = Context()->MotionTime();
  // Trains with a scheduler are updated every frame; the others wait for a round, four times a
  // second. With a round at 10.00 s, the next comes with the first frame at or after 10.25 s.
  const bool asksAll = now >= _nextRound;
  if (asksAll) _nextRound = now.AddSeconds(SecondsBetweenRounds);
  // Goes by index and reads the size anew at each step, so a train appended during an update does
  // not break the loop.
  for (std::size_t i = 0; i < _worldTrains.size(); ++i) {
    if (asksAll || _worldTrains[i]->HasScheduler()) _worldTrains[i]->UpdateWorldTrain(now);
  }
  // Final trains go only after the loop, so no index shifts while it runs. Removal destroys the
  // train, and references from the Find methods must not be used beyond this point.
  std::erase_if(_worldTrains, [](const auto& train) { return train->IsFinalState(); });
}

void WorldTrainsBehaviour::RefreshTrainManagers() {
  for (const auto& manager : Object().GetComponentsInChildren<TrainManagerBehaviour>(true)) {
    // Updates the map in place, because each AIWorldTrain keeps a reference to it. If two managers
    // have the same region id, the one found last stays.
    TrainManagers[manager->RegionId] = manager;
  }
}

void WorldTrainsBehaviour::SpawnTrain(AITrainParameters parameters) {
  _worldTrains.push_back(std::make_unique<AIWorldTrain>(*Context(), TrainManagers, std::move(parameters)));
  // Makes the next Update a full round, so the new train, which has no scheduler yet, need not
  // wait out the quarter second.
  _nextRound = {};
}

void WorldTrainsBehaviour::SpawnTrain(const Shared<TrainData>& train, TrainSpawnType spawnType) {
  AITrainParameters parameters;
  parameters.TripTarget = Context()->GetModel<ILocationModel>()->GetTripTargetByRoute(train->Route());
  // A route whose target cannot be found yields only a warning, and no train is added.
  if (!parameters.TripTarget) {
    return Log::Warning("Wrong train target! definitionId: " + std::to_string(train->Route().DefinitionId));
  }
  parameters.InstanceId = train->Session->InstanceId;
  parameters.TrainData = train;
  parameters.Definition = train->Definition;
  parameters.MaxMoveSpeed = TrainManagerBehaviour::RandomMaxMoveSpeed();
  parameters.SpawnType = spawnType;
  SpawnTrain(std::move(parameters));
}

void WorldTrainsBehaviour::SpawnWhistleTrain(const engine::Ref<AIAssignmentBehaviour>& customAssignment,
                                             const std::vector<std::int32_t>& spawnableDefinitionIds) {
  AITrainParameters parameters;
  parameters.Definition =
      Context()->Definitions().Get<TrainDefinition>(engine::Random::Element(spawnableDefinitionIds));
  // A trip that ends now makes it a train of the station.
  const DateTime now = Context()->ServerTime();
  // The made-up trip began an hour ago and ends at this very moment.
  parameters.TrainData = CreateFakeTrainData(parameters.Definition, now.AddHours(-1), now);
  const float multiplier = engine::Random::Range(WhistleTrainSpeedMultiplierMin, WhistleTrainSpeedMultiplierMax);
  parameters.MaxMoveSpeed = TrainManagerBehaviour::RandomMaxMoveSpeed(multiplier);
  parameters.IsWhistleTrain = parameters.SpawnCloseToCamera = parameters.IgnoreStopPoints = true;
  parameters.ForcedCargoState = AITrainVehicleBehaviour::CargoState::Visible;
  parameters.CustomAssignment = customAssignment;
  SpawnTrain(std::move(parameters));
}

Shared<TrainData> WorldTrainsBehaviour::CreateFakeTrainData(const Row<TrainDefinition>& definition, DateTime departure,
                                                            DateTime arrival) {
  const auto session = MakeShared<TrainSessionData>();
  session->DefinitionId = definition->Id;
  // There is no real destination behind this route, so it carries NoLocation in place of a
  // location id.
  session->Route = {RouteType::Destination, AIAssignmentBehaviour::NoLocation, departure, arrival};
  return MakeShared<TrainData>(session, definition);
}

bool WorldTrainsBehaviour::TakesTaps() const {
  return ClickableTrains && Context()->InputManager->IsWorldObjectSelectable() &&
         !Context()->CityManager->IsBuildingPanelOpen();
}

bool WorldTrainsBehaviour::IsAssignmentFree(const AIAssignmentBehaviour& assignment) const {
  // Availability alone is not enough: a train in the list may already hold the assignment, so both
  // are asked.
  return assignment.IsAvailable() && !FindTrain([&](const auto& train) { return train.HasAssignment(&assignment); });
}

bool WorldTrainsBehaviour::IsAnyAssignmentFree(std::int32_t regionId) const {
  return std::ranges::any_of(GetTrainManagerByRegionId(regionId)->AiAssignmentsBehaviour,
                             [this](const auto& assignment) { return IsAssignmentFree(*assignment); });
}

// Returns the first match in spawn order, or none. The list keeps ownership.
engine::Ref<AIWorldTrain> WorldTrainsBehaviour::FindTrain(const std::function<bool(const AIWorldTrain&)>& fits) const {
  const auto found = std::ranges::find_if(_worldTrains, [&](const auto& train) { return fits(*train); });
  return found == _worldTrains.end() ? nullptr : found->get();
}

engine::Ref<AIWorldTrain> WorldTrainsBehaviour::FindAnyTrainById(std::int32_t instanceId) const {
  return FindTrain([&](const auto& train) { return train.InstanceId() == instanceId; });
}

// Unlike FindAnyTrainById, passes over trains that have no scene object at the moment.
engine::Ref<AIWorldTrain> WorldTrainsBehaviour::FindTrainById(std::int32_t instanceId) const {
  return FindTrain([&](const auto& train) { return train.InstanceId() == instanceId && train.TrainInstance(); });
}

// Compares the id in the session of the train's data, not the one in its parameters.
engine::Ref<AIWorldTrain> WorldTrainsBehaviour::FindTrainWithDataOf(std::int32_t trainId) const {
  return FindTrain([&](const AIWorldTrain& train) { return train.TrainData()->Session->InstanceId == trainId; });
}

// New trains are appended, so going backwards finds the latest spawned one that has a scene
// object.
engine::Ref<AIWorldTrain> WorldTrainsBehaviour::GetLastTrainOnTrip() const {
  for (const auto& train : _worldTrains | boost::adaptors::reversed) {
    if (train->TrainInstance()) return train.get();
  }
  return {};
}

engine::Ref<TrainManagerBehaviour> WorldTrainsBehaviour::GetTrainManagerByRegionId(std::int32_t regionId) const {
  const auto found = TrainManagers.find(regionId);
  return found == TrainManagers.end() ? nullptr : found->second;
}

void WorldTrainsBehaviour::OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent& event) {
  // Must come before the spawn: with no earlier trip left in the list, a later search would find
  // the new train itself and treat it as the old one.
  if (const auto lastTrip = FindTrainWithDataOf(event.TrainId)) lastTrip->OnTrainSentAnew();
  SpawnTrain(Context()->GetModel<ITrainModel>()->GetById(event.TrainId), TrainSpawnType::Dispatched);
}

void WorldTrainsBehaviour::OnTrainSentToDepo(const TrainModel::OnTrainSentToDepotEvent& event) {
  if (const auto train = FindTrainWithDataOf(event.TrainId)) train->OnTrainUnloaded();
}

void WorldTrainsBehaviour::OnScreenChanged(const OnScreenChangedEvent& event) {
  RefreshTrainManagers();
  for (const auto& train : _worldTrains) train->OnScreenChanged(event.ToScreen);
}

void WorldTrainsBehaviour::OnTrainClicked(const AIEvents::OnVehicleClicked& event) {
  if (event.InstanceId < 1 || !TakesTaps()) return;
  const Shared<TrainData> train = Context()->GetModel<ITrainModel>()->GetById(event.InstanceId);
  if (!train) return;
  // Unloading goes before the camera ride. The event must report the train as waiting and the
  // server's time must agree; otherwise the tap is treated as a wish to follow the train.
  if (event.IsWaitingForInteraction && train->IsWaitingForUnload(Context()->ServerTime())) return Unload(*train);
  if (!event.TrainInstance) return;
  const auto manager = event.TrainInstance->GetComponent<TrainInstanceBehaviour>()->TrainManager;
  // A region can forbid rides, and its camera may be absent for a while; in both cases the tap
  // does nothing.
  if (!manager->AllowTrainRideFollow || !manager->RegionCamera) return;
  engine::Transform& pivot = event.TrainInstance->GetComponent<AITrainBehaviour>()->MainPivot()->GetTransform();
  manager->RegionCamera->StartFollowTrainRide(&pivot, train,
                                              {.ForceFullZoomIn = true, .AutoDisableIfObjectLeavesScreen = true});
}

void WorldTrainsBehaviour::Unload(const TrainData& train) {
  // Only a remaining capacity of exactly 0 stops the command here; with a single place left it is
  // still sent.
  if (Context()->GetModel<IWarehouseModel>()->GetRemainingCapacity(train.TrainLoad().Id) == 0) {
    return Context()->ArticleAnimatorManager->ShowWarehouseFullWarning();
  }
  Context()->ProcessCommand(UnloadTrainInput{.TrainId = train.Session->InstanceId});
}

void WorldTrainsBehaviour::OnTrainWaitingForUnload(const AIEvents::OnVehicleWaitingForUnload& event) {
  if (event.InstanceId < 1 || !event.TrainInstance) return;
  const auto train = FindTrain([&](const AIWorldTrain& each) { return each.TrainInstance() == event.TrainInstance; });
  // A train already on its way to the depot has ended its wait, so it gets no unload marker.
  if (!train || train->IsRunningToDepot()) return;
  const auto marker =
      Context()->MarkerManager->CreateMarker<TrainUnloadMarkerBehaviour>(train->MainPivot()->GetTransform());
  if (marker) marker->Init(train->TrainData(), engine::Bind<&AIWorldTrain::OnTrainClick>(train.get()));
}
