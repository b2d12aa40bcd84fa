#pragma once
#include "model/core/ModelBase.h"

struct DestinationSessionData {};
BOOST_DESCRIBE_STRUCT(DestinationSessionData, (), ())

class IDestinationModel : public IReadOnlyModel {};

class DestinationModel : public ModelOf<std::vector<DestinationSessionData>>, public IDestinationModel {
 public:
  void Init() override {}
  void ChangeMultiplier(std::int32_t, std::int32_t) {}
};
