#pragma once
#include "engine/ui/Graphic.h"

/// Takes a graphic from one colour to another, through hue, saturation and value.
class ColorInterpolationBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Graphic> GraphicToColorize;
  engine::Color ColorFrom;
  engine::Color ColorTo;
  float TransitionTime = 0.25f;
  bool StartOnEnable = true;

  void StartTransition();
  void OnEnable() override;

 private:
  engine::Routine Interpolate();

  BOOST_DESCRIBE_CLASS(ColorInterpolationBehaviour, (),
                       (GraphicToColorize, ColorFrom, ColorTo, TransitionTime, StartOnEnable, StartTransition), (), ())
};
