#pragma once
#include "model/core/ModelBase.h"

struct PlacementsSessionData {};
BOOST_DESCRIBE_STRUCT(PlacementsSessionData, (), ())

class IPlacementsModel : public IReadOnlyModel {};

class PlacementsModel : public ModelOf<PlacementsSessionData>, public IPlacementsModel {
 public:
  void Init() override {}
};
