#pragma once
#include "model/core/ModelBase.h"

struct TrackingAuthorizationSessionData {};
BOOST_DESCRIBE_STRUCT(TrackingAuthorizationSessionData, (), ())

class ITrackingAuthorizationModel : public IReadOnlyModel {};

class TrackingAuthorizationModel : public ModelOf<TrackingAuthorizationSessionData>,
                                   public ITrackingAuthorizationModel {
 public:
  void Init() override {}
};
