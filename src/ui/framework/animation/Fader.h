#pragma once
#include "engine/tweens/Tween.h"
#include "engine/ui/Canvas.h"

/// Lets its object fade in whenever it is switched on, and out when it is hidden through SetShown. What is hidden takes
/// no touches from then on, and is inactive once it has faded.
class Fader : public engine::Component {
 public:
  float Seconds = 0.2f;

  /// Objects without a fader come and go at once.
  static void SetShown(engine::SceneObject& object, bool isShown);
  static bool IsShown(const engine::SceneObject& object);

  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void FadeTo(float alpha, std::function<void()> onComplete = {});

  engine::Ref<engine::CanvasGroup> _group;
  bool _isLeaving = false;
  engine::TweenHandle _fade;

  BOOST_DESCRIBE_CLASS(Fader, (), (Seconds), (), ())
};
