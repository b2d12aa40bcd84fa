#pragma once
#include <string>

#include "engine/core/Ref.h"
#include "engine/time/DateTime.h"

class ILeaderBoardSource;

/// What the models need from above them. The client's main context implements it, and so does the local server.
class IGameServices : public engine::Lived {
 public:
  /// The server's clock: the only time that rules know.
  virtual DateTime ServerTime() const = 0;
  /// Names this installation.
  virtual std::string DeviceId() const = 0;
  /// None where boards are not asked for: on the server.
  virtual engine::Ref<ILeaderBoardSource> LeaderBoards() const { return {}; }
  /// The player has hired a temporary dispatcher: the client remembers to point at them from now on.
  virtual void ShowTemporaryDispatcherNotification() {}
};
