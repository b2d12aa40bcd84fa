#pragma once
#include "model/core/ModelBase.h"

struct WhistlesSessionData {};
BOOST_DESCRIBE_STRUCT(WhistlesSessionData, (), ())

class IWhistleModel : public IReadOnlyModel {};

class WhistleModel : public ModelOf<WhistlesSessionData>, public IWhistleModel {
 public:
  void Init() override {}
};
