#pragma once
#include "engine/time/DateTime.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Counts down while commands do not get through, and asks for a restart at the end.
class ConnectionLostWarningBehaviour : public VornethBehavior<PresentationContext> {
 public:
  struct ConnectionLostWarningEvent : IEvent {
    DateTime LostConnectionWarningTime;
  };

  static constexpr int DefaultRestartTimeAfterLostConnection = 60;

  engine::Ref<engine::SceneObject> ConnectionLostPanel;
  engine::Ref<engine::Text> ConnectionLostTime;

  void Start() override;
  void Update() override;

 private:
  void OnConnectionLostWarning(const ConnectionLostWarningEvent& event);
  void ResetWarning();
  void AskForRestart();

  /// In seconds of game time: the server's clock goes on while the game sleeps.
  std::optional<double> _warnedAt;
  std::int32_t _secondsToRestart = 0;
  std::int32_t _activateAtFrame = 0;

  BOOST_DESCRIBE_CLASS(ConnectionLostWarningBehaviour, (), (ConnectionLostPanel, ConnectionLostTime), (), ())
};
