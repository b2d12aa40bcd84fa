#pragma once
#include "engine/tweens/Tween.h"
#include "engine/ui/Graphic.h"

/// Fades a graphic in whenever it is switched on.
class FadeInGraphic : public engine::Component {
 public:
  engine::Ref<engine::Graphic> Target;  ///< none: the one beside it
  float Duration = 0.4f;

  void Awake() override;
  void OnEnable() override;

 private:
  float _initialAlpha = 1;
  engine::TweenHandle _fade;

  BOOST_DESCRIBE_CLASS(FadeInGraphic, (), (Target, Duration), (), ())
};
