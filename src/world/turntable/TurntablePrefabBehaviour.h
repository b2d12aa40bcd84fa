/*
 * Declares the stage that owns whatever stands on the turntable. The public references come from
 * the scene, the container screen comes through SetContainerUI, and the switch methods replace the
 * contents. _state, _train and _request together describe what is shown and what is still on its
 * way, and they change together in Enter. Dropping a container needs the screen to be set
 * beforehand.
 */
#pragma once
#include <span>

#include "engine/scene/SceneObject.h"
#include "engine/tasks/LatestRequest.h"
#include "framework/application/VornethBehavior.h"
#include "world/turntable/ITurntableContainerPrefabUI.h"

class PresentationContext;
class TurntableCameraBehaviour;
class TurntableContainerPrefabBehaviour;
class TurntablePartsContainerPrefabBehaviour;
class TurntableRotorBehaviour;
struct ContainerVO;
struct TrainDefinition;
struct WagonDefinition;

struct TurntableVehicleOptions {
  bool PlayAnimation = true;
  // False suits a vehicle shown without the disc under it; the next switch makes the disc visible
  // again.
  bool RotorVisible = true;
};

/// The stage of the turntable. It shows one thing at a time: a vehicle or a container.
class TurntablePrefabBehaviour : public VornethBehavior<PresentationContext> {
 public:
  enum class State { Empty, Container, Train };

  engine::Ref<TurntableRotorBehaviour> TurntableRotor;
  engine::Ref<TurntableCameraBehaviour> TurntableCamera;
  engine::Ref<engine::Transform> TrainSpawnPoint;
  engine::Ref<engine::Transform> ContainerSpawnPoint;
  engine::Ref<TurntableContainerPrefabBehaviour> ContainerPrefab;
  engine::Ref<engine::Transform> PartsContainerSpawnPoint;
  engine::Ref<TurntablePartsContainerPrefabBehaviour> PartsContainerPrefab;
  engine::Ref<engine::SceneObject> PartsContainerStaticPrefab;

  // Pairs with OnDisable, which has removed the contents: the stage starts empty, and the first
  // switch has nothing to fade.
  void OnEnable() override { _state = State::Empty; }
  void OnDisable() override { ClearInstances(); }

  void SetContainerUI(engine::Ref<ITurntableContainerPrefabUI> ui) { _turntableContainerUI = std::move(ui); }
  bool IsContainerState() const { return _state == State::Container; }

  /// Those that wait for their turn.
  std::span<const ContainerVO> Containers() const;
  std::int32_t ContainersCount() const;
  bool IsNextContainer() const { return ContainersCount() > 0; }

  void SwitchToEmpty();
  void SwitchToTrain(const TrainDefinition& trainDefinition, TurntableVehicleOptions options = {});
  /// One of the player's; nothing when there is no such train.
  void SwitchToTrain(std::int32_t trainId);
  void SwitchToWagon(const WagonDefinition& wagonDefinition, TurntableVehicleOptions options = {});
  void SwitchToOpenedPartsContainer();

  /// Drops the next container, unless one is shown.
  void SwitchToContainer();
  // Replaces even a container that is still opening. Does nothing when none waits.
  void SwitchToNextContainer();
  void OnNextContainerClicked() { SwitchToNextContainer(); }
  // With true the next container always replaces the one on show; with false one on show is kept.
  void DropContainer(bool switchToNext);

 private:
  /// Gets none when the vehicle could not be loaded.
  using Arrival = std::function<void(engine::Ref<engine::SceneObject>)>;

  // Clears the stage, so call it before creating or loading the new contents.
  void Enter(State state);
  void ClearInstances();
  Arrival ShowVehicle(TurntableVehicleOptions options);
  void SwitchToTrainContainer(const ContainerVO& container, const TrainDefinition& train, std::int32_t type);
  void SwitchToPartsContainer(const ContainerVO& container, std::int32_t type);
  void CreateTrainInstance(const TrainDefinition& train, engine::SceneObject& parent, const Arrival& onComplete);
  /// Neither is called when the stage has been switched meanwhile.
  void Load(const std::string& key, engine::SceneObject& parent, Arrival onLoaded, std::function<void()> onFailed);

  State _state = State::Empty;
  // The loaded vehicle, also when it sits inside a box. It must go back through AssetManager and
  // not merely be destroyed.
  engine::Ref<engine::SceneObject> _train;
  // Begun anew by each Load and cancelled by ClearInstances, so that only the last request may
  // fill the stage.
  engine::LatestRequest _request;
  engine::Ref<ITurntableContainerPrefabUI> _turntableContainerUI;

  BOOST_DESCRIBE_CLASS(TurntablePrefabBehaviour, (),
                       (TurntableRotor, TurntableCamera, TrainSpawnPoint, ContainerSpawnPoint, ContainerPrefab,
                        PartsContainerSpawnPoint, PartsContainerPrefab, PartsContainerStaticPrefab),
                       (), ())
};
