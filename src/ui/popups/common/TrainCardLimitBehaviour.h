#pragma once
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// How much of a storage is in use.
class TrainCardLimitBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(std::int32_t storageActualAmount, std::int32_t storageFullAmount);

 private:
  engine::Ref<engine::Text> Text;
  BOOST_DESCRIBE_CLASS(TrainCardLimitBehaviour, (), (), (), (Text))
};
