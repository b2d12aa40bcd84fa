/*
 * Declares a small label for the travel time to a destination; Init must be called again to show
 * another one.
 */
#pragma once
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class DestinationData;
class PresentationContext;

class TimeToDestinationBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const DestinationData& destination);

 private:
  engine::Ref<engine::Text> TimeToDestination;
  engine::Color NormalColor;
  BOOST_DESCRIBE_CLASS(TimeToDestinationBehaviour, (), (), (), (TimeToDestination, NormalColor))
};
