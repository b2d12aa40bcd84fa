#pragma once
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// A frame that follows a rectangle of the interface.
class TutorialClickableMaskBehavior : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> Button;

  /// Without a rectangle it is a point in the middle of the screen; without a callback it takes no clicks.
  void SetMask(const engine::Ref<engine::RectTransform>& area, engine::Delegate<> onClick = {});
  void HideMask();

 private:
  void SetMaskArea() const;
  engine::Routine Follow();

  engine::Ref<engine::RectTransform> _referenceSourceMaskedAreaTransform;

  BOOST_DESCRIBE_CLASS(TutorialClickableMaskBehavior, (), (Button), (), ())
};
