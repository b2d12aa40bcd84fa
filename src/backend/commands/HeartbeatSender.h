#pragma once
#include <functional>

#include "backend/commands/CommandsSender.h"

/// Puts "Game:Heartbeat" into the open batch, so that an idle client still talks to the server: at once, then about
/// every minute.
class HeartbeatSender {
 public:
  static constexpr double MaxAutoSendTime = 60;  ///< seconds

  explicit HeartbeatSender(CommandsSender& commandsSender) : _commandsSender(commandsSender) { SendHeartbeat(); }

  void Update();
  void SendHeartbeat();
  /// It may propose a shorter interval.
  void SetAutoSendCallback(std::function<TimeSpan()> callback) { _autoSendCallback = std::move(callback); }

 private:
  double Interval() const;

  CommandsSender& _commandsSender;
  double _lastHeartbeat = 0;  ///< in seconds of game time
  std::function<TimeSpan()> _autoSendCallback;
};
