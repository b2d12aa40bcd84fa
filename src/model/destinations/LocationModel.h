#pragma once
#include "model/core/ModelBase.h"

struct LocationSessionData {};
BOOST_DESCRIBE_STRUCT(LocationSessionData, (), ())

class ILocationModel : public IReadOnlyModel {};

class LocationModel : public ModelOf<LocationSessionData>, public ILocationModel {
 public:
  void Init() override {}
};
