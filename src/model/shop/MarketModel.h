#pragma once
#include "model/core/ModelBase.h"

struct MarketsSessionData {};
BOOST_DESCRIBE_STRUCT(MarketsSessionData, (), ())

class IMarketModel : public IReadOnlyModel {};

class MarketModel : public ModelOf<MarketsSessionData>, public IMarketModel {
 public:
  void Init() override {}
};
