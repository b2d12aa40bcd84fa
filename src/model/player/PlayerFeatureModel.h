#pragma once
#include "model/core/ModelBase.h"

struct PlayerFeatureSessionData {};
BOOST_DESCRIBE_STRUCT(PlayerFeatureSessionData, (), ())

class IPlayerFeature : public IReadOnlyModel {};

class PlayerFeatureModel : public ModelOf<PlayerFeatureSessionData>, public IPlayerFeature {
 public:
  void Init() override {}
};
