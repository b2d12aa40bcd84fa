/*
 * Places a train's vehicles along a path and readies their looks and sound. The train calls the
 * first vehicle, which sets its own parts on the track and passes the call down the chain with the
 * offset moved on by its length. Each part puts its two bogies on the path separately and hangs
 * the body between them, so it follows curves and slopes. Effects, shared materials, night lights
 * and the sound mixer are set up once, in Awake and Start.
 */
#include "world/trains/AITrainVehicleBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/audio/AudioSource.h"
#include "world/rails/NavigationPath.h"
#include "world/trains/NightMapBehaviour.h"
#include "world/trains/TrainTestScene.h"
#include "world/trains/WorldTrainsBehaviour.h"

using engine::SceneObject;
using engine::Vector3;

namespace {

void Place(const SceneObject& object, Vector3 position, Vector3 direction) {
  object.GetTransform().SetPosition(position);
  object.GetTransform().SetRotation(engine::LookRotation(direction));
}

// The search goes on below a "Night" object too, so nested ones are switched as well.
void SwitchNightLights(const SceneObject& object, bool isNight) {
  for (SceneObject* child : object.Children()) {
    if (child->Name == "Night") child->SetActive(isNight);
    SwitchNightLights(*child, isNight);
  }
}

}  // namespace

Vector3 AlignedPart::PivotBetween(Vector3 front, Vector3 rear) const {
  const float span = RelPositionRearWheel - RelPositionFrontWheel;
  // The share of the way from front to rear. With the front at 4, the rear at -4 and the pivot at
  // 2, the span is -8 and the share (2 - 4) / -8 = 0.25. Clamping keeps the body between the
  // bogies, and a span of 0 takes the front instead of dividing by it.
  return glm::mix(front, rear, span == 0 ? 0 : engine::Clamp01((RelPositionPivot - RelPositionFrontWheel) / span));
}

void AlignedPart::AlignToPath(const NavigationPath& path, float vehicleOffset, bool reverse, bool alignToXAxis) const {
  const float facing = reverse ? -1 : 1;
  // One factor carries both direction and scale. Reversed at a scale of 2, a front bogie at 4 lies
  // 8 before the middle on the path, and the directions below are turned to match.
  const float forward = facing * path.Graph->VehicleScale;
  const TrackPose front = path.PointOnPath(vehicleOffset + forward * RelPositionFrontWheel);
  const TrackPose rear = path.PointOnPath(vehicleOffset + forward * RelPositionRearWheel);
  Place(*GoFrontWheel, front.Position, front.Direction * facing);
  Place(*GoRearWheel, rear.Position, rear.Direction * facing);
  Vector3 along = front.Position - rear.Position;
  // Only the body's rotation is levelled; its position still lies between the bogies, at their
  // height.
  if (alignToXAxis) along.y = 0;
  Place(*GoPivot, PivotBetween(front.Position, rear.Position), engine::Normalize(along));
}

void AlignedPart::SetLocalPositionOffset(float positionOffset) const {
  const auto move = [&](const SceneObject& wheel, float offset) {
    engine::Transform& transform = wheel.GetTransform();
    // The offset runs along the wheel's own local rotation, so that must be reset first for the
    // vehicle to come out straight. Offsets here are the model's, without the track's scale.
    transform.SetLocalPosition(transform.LocalRotation() * Vector3(0, 0, offset + positionOffset));
    return transform.LocalPosition();
  };
  GoPivot->GetTransform().SetLocalPosition(
      PivotBetween(move(*GoFrontWheel, RelPositionFrontWheel), move(*GoRearWheel, RelPositionRearWheel)));
}

void AlignedPart::ResetLocalRotation() const {
  for (const auto& object : {GoFrontWheel, GoRearWheel, GoPivot}) object->GetTransform().SetLocalRotation({1, 0, 0, 0});
}

void AITrainVehicleBehaviour::Awake() {
  // Effects come before the materials, so that mesh renderers which they add below this object are
  // covered too.
  SpawnParticles();
  RecoverMaterials();
}

void AITrainVehicleBehaviour::Start() {
  HandleNightMode();
  HandleEmbeddedAudio();
}

void AITrainVehicleBehaviour::UpdateVehiclesChainTransformation(const NavigationPath& path, float pathOffset,
                                                                bool reverse, bool alignToXAxis) {
  const float length = Length * path.Graph->VehicleScale;
  const float step = reverse ? length : -length;
  // Keeps the whole vehicle on the path. With a path of 100 and a length of 20, a front at 105
  // gives 95, held to 90; a front at 5 gives -5, raised to 10. The lower bound is applied last and
  // wins on a path shorter than the vehicle.
  const float middle = std::max(std::min(pathOffset + step / 2, path.Length - length / 2), length / 2);
  for (const AlignedPart& part : AlignedParts) part.AlignToPath(path, middle, reverse, alignToXAxis);
  // The next offset comes from the unclamped front, so the vehicles regain their spacing as they
  // leave the path's ends.
  if (NextVehicle) NextVehicle->UpdateVehiclesChainTransformation(path, pathOffset + step, reverse, alignToXAxis);
}

void AITrainVehicleBehaviour::StartVehiclesChainAnimation() {
  // A player that already runs is left alone, so repeated calls do not restart the clip.
  if (const auto player = GetComponent<engine::ClipPlayer>(); player && player->Clip && !player->IsPlaying()) {
    player->State("Default").Wrap = engine::WrapMode::Loop;
    player->Play();
  }
  if (NextVehicle) NextVehicle->StartVehiclesChainAnimation();
}

void AITrainVehicleBehaviour::SetAnimationSpeed(float speed) {
  const auto player = GetComponent<engine::ClipPlayer>();
  if (player && player->Clip) player->State("Default").Speed = speed;
}

void AITrainVehicleBehaviour::SwitchCargo(CargoState cargoState) {
  if (Cargo) Cargo->SetActive(cargoState == CargoState::Visible);
}

void AITrainVehicleBehaviour::SetLocalPositionOffset(float positionOffset) {
  for (const AlignedPart& part : AlignedParts) {
    part.ResetLocalRotation();
    part.SetLocalPositionOffset(positionOffset);
  }
}

void AITrainVehicleBehaviour::SpawnParticles() const {
  const auto spawn = [](const engine::Ref<SceneObject>& effect, const Pins& pins) {
    if (!effect) return;
    for (const auto& pin : pins) engine::Instantiate(*effect, &*pin);
  };
  const auto spawnAll = [&](const auto& world) {
    spawn(world->SteamLocoSmokePrefab, SmokePins);
    spawn(world->SteamLocoSteamPrefab, SteamPins);
    spawn(world->DieselLocoSmokePrefab, DieselPins);
    spawn(world->ShipWavePrefab, WavePins);
    spawn(world->ShipIcebreakPrefab, IcebreakPins);
  };
  // The world's effects come first, the test scene's stand in for them, and without either the
  // pins stay empty.
  if (WorldTrainsBehaviour::Instance) {
    spawnAll(WorldTrainsBehaviour::Instance);
  } else if (TrainTestScene::Instance) {
    spawnAll(TrainTestScene::Instance);
  }
}

void AITrainVehicleBehaviour::RecoverMaterials() const {
  if (!Context() || !Context()->SharedMaterialManager->ActiveBehaviour) return;
  for (const auto& renderer : Object().GetComponentsInChildren<engine::MeshRenderer>(true)) RecoverMaterial(*renderer);
  if (SkinRenderer) RecoverMaterial(*SkinRenderer);
}

void AITrainVehicleBehaviour::RecoverMaterial(engine::Renderer& renderer) const {
  // Disabled renderers are passed over, except the one on the cargo object itself, which may be
  // shown later.
  if (!renderer.SharedMaterial() || (!renderer.IsEnabled() && Cargo != &renderer.Object())) return;
  const std::string& name = renderer.SharedMaterial()->Name;
  // Materials are matched by name. Without a match the renderer keeps its own, and the log tells
  // of it.
  if (const auto shared = Context()->SharedMaterialManager->FindGlobalMaterial(name))
    return renderer.SetSharedMaterial(shared);
  Log::Error("Material '" + name + "' not found in global materials! Using cloned material, vehicle may look wrong.");
}

void AITrainVehicleBehaviour::HandleNightMode() const { SwitchNightLights(Object(), NightMapBehaviour::IsActive()); }

void AITrainVehicleBehaviour::HandleEmbeddedAudio() const {
  if (!Context() || !Context()->SharedMaterialManager->ActiveBehaviour) return;
  for (const auto& source : Object().GetComponentsInChildren<engine::AudioSource>(true)) {
    source->OutputGroup = Context()->SharedMaterialManager->SoundMixer();
  }
}
