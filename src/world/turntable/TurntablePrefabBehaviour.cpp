/*
 * Fills the turntable with one vehicle or one container at a time. Each switch goes through Enter,
 * which fades and removes the old contents and resets the rotor and the camera, and then puts up
 * the new ones. Vehicles arrive later through Load, and _request decides whether an arrival is
 * still wanted. A train container joins both paths: its box is made at once but starts only when
 * its locomotive has arrived or failed to. Enter must therefore come before anything is created or
 * requested, as it would clear that away too.
 */
#include "world/turntable/TurntablePrefabBehaviour.h"

#include <span>

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/presentation/TurntablePresenter.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/FramePainter.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/WagonDefinition.h"
#include "model/trains/TrainModel.h"
#include "utils/scene/TransformExtensions.h"
#include "world/trains/AITrainVehicleBehaviour.h"
#include "world/trains/TrainAsyncLoader.h"
#include "world/turntable/TurntableCameraBehaviour.h"
#include "world/turntable/TurntableContainerPrefabBehaviour.h"
#include "world/turntable/TurntablePartsContainerPrefabBehaviour.h"
#include "world/turntable/TurntableRotorBehaviour.h"

namespace {

constexpr float SecondsToFade = 0.25f;

/// With its body in the middle, and without what it pulls: the disc has room for one.
void PresentAlone(engine::SceneObject& instance) {
  instance.GetTransform().SetLocalPosition(engine::Vector3(0));
  const auto vehicle = instance.GetComponent<AITrainVehicleBehaviour>();
  if (!vehicle || vehicle->AlignedParts.empty()) return;
  // Shifts the vehicle back by the pivot of its first part: a pivot at (0, 0, 3) gives an offset
  // of (0, 0, -3), which brings that part to the centre.
  vehicle->SetLocalPositionOffset(-vehicle->AlignedParts.front().RelPositionPivot);
  // The check for an empty list above keeps subspan(1) valid; with a single part it yields nothing
  // to hide.
  for (const AlignedPart& pulled : std::span(vehicle->AlignedParts).subspan(1)) pulled.GoPivot->SetActive(false);
}

}  // namespace

std::span<const ContainerVO> TurntablePrefabBehaviour::Containers() const {
  return Context()->TurntablePresenter->UnopenedContainers();
}

std::int32_t TurntablePrefabBehaviour::ContainersCount() const {
  return Context()->TurntablePresenter->UnopenedCount();
}

// The order matters. Cancelling first makes a load that is still under way release its own
// instance on arrival. The train goes back to the asset manager before the children are destroyed,
// because it hangs under a spawn point or inside a box there and would otherwise be destroyed
// without being released.
void TurntablePrefabBehaviour::ClearInstances() {
  _request.Cancel();
  if (_train) AssetManager::ReleaseAddressableInstance(std::exchange(_train, nullptr));
  for (const auto& point : {ContainerSpawnPoint, TrainSpawnPoint, PartsContainerSpawnPoint}) {
    if (point) TransformExtensions::DestroyChildren(*point);
  }
}

void TurntablePrefabBehaviour::Enter(State state) {
  // Whatever stands there fades.
  if (_state != State::Empty) engine::Engine::Get().Service<engine::FramePainter>().Dissolve(SecondsToFade);
  _state = state;
  ClearInstances();
  TurntableRotor->SetVisibility(true);
  // Each opened box draws the camera nearer, and one of parts leaves it no room to zoom.
  TurntableCamera->SetMaxZoom(1);
  TurntableCamera->ZoomOut();
  // The player may have left while a box opened.
  TurntableCamera->SwitchToNormalState();
}

void TurntablePrefabBehaviour::SwitchToEmpty() { Enter(State::Empty); }

void TurntablePrefabBehaviour::SwitchToTrain(const TrainDefinition& trainDefinition, TurntableVehicleOptions options) {
  // ShowVehicle runs while the arguments are evaluated, so its Enter cancels the previous request
  // before Load begins the new one.
  CreateTrainInstance(trainDefinition, TrainSpawnPoint->Object(), ShowVehicle(options));
}

void TurntablePrefabBehaviour::SwitchToTrain(std::int32_t trainId) {
  const Shared<TrainData> train = Context()->GetModel<ITrainModel>()->GetById(trainId);
  if (train && train->Definition) SwitchToTrain(*train->Definition);
}

void TurntablePrefabBehaviour::SwitchToWagon(const WagonDefinition& wagonDefinition, TurntableVehicleOptions options) {
  // A copy, because the failure handler may run after the caller's definition is gone.
  const std::string asset = wagonDefinition.AssetName;
  Load(TrainAsyncLoader::WagonKey(asset), TrainSpawnPoint->Object(), ShowVehicle(options),
       [asset] { Log::Error("Cannot instantiate wagon: " + asset); });
}

TurntablePrefabBehaviour::Arrival TurntablePrefabBehaviour::ShowVehicle(TurntableVehicleOptions options) {
  Enter(State::Train);
  // Enter has just made the rotor visible, so the option has to be applied after it.
  TurntableRotor->SetVisibility(options.RotorVisible);
  TurntableRotor->EnableInput();
  TurntableCamera->EnableInput();
  TurntableCamera->Activate();
  return [options](engine::Ref<engine::SceneObject> vehicle) {
    if (vehicle && options.PlayAnimation) LoopVehicleAnimation(*vehicle);
  };
}

// Tries the train's own locomotive, then the fallback one, and calls onComplete with none if both
// fail. A box that waits for its train thus opens even then. If the stage is switched meanwhile,
// onComplete is not called.
void TurntablePrefabBehaviour::CreateTrainInstance(const TrainDefinition& train, engine::SceneObject& parent,
                                                   const Arrival& onComplete) {
  const auto giveUp = [onComplete, asset = train.AssetName] {
    Log::Error("Cannot instantiate train: " + asset);
    onComplete(nullptr);
  };
  Load(TrainAsyncLoader::LocomotiveKey(train.AssetName), parent, onComplete, [=, this, place = engine::Ref(&parent)] {
    Load(TrainAsyncLoader::LocomotiveKey(GlobalConstants::FallbackLocomotiveAsset), *place, onComplete, giveUp);
  });
}

void TurntablePrefabBehaviour::Load(const std::string& key, engine::SceneObject& parent, Arrival onLoaded,
                                    std::function<void()> onFailed) {
  const auto isLatest = _request.Begin();
  const auto arrive = [=, this](engine::SceneObject& instance) {
    // Too late: another switch has taken the stage. The instance is given back here because _train
    // does not know of it.
    if (!isLatest()) return AssetManager::ReleaseAddressableInstance(&instance);
    // Set before onLoaded runs, so that ClearInstances can release the vehicle from then on.
    _train = &instance;
    PresentAlone(instance);
    onLoaded(_train);
  };
  const auto fail = [=] {
    if (isLatest()) onFailed();
  };
  AssetManager::InstantiateAddressableAsset(key, &parent, engine::Delegate<engine::SceneObject&>(arrive).OwnedBy(this),
                                            engine::Delegate<>(fail).OwnedBy(this));
}

void TurntablePrefabBehaviour::SwitchToOpenedPartsContainer() {
  // Counts as a container on show, so SwitchToContainer will not drop the next one on top of it.
  Enter(State::Container);
  engine::Instantiate(*PartsContainerStaticPrefab, &PartsContainerSpawnPoint->Object());
  TurntableCamera->Activate();
}

void TurntablePrefabBehaviour::DropContainer(bool switchToNext) {
  if (switchToNext) {
    SwitchToNextContainer();
  } else {
    SwitchToContainer();
  }
  // After the switch, which may have taken a container off the waiting ones.
  _turntableContainerUI->RefreshOpenNextContainerButton();
  _turntableContainerUI->HideCloseButton();
}

void TurntablePrefabBehaviour::SwitchToContainer() {
  TurntableRotor->SetVisibility(true);
  if (!IsContainerState()) SwitchToNextContainer();
}

// Only the end of an opening gives the player a button again, so whatever is missing, something opens.
void TurntablePrefabBehaviour::SwitchToNextContainer() {
  // Leaves before Enter, so with nothing waiting the present contents stay.
  if (!IsNextContainer()) return;
  Enter(State::Container);
  // Held as a copy, since the container is removed from the unopened ones below and is still
  // needed for the opening.
  const ContainerVO container = Context()->TurntablePresenter->NextContainer();
  const auto definition = Context()->Definitions().Find<ContainerDefinition>(container.ContainerId);
  if (!definition) Log::Error(fmt::format("Container {} is not in the game data", container.ContainerId));
  // A container without a definition goes on with type 0 instead of stopping here.
  const std::int32_t type = definition ? definition->ContainerType : 0;
  Context()->ProcessCommand(RemoveContainerInput{container.InstanceId});

  if (container.Train) {
    const Shared<TrainData> train = Context()->GetModel<ITrainModel>()->GetById(container.Train->InstanceId);
    if (train) return SwitchToTrainContainer(container, *train->Definition, type);
    // The player may have left the container closed and scrapped its train since.
    Log::Warning(fmt::format("Train {} of a container is not in the depot", container.Train->InstanceId));
  }
  SwitchToPartsContainer(container, type);
}

void TurntablePrefabBehaviour::SwitchToTrainContainer(const ContainerVO& container, const TrainDefinition& train,
                                                      std::int32_t type) {
  const engine::Ref box = &engine::Instantiate(ContainerPrefab, &ContainerSpawnPoint->Object());
  // Stays hidden while the locomotive loads; Init switches it on.
  box->Object().SetActive(false);
  // Captures copies of the container and the type, as the callback can run long after this call
  // has returned. If the stage is switched first, it never runs, and the waiting box goes with the
  // other children of its spawn point.
  CreateTrainInstance(train, box->LocomotiveParent->Object(), [=, this](engine::Ref<engine::SceneObject> locomotive) {
    box->Init({_turntableContainerUI, TurntableRotor, TurntableCamera}, container.Train->InstanceId, type, locomotive,
              container.Reward);
    box->Play();
  });
}

void TurntablePrefabBehaviour::SwitchToPartsContainer(const ContainerVO& container, std::int32_t type) {
  // Nothing has to be loaded for parts, so the box is prepared and started within this call.
  auto& box = engine::Instantiate(PartsContainerPrefab, &PartsContainerSpawnPoint->Object());
  box.Init({_turntableContainerUI, TurntableRotor, TurntableCamera}, container.Reward, type);
  box.Play();
}
