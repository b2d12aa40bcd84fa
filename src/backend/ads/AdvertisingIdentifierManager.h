#pragma once
#include <string>

#include "engine/core/Delegate.h"
#include "engine/services/TrackingConsent.h"

using engine::TrackingAuthorizationStatus;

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
