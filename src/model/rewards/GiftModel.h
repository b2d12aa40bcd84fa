#pragma once
#include "model/core/ModelBase.h"

struct GiftSessionData {};
BOOST_DESCRIBE_STRUCT(GiftSessionData, (), ())

class IGiftModel : public IReadOnlyModel {};

class GiftModel : public ModelOf<std::vector<GiftSessionData>>, public IGiftModel {
 public:
  void Init() override {}
};
