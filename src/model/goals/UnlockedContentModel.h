#pragma once
#include "model/core/ModelBase.h"

struct UnlockedContentsSessionData {};
BOOST_DESCRIBE_STRUCT(UnlockedContentsSessionData, (), ())

class IUnlockedContentModel : public IReadOnlyModel {};

class UnlockedContentModel : public ModelOf<UnlockedContentsSessionData>, public IUnlockedContentModel {
 public:
  void Init() override {}
};
