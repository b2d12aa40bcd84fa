#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/animation/AnimationClip.h"

namespace engine {

struct AnimatorState {
  std::string Name;
  std::string Tag;
  Ref<AnimationClip> Clip;  ///< none: nothing moves, and the state has ended at once
  float Speed = 1;
  std::string Next;  ///< the state that follows at the end; none: this one stays
};
BOOST_DESCRIBE_STRUCT(AnimatorState, (), (Name, Tag, Clip, Speed, Next))

struct AnimatorTrigger {
  std::string Name;
  std::string From;  ///< the state it leads out of; none: any
  std::string To;
};
BOOST_DESCRIBE_STRUCT(AnimatorTrigger, (), (Name, From, To))

/// What an Animator can do; many share one:
///
///   {"Type": "AnimatorController",
///    "States": [{"Name": "Close"}, {"Name": "PopupOpen", "Clip": "clips/PopupOpen"},
///               {"Name": "PopupClose", "Clip": "clips/PopupClose", "Next": "Close"}]}
class AnimatorController : public Asset {
 public:
  std::vector<AnimatorState> States;  ///< it begins with the first
  std::vector<AnimatorTrigger> Triggers;

  std::optional<std::size_t> Find(std::string_view name) const;
  void OnLoad() override;
  BOOST_DESCRIBE_CLASS(AnimatorController, (), (States, Triggers), (), ())
};

}  // namespace engine
