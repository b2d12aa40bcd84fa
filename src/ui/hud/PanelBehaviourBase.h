#pragma once
#include <string>

#include "engine/animation/Animator.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// A panel that opens and closes by the states of the animator beside it; without one nothing plays.
class PanelBehaviourBase : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Animator> PanelAnimator() const { return GetComponent<engine::Animator>(); }

  void PlayAnim(const std::string& name) {
    if (const auto animator = PanelAnimator()) animator->Play(name);
  }
  void PlayDefaultAnim(bool isOpenAnim) { PlayAnim(isOpenAnim ? "OpenAnim" : "CloseAnim"); }
  void ToggleDefaultAnim() {
    if (const auto animator = PanelAnimator()) PlayDefaultAnim(animator->IsInState("CloseAnim"));
  }

  BOOST_DESCRIBE_CLASS(PanelBehaviourBase, (), (PlayAnim, PlayDefaultAnim, ToggleDefaultAnim), (), ())
};
