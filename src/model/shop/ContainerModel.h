#pragma once
#include "model/core/ModelBase.h"

struct ContainersSessionData {};
BOOST_DESCRIBE_STRUCT(ContainersSessionData, (), ())

class IContainerModel : public IReadOnlyModel {};

class ContainerModel : public ModelOf<ContainersSessionData>, public IContainerModel {
 public:
  void Init() override {}
};
