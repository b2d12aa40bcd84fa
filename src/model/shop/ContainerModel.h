#pragma once
#include "framework/events/IEvent.h"
#include "model/core/ModelBase.h"
#include "model/values/RewardVO.h"

struct ContainersSessionData {};
BOOST_DESCRIBE_STRUCT(ContainersSessionData, (), ())

class IContainerModel : public IReadOnlyModel {};

class ContainerModel : public ModelOf<ContainersSessionData>, public IContainerModel {
 public:
  /// The server will send what a reward's containers hold.
  struct OnContainerExpected : IEvent {
    RewardVO Reward;
  };

  void Init() override {}
};
