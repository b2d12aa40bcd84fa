#pragma once
#include "model/core/ModelBase.h"

struct ShipContractListSessionData {};
BOOST_DESCRIBE_STRUCT(ShipContractListSessionData, (), ())

class IShipContractModel : public IReadOnlyModel {};

class ShipContractModel : public ModelOf<ShipContractListSessionData>, public IShipContractModel {
 public:
  void Init() override {}
};
