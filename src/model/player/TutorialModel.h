#pragma once
#include "model/core/ModelBase.h"

struct TutorialSessionData {};
BOOST_DESCRIBE_STRUCT(TutorialSessionData, (), ())

class ITutorialModel : public IReadOnlyModel {};

class TutorialModel : public ModelOf<TutorialSessionData>, public ITutorialModel {
 public:
  void Init() override {}
};
