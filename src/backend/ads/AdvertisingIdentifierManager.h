#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Delegate.h"

enum class TrackingAuthorizationStatus : std::int32_t {
  NotSupported = -2,
  Error,
  NotDetermined,
  Restricted,
  Denied,
  Authorized
};
BOOST_DESCRIBE_ENUM(TrackingAuthorizationStatus, NotSupported, Error, NotDetermined, Restricted, Denied, Authorized)

/// The device's id for advertisers. This platform does not ask the player whether it may be used.
class AdvertisingIdentifierManager {
 public:
  using Status = ::TrackingAuthorizationStatus;
  /// The id, whether tracking is allowed, the status, and an error that is empty when all went well.
  using AdvertisingIdentifierCallback = engine::Delegate<const std::string&, bool, Status, const std::string&>;

  static void GetAdvertisingIdentifier(AdvertisingIdentifierCallback callback);

  static bool CanRequestTrackingAuthorization() { return false; }
  static bool ShouldRequestTrackingAuthorization() { return false; }
  static Status TrackingAuthorizationStatus() { return Status::NotSupported; }
  static void RequestTrackingAuthorization(const engine::Delegate<Status>& callback) { callback(Status::NotSupported); }
};
