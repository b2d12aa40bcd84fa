#pragma once
#include "model/core/ModelBase.h"

struct TrainSessionData {};
BOOST_DESCRIBE_STRUCT(TrainSessionData, (), ())

class ITrainModel : public IReadOnlyModel {};

class TrainModel : public ModelOf<std::vector<TrainSessionData>>, public ITrainModel {
 public:
  void Init() override {}
};
