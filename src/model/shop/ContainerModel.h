#pragma once
#include "framework/events/IEvent.h"
#include "model/core/ModelBase.h"

struct ContainersSessionData {};
BOOST_DESCRIBE_STRUCT(ContainersSessionData, (), ())

class IContainerModel : public IReadOnlyModel {};

class ContainerModel : public ModelOf<ContainersSessionData>, public IContainerModel {
 public:
  /// The server will send one.
  struct OnContainerExpected : IEvent {};

  void Init() override {}
};
