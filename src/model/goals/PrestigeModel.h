#pragma once
#include "model/core/ModelBase.h"

struct PrestigeSessionData {};
BOOST_DESCRIBE_STRUCT(PrestigeSessionData, (), ())

class IPrestigeModel : public IReadOnlyModel {};

class PrestigeModel : public ModelOf<std::vector<PrestigeSessionData>>, public IPrestigeModel {
 public:
  void Init() override {}
};
