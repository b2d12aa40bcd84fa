#pragma once
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

class CameraBehaviour;
class CinematicPoint;
struct OnScreenChangedEvent;

struct OnCinematicStartedEvent : IEvent {};
/// Also with every change of screen, whether or not one was playing.
struct OnCinematicEndedEvent : IEvent {};

/// Takes the camera on a tour of the points where something has just changed. Its own object is the rig that the camera
/// rides on.
class CinematicCameraManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<CameraBehaviour> Camera;
  float PanSpeed = 5000;

  void OnEnable() override;
  void OnDisable() override;

  bool IsPlaying() const { return _isPlaying; }
  void AddPoint(CinematicPoint& point);
  void RemovePoint(const CinematicPoint& point);
  /// The tour begins once no popup is open. A point on another screen waits until the player is back there.
  void Play();
  void Stop();

 private:
  engine::Routine TraversePointsOfInterest();
  engine::Ref<CinematicPoint> TakeNextPoint();
  bool IsPopupVisible() const;
  /// Says whether a popup opened.
  bool Welcome(std::int32_t jobLocationId);
  bool CheckAndFindCamera();
  engine::Ref<CameraBehaviour> CameraOfActiveScreen() const;
  void StartCameraFollow();
  void StopCameraFollow();
  void EndTour();
  void OnScreenChanged(const OnScreenChangedEvent& event);

  std::vector<engine::Ref<CinematicPoint>> _pointsOfInterest;
  bool _isPlaying = false;

  BOOST_DESCRIBE_CLASS(CinematicCameraManagerBehaviour, (), (Camera, PanSpeed), (), ())
};

/// The way to the scene's one manager. Without one nothing happens.
class CinematicCamera {
 public:
  static bool IsPlaying() { return _active && _active->IsPlaying(); }
  static void RegisterBehaviour(CinematicCameraManagerBehaviour& manager) { _active = &manager; }
  static void UnregisterBehaviour(const CinematicCameraManagerBehaviour& manager);
  static void AddPoint(CinematicPoint& point);
  static void RemovePoint(const CinematicPoint& point);
  static void Play();

 private:
  static inline engine::Ref<CinematicCameraManagerBehaviour> _active;
};
