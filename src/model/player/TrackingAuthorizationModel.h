#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"

struct TrackingAuthorizationSessionData {
  DateTime OpenNextAt = DateTime::MaxValue();
  std::int32_t Variant = 0;            ///< of the prompt's texts
  std::vector<std::string> DeviceIds;  ///< where the player has answered already
};
BOOST_DESCRIBE_STRUCT(TrackingAuthorizationSessionData, (), (OpenNextAt, Variant, DeviceIds))

class ITrackingAuthorizationModel : public IReadOnlyModel {
 public:
  virtual bool ShouldOpen(DateTime now) const = 0;
  /// -1 when there is nothing to ask.
  virtual std::int32_t Variant() const = 0;
};

/// Whether to ask for consent to tracking on this device. Every answer clears it; the server decides when to ask again.
class TrackingAuthorizationModel : public ModelOf<TrackingAuthorizationSessionData>,
                                   public ITrackingAuthorizationModel {
 public:
  void Init() override;
  void RemoveData() { Data = {}; }
  bool ShouldOpen(DateTime now) const override { return Data && now >= Data->OpenNextAt; }
  std::int32_t Variant() const override { return Data ? Data->Variant : -1; }
};

struct TrackingAuthorizationDecideInput {
  std::string Reason;
  std::string DeviceId;
};
BOOST_DESCRIBE_STRUCT(TrackingAuthorizationDecideInput, (), (Reason, DeviceId))

struct TrackingAuthorizationPostponeInput {};
BOOST_DESCRIBE_STRUCT(TrackingAuthorizationPostponeInput, (), ())
