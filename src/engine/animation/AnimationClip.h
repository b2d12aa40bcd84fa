#pragma once
#include <string>
#include <vector>

#include "engine/animation/AnimationCurve.h"
#include "engine/resources/Asset.h"

namespace engine {

enum class WrapMode {
  Default,      ///< what the clip says; for a clip: once
  Once,         ///< to the end, then it stops
  Loop,         ///< from the start again
  ClampForever  ///< holds the end and counts as playing
};
BOOST_DESCRIBE_ENUM(WrapMode, Default, Once, Loop, ClampForever)

/// One field over time. `Path` leads from the animated object to the one that has it; empty is the object itself.
/// `Field` is "Active", "Transform.Position", "Transform.Rotation" (degrees), "Transform.Scale", for rectangles also
/// "Transform.AnchoredPosition" and "Transform.SizeDelta", or a component's class and field, such as
/// "CanvasGroup.Alpha". Of vectors and colours it may name one part: "Transform.Rotation.z", "Image.Color.A"; else all
/// parts get the value. Switches are on from 0.5.
struct ClipCurve : AnimationCurve {
  std::string Path;
  std::string Field;
};
BOOST_DESCRIBE_STRUCT(ClipCurve, (AnimationCurve), (Path, Field))

/// Calls the first component on the animated object that lists the method.
struct ClipEvent {
  float Time = 0;  ///< the clip's length is the end
  std::string Method;
  std::vector<std::string> Arguments;
};
BOOST_DESCRIBE_STRUCT(ClipEvent, (), (Time, Method, Arguments))

/// A movement as a file:
///
///   {"Type": "AnimationClip", "Wrap": "Loop",
///    "Curves": [{"Path": "Hand", "Field": "Transform.Rotation.z", "Keys": [{"Time": 0, "Value": 0}, …]}],
///    "Events": [{"Time": 0.5, "Method": "VfxEvent", "Arguments": ["2"]}]}
class AnimationClip : public Asset {
 public:
  float Length = 0;  ///< in seconds; up to the last key or event when the file does not say
  WrapMode Wrap = WrapMode::Default;
  std::vector<ClipCurve> Curves;
  std::vector<ClipEvent> Events;

  /// Nothing moves in it.
  bool IsEmpty() const { return Curves.empty(); }
  void OnLoad() override;
  BOOST_DESCRIBE_CLASS(AnimationClip, (), (Length, Wrap, Curves, Events), (), ())
};

}  // namespace engine
