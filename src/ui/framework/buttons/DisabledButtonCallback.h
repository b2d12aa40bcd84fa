#pragma once
#include <string>

#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Tells a player who taps the disabled button beside it why it is disabled.
class DisabledButtonCallback : public VornethBehavior<PresentationContext>, public engine::IPointerClickHandler {
 public:
  std::string FloatingTextLocaToShow;

  void OnPointerClick(engine::PointerEventData& pointer) override;

  BOOST_DESCRIBE_CLASS(DisabledButtonCallback, (), (FloatingTextLocaToShow), (), ())
};
