#pragma once
#include "model/core/ModelBase.h"

struct ShopSessionData {};
BOOST_DESCRIBE_STRUCT(ShopSessionData, (), ())

class IShopModel : public IReadOnlyModel {};

class ShopModel : public ModelOf<ShopSessionData>, public IShopModel {
 public:
  void Init() override {}
};
