#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"

class TrainManagerBehaviour;
struct TrainData;

/// Takes the taps on a train's model and hands them to whoever drives it.
class TrainInstanceBehaviour : public VornethBehavior<PresentationContext>, public engine::IPointerClickHandler {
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
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  engine::Delegate<> _callOnClick;

  BOOST_DESCRIBE_CLASS(TrainInstanceBehaviour, (), (), (), ())
};
