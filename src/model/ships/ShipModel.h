#pragma once
#include "model/core/ModelBase.h"

struct ShipSessionData {};
BOOST_DESCRIBE_STRUCT(ShipSessionData, (), ())

class IShipModel : public IReadOnlyModel {};

class ShipModel : public ModelOf<std::vector<ShipSessionData>>, public IShipModel {
 public:
  void Init() override {}
};
