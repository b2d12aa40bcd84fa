#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

/// Marks the canvas that effects are laid over the screen on.
class VfxCanvasBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Awake() override;
  BOOST_DESCRIBE_CLASS(VfxCanvasBehaviour, (), (), (), ())
};
