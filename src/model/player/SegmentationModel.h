#pragma once
#include "model/core/ModelBase.h"

struct SegmentationSessionData {};
BOOST_DESCRIBE_STRUCT(SegmentationSessionData, (), ())

class ISegmentationModel : public IReadOnlyModel {};

class SegmentationModel : public ModelOf<std::vector<SegmentationSessionData>>, public ISegmentationModel {
 public:
  void Init() override {}
};
