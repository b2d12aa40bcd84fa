/*
 * Builds the tweens that animate interface components: position, size, fill, colour, text, and the
 * approach to another rectangle. Each AnimateOnTarget first looks up the component it needs and
 * returns no tween if that is missing. Simple values go through AnimateValue with a small setter,
 * while colours and rectangles compute their own blend from a progress value. Text is the
 * exception: it starts one tween per character itself and returns another that only measures time.
 */
#include "graph/nodes/InterfaceAnimationNodes.h"

#include "engine/log/Logger.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "graph/nodes/Approach.h"
#include "graph/runtime/OstrelController.h"
#include "graph/tween/TextMeshTweenUtils.h"
#include "graph/utils/StringExtensions.h"

namespace Ostrel {

using engine::Color;
using engine::RectTransform;
using Target = engine::Ref<engine::Transform>;

OstrelTween::Pointer AnimateAnchoredPositionNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  AnimateAnchoredPositionNodeModel& model = Model();
  const engine::Ref<RectTransform> rect = RectOf(target);
  if (CheckException(rect, "No RectTransform component found on target")) return nullptr;
  // The current position is read now and passed along with the model's two ends, so the setter
  // only has to write the blended value.
  return AnimateValue<RectTransform, Vector2>(
      rect, {model, rect->AnchoredPosition(), model.fromPosition, model.toPosition}, flowData,
      [](RectTransform& moved, Vector2 value) { moved.SetAnchoredPosition(value); });
}

OstrelTween::Pointer AnimateSizeDeltaNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  AnimateSizeDeltaNodeModel& model = Model();
  const engine::Ref<RectTransform> rect = RectOf(target);
  if (CheckException(rect, "Target doesn't contain RectTransform")) return nullptr;
  return AnimateValue<RectTransform, Vector2>(rect, {model, rect->SizeDelta(), model.fromSizeDelta, model.toSizeDelta},
                                              flowData,
                                              [](RectTransform& moved, Vector2 value) { moved.SetSizeDelta(value); });
}

OstrelTween::Pointer AnimateImageFillNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  AnimateImageFillNodeModel& model = Model();
  const auto image = target->Object().GetComponent<engine::Image>();
  if (CheckException(image, "No Image component found on target")) return nullptr;
  // The fill amount shows only on a Filled image, so any other kind gets a warning and no tween.
  if (image->Kind != engine::ImageType::Filled) {
    engine::Logger::Write(engine::LogType::Warning, "Image not of type Filled!");
    return nullptr;
  }
  return AnimateValue<engine::Image, float>(
      image, {model, image->FillAmount, model.fromFillAmount, model.toFillAmount, false}, flowData,
      [](engine::Image& filled, float value) { filled.FillAmount = value; });
}

OstrelTween::Pointer AnimateColorNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  AnimateColorNodeModel& model = Model();
  switch (model.targetType) {
    // Leaves the switch for the alpha code below; a canvas group has an alpha but no colour, so it
    // cannot share AnimateColor.
    case AlphaTargetType::CANVASGROUP: break;
    case AlphaTargetType::IMAGE:
      return AnimateColor<engine::Image>(target, "No Image component found on target", flowData);
    case AlphaTargetType::SCRIBO:
      return AnimateColor<engine::Text>(target, "No ScriboText component found on target", flowData);
    default: return nullptr;
  }
  const auto group = target->Object().GetComponent<engine::CanvasGroup>();
  if (CheckException(group, "No CanvasGroup component found on target")) return nullptr;
  return AnimateValue<engine::CanvasGroup, float>(group, {model, group->Alpha, model.fromAlpha, model.toAlpha, false},
                                                  flowData,
                                                  [](engine::CanvasGroup& faded, float value) { faded.Alpha = value; });
}

// The template can live in this source file because its uses, for Image and Text, are here too; a
// use from elsewhere would not link without an explicit instantiation.
template <class T>
OstrelTween::Pointer AnimateColorNode::AnimateColor(const Target& target, std::string_view missing,
                                                    NodeFlowData& flowData) {
  AnimateColorNodeModel& model = Model();
  const engine::Ref<T> graphic = target->Object().GetComponent<T>();
  if (CheckException(graphic, missing)) return nullptr;
  const Color from = GetParameterValue(model.fromColor, flowData);
  const Color current = graphic->Color;
  const Color start = model.useFrom ? from : current;
  // What is stored is the colour found on the component, even when useFrom starts the blend
  // elsewhere. It happens before toColor is evaluated, so that parameter already sees the
  // attribute.
  if (model.storeToAttribute) flowData.SetAttribute(GetParameterValue(model.storeAttributeName, flowData), current);
  const Color end = GetParameterValue(model.toColor, flowData);
  const EaseType ease = GetParameterValue(model.easeType, flowData);
  const float time = GetParameterValue(model.time, flowData);
  // Copies the two colours and the ease, so later changes to the model do not affect a running
  // blend.
  return Animate(graphic, time, GetParameterValue(model.delay, flowData), [=](float progress) {
    // A colour never passes its end, whatever the ease does.
    const float part = engine::Clamp01(OstrelTween::EaseValue(0.0f, 1.0f, progress, ease));
    // From 0.2 to 0.6 at part 0.5 gives 0.4; an ease that overshoots to 1.1 is cut to 1 and gives
    // 0.6. Alpha is blended like the other channels.
    const auto mix = [&](float a, float b) { return a + (b - a) * part; };
    graphic->Color = {mix(start.R, end.R), mix(start.G, end.G), mix(start.B, end.B), mix(start.A, end.A)};
  });
}

OstrelTween::Pointer AnimateTextNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  AnimateTextNodeModel& model = Model();
  const auto text = target->Object().GetComponent<engine::Text>();
  if (CheckException(text, "No ScriboText component found on target")) return nullptr;
  // Counts UTF-16 units, so a character outside the basic plane takes two indexes and two steps of
  // delay.
  const int length = StringExtensions::Utf16Length(*text->Value);
  const float time = GetParameterValue(model.time, flowData);
  const EaseType ease = GetParameterValue(model.easeType, flowData);
  const float characterDelay = GetParameterValue(model.characterDelay, flowData);
  // Every character is shrunk to nothing first; otherwise those still waiting for their delay
  // would stand there at full size.
  for (int i = 0; i < length; ++i) TextMeshTweenUtils::Scale(text, i, 0);
  for (int i = 0; i < length; ++i) {
    // Each character waits its index times characterDelay: with 0.1, the fourth one (index 3)
    // begins after 0.3. These tweens are started here, since only one can be returned.
    OstrelTween::To(text, 0, 1, time)
        ->SetDelay(characterDelay * static_cast<float>(i))
        .SetEase(ease)
        .OnUpdate([text, i](float value) {
          // The text may disappear while its characters are still growing.
          if (text) TextMeshTweenUtils::Scale(text, i, value);
        })
        .Start();
  }
  // Changes nothing on the text; its length is the delay times the count, so 0.1 and 4 characters
  // give 0.4.
  return OstrelTween::To(text, 0, 1, characterDelay * static_cast<float>(length));
}

OstrelTween::Pointer AnimateToRectNode::AnimateOnTarget(const Target& target, NodeFlowData& flowData) {
  AnimateToRectNodeModel& model = Model();
  // Approach dereferences both rectangles when told to treat them as such, so the target, the goal
  // and the goal's rectangle must all be checked before it is built.
  if (CheckException(RectOf(target), "No RectTransform component found on target")) return nullptr;
  const Target goal = Controller()->Resolve(model.toTarget);
  if (CheckException(goal, "Towards not defined in node " + Id())) return nullptr;
  if (CheckException(RectOf(goal), "No RectTransform component found on towards")) return nullptr;
  // The start pose is taken here, before any delay has passed; a move of the target during the
  // delay is overwritten by the first step that sets the same property.
  const Approach approach(target, goal, true, GetParameterValue(model.easeType, flowData));
  const float time = GetParameterValue(model.time, flowData);
  return Animate(target, time, GetParameterValue(model.delay, flowData), [this, approach](float progress) {
    // The three switches are read from the model at every step, unlike the ease, time and delay,
    // which are fixed when the tween is built.
    approach.Apply(Model().useToPosition, Model().useToRotation, Model().useToScale, progress);
  });
}

}  // namespace Ostrel
