#pragma once
#include "engine/core/Delegate.h"
#include "engine/core/Shared.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerEvents.h"

class TrainManagerBehaviour;
struct TrainData;

/// Takes the taps on a train's model and hands them to whoever drives it.
class TrainInstanceBehaviour : public engine::Component, public engine::IPointerClickHandler {
 public:
  /// Both are empty for a train that is not the player's.
  Shared<TrainData> InstanceData;
  engine::Ref<TrainManagerBehaviour> TrainManager;

  void Init(Shared<TrainData> instanceData, engine::Ref<TrainManagerBehaviour> trainManager,
            engine::Delegate<> callOnClick) {
    InstanceData = std::move(instanceData);
    TrainManager = std::move(trainManager);
    _callOnClick = std::move(callOnClick);
  }
  void OnPointerClick(engine::PointerEventData&) override { _callOnClick(); }

 private:
  engine::Delegate<> _callOnClick;

  BOOST_DESCRIBE_CLASS(TrainInstanceBehaviour, (), (), (), ())
};
