#pragma once
#include "model/core/ModelBase.h"

struct WarehouseSessionData {};
BOOST_DESCRIBE_STRUCT(WarehouseSessionData, (), ())

class IWarehouseModel : public IReadOnlyModel {};

class WarehouseModel : public ModelOf<WarehouseSessionData>, public IWarehouseModel {
 public:
  void Init() override {}
};
