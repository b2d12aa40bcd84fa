#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "framework/application/VornethBehavior.h"

class NavigationPath;

/// A body on two bogies. Offsets count from the middle of the vehicle towards its front.
struct AlignedPart {
  engine::Ref<engine::SceneObject> GoFrontWheel;
  engine::Ref<engine::SceneObject> GoRearWheel;
  engine::Ref<engine::SceneObject> GoPivot;  ///< the body
  float RelPositionFrontWheel = 0;
  float RelPositionRearWheel = 0;
  float RelPositionPivot = 0;

  /// With the vehicle's middle at that distance. `alignToXAxis` keeps the body level on slopes.
  void AlignToPath(const NavigationPath& path, float vehicleOffset, bool reverse, bool alignToXAxis) const;
  void SetLocalPositionOffset(float positionOffset) const;
  void ResetLocalRotation() const;
  /// Where the body is, with the bogies there.
  engine::Vector3 PivotBetween(engine::Vector3 front, engine::Vector3 rear) const;
};
BOOST_DESCRIBE_STRUCT(AlignedPart, (),
                      (GoFrontWheel, GoRearWheel, GoPivot, RelPositionFrontWheel, RelPositionRearWheel,
                       RelPositionPivot))

/// A locomotive or wagon in the world. The vehicles of a train form a chain from the locomotive on.
class AITrainVehicleBehaviour : public VornethBehavior<PresentationContext> {
 public:
  enum class CargoState { Hidden, Visible };
  using Pins = std::vector<engine::Ref<engine::SceneObject>>;

  float Length = 1;  ///< of its model; on a path it grows with the graph's VehicleScale
  engine::Ref<engine::SceneObject> Cargo;
  // Where the world's effects are put.
  Pins SmokePins;
  Pins SteamPins;
  Pins DieselPins;
  Pins WavePins;
  Pins IcebreakPins;
  engine::Ref<engine::SkinnedMeshRenderer> SkinRenderer;  ///< an animated body; may be none
  std::vector<AlignedPart> AlignedParts;
  engine::Ref<AITrainVehicleBehaviour> NextVehicle;

  void Awake() override;
  void Start() override;

  /// Where markers, sounds and the camera hold on; none without a part.
  engine::Ref<engine::SceneObject> MainPivot() const {
    return AlignedParts.empty() ? nullptr : AlignedParts.front().GoPivot;
  }
  /// Places it and all after it. The offset is its front; a reversed one faces the path's start, and the others stand
  /// further on. What does not fit on the path bunches up at its ends.
  void UpdateVehiclesChainTransformation(const NavigationPath& path, float pathOffset, bool reverse, bool alignToXAxis);
  void StartVehiclesChainAnimation();
  void SetAnimationSpeed(float speed);
  void SwitchCargo(CargoState cargoState);
  /// Lays it out straight in its own space, moved along its length.
  void SetLocalPositionOffset(float positionOffset);

 private:
  void SpawnParticles() const;
  void RecoverMaterials() const;
  void RecoverMaterial(engine::Renderer& renderer) const;
  void HandleNightMode() const;
  void HandleEmbeddedAudio() const;

  BOOST_DESCRIBE_CLASS(AITrainVehicleBehaviour, (),
                       (Length, Cargo, SmokePins, SteamPins, DieselPins, WavePins, IcebreakPins, SkinRenderer,
                        AlignedParts),
                       (), ())
};

/// The first vehicle of a train must be one.
class AITrainLocomotiveBehaviour : public AITrainVehicleBehaviour {
  BOOST_DESCRIBE_CLASS(AITrainLocomotiveBehaviour, (AITrainVehicleBehaviour), (), (), ())
};

class AITrainWagonBehaviour : public AITrainVehicleBehaviour {
  BOOST_DESCRIBE_CLASS(AITrainWagonBehaviour, (AITrainVehicleBehaviour), (), (), ())
};
