#pragma once
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenInitParameters.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"

class BerthPathBehaviour;

/// A ship that keeps to the server's clock: it sets off so as to dock at its arrival time, lies at its berth, and sails
/// away. Its owner initialises it before its first frame.
class SailingShipBehaviour : public VornethBehavior<PresentationContext>, public engine::IPointerClickHandler {
 public:
  enum class State { WaitingForArrival, SailingToDock, Docked, SailingToDespawn, Final };

  engine::Ref<engine::SceneObject> CargoOn;
  engine::Ref<engine::SceneObject> CargoOff;

  void Update() override;
  void OnPointerClick(engine::PointerEventData& pointer) override;

  State CurrentState() const { return _state; }
  bool IsFinalState() const { return _state == State::Final; }
  bool IsDespawning() const { return _state == State::SailingToDespawn || IsFinalState(); }
  void SwitchCargo(bool cargoOn);
  /// Puts it where its times say.
  void SyncStateAndTransformWithData();
  void OnShipClicked();
  virtual void BeforeDestroy();

 protected:
  /// In degrees a second.
  explicit SailingShipBehaviour(float rotationSpeed) : _rotationSpeed(rotationSpeed) {}

  void Launch(const engine::Ref<BerthPathBehaviour>& path);
  /// It keeps its heading for a while, so it backs out of its berth.
  void SailAway(float rotationLockSeconds);

  virtual bool IsGone(DateTime now) const = 0;
  virtual bool HasArrived(DateTime now) const = 0;
  virtual TimeSpan ArrivalInTime(DateTime now) const = 0;
  virtual void UpdateDocked(DateTime now) = 0;
  virtual void OpenOffer(DateTime now) = 0;

 private:
  /// Says whether it is there.
  bool SailTo(engine::Vector3 point);
  void LieAt(const engine::Transform& point);
  void TurnTowards(engine::Quaternion rotation);
  void ApplyWaves();
  void OnScreenChanged(const OnScreenChangedEvent& event);

  const float _rotationSpeed;
  engine::Ref<BerthPathBehaviour> _path;
  float _timeFromSpawnToDock = 0;
  float _speed = 0;
  State _state = State::WaitingForArrival;
  float _rotationLockForSeconds = 0;

  BOOST_DESCRIBE_CLASS(SailingShipBehaviour, (), (CargoOn, CargoOff), (), ())
};
