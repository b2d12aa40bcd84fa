#pragma once
#include <cstdint>

#include "engine/tasks/Task.h"

namespace engine {

enum class TrackingAuthorizationStatus : std::int32_t {
  NotSupported = -2,
  Error = -1,
  NotDetermined = 0,
  Restricted = 1,
  Denied = 2,
  Authorized = 3
};
BOOST_DESCRIBE_ENUM(TrackingAuthorizationStatus, NotSupported, Error, NotDetermined, Restricted, Denied, Authorized)

/// The phone's own question whether the player may be tracked, on systems that ask it.
class TrackingConsent : public Lived {
 public:
  virtual TrackingAuthorizationStatus Status() const = 0;
  /// Asks the player. Where the system has no such question the answer is there at once.
  virtual Task<TrackingAuthorizationStatus> Request() = 0;
};

}  // namespace engine
