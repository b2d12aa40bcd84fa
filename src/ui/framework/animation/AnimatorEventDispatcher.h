#pragma once
#include <string>

#include "engine/animation/Animator.h"
#include "engine/core/Delegate.h"

namespace AnimatorExtensions {

/// Calls back once, when the state has ended or another one has taken over.
void PlayAnimationState(engine::Animator& animator, const std::string& stateName, engine::Delegate<> onCompleted);

}  // namespace AnimatorExtensions

/// Waits for the end of an animator's state, tells of it and removes itself.
class AnimatorEventDispatcher : public engine::Component {
 public:
  engine::Ref<engine::Animator> Animator;
  std::string StateName;
  engine::Delegate<> OnCompleted;

  void Init(engine::Animator& animator, std::string stateName, engine::Delegate<> onCompleted);
  void Update() override;

  BOOST_DESCRIBE_CLASS(AnimatorEventDispatcher, (), (Animator, StateName), (), ())
};
