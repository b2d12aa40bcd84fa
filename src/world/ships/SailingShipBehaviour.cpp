/*
 * Moves a ship from its spawn point to the dock and later to its despawn point, as a state machine
 * stepped once a frame. While it waits, and when the station screen opens, its place is worked out
 * from the offer's times; under way it moves by frame time and its own speed. Subclasses supply
 * the times and call SailAway to end the stay. Launch must come first, since it stores the path
 * that all states use.
 */
#include "world/ships/SailingShipBehaviour.h"

#include <algorithm>

#include "app/screens/InputManager.h"
#include "engine/frame/Time.h"
#include "world/rails/ShipPathBehaviour.h"

namespace {

// In units and seconds.
constexpr float MaxMoveSpeed = 40;
constexpr float MinMoveSpeed = 1;
constexpr float Acceleration = 20;
// 39 / 20 = 1.95 seconds to brake from full speed to the least.
constexpr float DecelerationTime = (MaxMoveSpeed - MinMoveSpeed) / Acceleration;
// The mean speed of 20.5 over 1.95 seconds gives just under 40 units.
constexpr float DecelerationDistance = (MaxMoveSpeed + MinMoveSpeed) / 2 * DecelerationTime;

struct Wave {
  double Frequency;  ///< in radians a second
  float Amplitude;

  float Now() const { return static_cast<float>(std::sin(engine::Time::Now() * Frequency)) * Amplitude; }
};
// One swing takes about 3.3 seconds. The amplitude serves as a slope, so 0.04 pitches the bow by
// about 2.3 degrees.
constexpr Wave WavesFrontRear{1.9, 0.04f};
constexpr Wave WavesLeftRight{1.3, 0.08f};

}  // namespace

void SailingShipBehaviour::Launch(const engine::Ref<BerthPathBehaviour>& path) {
  _path = path;
  // Counts the whole way at full speed: 400 units take 10 seconds. It has to be known before the
  // sync below, which divides by it.
  _timeFromSpawnToDock = glm::distance(path->SpawnPoint()->Position(), path->DockPoint()->Position()) / MaxMoveSpeed;
  SwitchCargo(false);
  SyncStateAndTransformWithData();
  RegisterEvent<&SailingShipBehaviour::OnScreenChanged>();
}

void SailingShipBehaviour::BeforeDestroy() { UnregisterEvent<&SailingShipBehaviour::OnScreenChanged>(); }

void SailingShipBehaviour::SwitchCargo(bool cargoOn) {
  if (CargoOn) CargoOn->SetActive(cargoOn);
  if (CargoOff) CargoOff->SetActive(!cargoOn);
}

void SailingShipBehaviour::SyncStateAndTransformWithData() {
  const DateTime now = Context()->ServerTime();
  engine::Transform& ship = GetTransform();
  // The record of an offer that has left the model keeps its times, which must not call the ship back.
  if (IsDespawning() || IsGone(now)) {
    ship.SetPosition(_path->DespawnPoint()->Position());
    _state = State::Final;
    return;
  }
  const engine::Vector3 dock = _path->DockPoint()->Position();
  if (HasArrived(now)) {
    ship.SetPosition(dock);
    ship.SetRotation(_path->DockPoint()->Rotation());
    _state = State::Docked;
    return;
  }
  const engine::Vector3 spawn = _path->SpawnPoint()->Position();
  const auto remaining = static_cast<float>(ArrivalInTime(Context()->MotionTime()).TotalSeconds());
  // With 10 seconds for the whole way and 2.5 left, the ship lies a quarter of the way from dock
  // to spawn. With more time left than the way takes, it stays at the spawn point.
  ship.SetPosition(remaining < _timeFromSpawnToDock ? glm::mix(dock, spawn, remaining / _timeFromSpawnToDock) : spawn);
  ship.SetRotation(engine::LookRotation(dock - spawn));
  _state = remaining <= _timeFromSpawnToDock ? State::SailingToDock : State::WaitingForArrival;
}

void SailingShipBehaviour::Update() {
  _rotationLockForSeconds = std::max(_rotationLockForSeconds - engine::Time::FrameTime(), 0.0f);
  switch (_state) {
    case State::WaitingForArrival: return SyncStateAndTransformWithData();
    case State::SailingToDock:
      if (SailTo(_path->DockPoint()->Position())) _state = State::Docked;
      return;
    // Lying comes first, as UpdateDocked may already change the state to sailing away.
    case State::Docked: LieAt(*_path->DockPoint()); return UpdateDocked(Context()->ServerTime());
    case State::SailingToDespawn:
      if (SailTo(_path->DespawnPoint()->Position())) _state = State::Final;
      return;
    case State::Final: return;
  }
}

void SailingShipBehaviour::SailAway(float rotationLockSeconds) {
  // A second reason to leave must not restart the rotation lock of a ship on its way out.
  if (IsDespawning()) return;
  _state = State::SailingToDespawn;
  _rotationLockForSeconds = rotationLockSeconds;
}

bool SailingShipBehaviour::SailTo(engine::Vector3 point) {
  const engine::Vector3 position = GetTransform().Position();
  const engine::Vector3 direction = engine::Normalize(point - position);
  if (_rotationLockForSeconds <= 0) TurnTowards(engine::LookRotation(direction));
  // Comes after the turn, because it tilts the heading that the turn has produced.
  ApplyWaves();

  const float seconds = engine::Time::FrameTime();
  const float distance = glm::distance(position, point);
  _speed += seconds * (distance < DecelerationDistance ? -Acceleration : Acceleration);
  // The lower bound lets a ship start from rest and keeps it creeping on if it has braked too
  // early, so that it still reaches the point.
  _speed = std::clamp(_speed, MinMoveSpeed, MaxMoveSpeed);
  const float step = seconds * _speed;
  // The last step lands exactly on the point: with 0.5 units left and a step of 0.8, the ship
  // would otherwise overshoot.
  GetTransform().SetPosition(distance <= step ? point : position + direction * step);
  return distance <= step;
}

void SailingShipBehaviour::LieAt(const engine::Transform& point) {
  TurnTowards(point.Rotation());
  ApplyWaves();
  GetTransform().SetPosition(point.Position());
  _speed = 0;
}

void SailingShipBehaviour::TurnTowards(engine::Quaternion rotation) {
  const engine::Quaternion present = GetTransform().Rotation();
  // A quaternion and its negative are the same rotation, hence the absolute value.
  const float likeness = std::abs(glm::dot(present, rotation));
  // Below about 0.16 degrees the turn is finished outright. This also keeps the angle below from
  // being zero as a divisor, and acos from getting a value rounded above 1.
  if (likeness > 0.999999f) return GetTransform().SetRotation(rotation);
  // The part of the remaining angle to turn in this frame: at 60 degrees a second, 0.02 seconds
  // and 90 degrees left, 1.2 / 90, or about 0.013.
  const float share = engine::Time::FrameTime() * _rotationSpeed / glm::degrees(2 * std::acos(likeness));
  GetTransform().SetRotation(glm::slerp(present, rotation, std::min(share, 1.0f)));
}

void SailingShipBehaviour::ApplyWaves() {
  engine::Vector3 forward = GetTransform().Forward();
  // Set rather than added to, so the pitch does not build up from frame to frame.
  forward.y = WavesFrontRear.Now();
  const engine::Vector3 up = engine::Vector3(0, 1, 0) + GetTransform().Right() * WavesLeftRight.Now();
  GetTransform().SetRotation(engine::LookRotation(engine::Normalize(forward), engine::Normalize(up)));
}

// The end of a drag that began on the ship is no tap.
void SailingShipBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  if (Context()->InputManager->IsWorldObjectSelectable(pointer)) OnShipClicked();
}

void SailingShipBehaviour::OnShipClicked() {
  if (!IsDespawning()) OpenOffer(Context()->ServerTime());
}

void SailingShipBehaviour::OnScreenChanged(const OnScreenChangedEvent& event) {
  // A ship that was already sailing out is not resumed: the sync puts it at the despawn point in
  // its final state.
  if (event.ToScreen == ScreenEnum::Station) SyncStateAndTransformWithData();
}
