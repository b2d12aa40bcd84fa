/*
 * Changes one aspect of a target object per node: its active state, image, maskability or text.
 * Each ExecuteOnTarget finds the component it needs, evaluates its parameters against the current
 * flow data, applies them and then lets the flow go on. A missing Image or Text stops the method
 * before anything is changed, while a missing Graphic is passed over.
 */
#include "graph/nodes/SetterNodes.h"

#include "engine/log/Logger.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "graph/utils/StringExtensions.h"
#include "graph/utils/StringUtils.h"
#include "reflect/ParseNumber.h"

namespace Ostrel {
namespace {

using Target = engine::Ref<engine::Transform>;

}  // namespace

void SetActiveNode::ExecuteOnTarget(const Target& target, NodeFlowData& flowData) {
  target->Object().SetActive(GetParameterValue(Model().active, flowData));
  ExecuteEnd(flowData);
}

void SetImageNode::ExecuteOnTarget(const Target& target, NodeFlowData& flowData) {
  SetImageNodeModel& model = Model();
  const auto image = target->Object().GetComponent<engine::Image>();
  if (CheckException(image, "Target doesn't contain Image component")) return;
  // Has to come before the sprite is replaced below, or the attribute would hold the new sprite
  // instead of the former one.
  if (GetParameterValue(model.storeSpriteToAttribute, flowData)) {
    flowData.SetAttribute(GetParameterValue(model.storeSpriteAttributeName, flowData), *image->Sprite);
  }
  if (model.setSprite) image->Sprite = GetParameterValue(model.sprite, flowData);
  // Follows the sprite change, so the size is taken from the sprite that is now shown.
  if (GetParameterValue(model.setNativeSize, flowData)) image->SetNativeSize();
  if (model.setIsMaskable) image->Maskable = GetParameterValue(model.isMaskable, flowData);
  if (model.setIsRaycastTarget) image->TakesTouches = GetParameterValue(model.isRaycastTarget, flowData);
  ExecuteEnd(flowData);
}

void SetMaskableNode::ExecuteOnTarget(const Target& target, NodeFlowData& flowData) {
  const bool maskable = GetParameterValue(Model().maskable, flowData);
  if (GetParameterValue(Model().wholeHierarchy, flowData)) {
    for (const auto& graphic : target->Object().GetComponentsInChildren<engine::Graphic>()) {
      graphic->Maskable = maskable;
    }
  } else if (const auto graphic = target->Object().GetComponent<engine::Graphic>()) {
    // A target without a graphic is no error here: nothing changes and the flow goes on.
    graphic->Maskable = maskable;
  }
  ExecuteEnd(flowData);
}

void SetTextNode::ExecuteOnTarget(const Target& target, NodeFlowData& flowData) {
  const auto text = target->Object().GetComponent<engine::Text>();
  if (CheckException(text, "Target doesn't contain ScriboText component")) return;
  text->Value = GetParameterValue(Model().text, flowData);
  OnExecuteOutput(0, flowData);
  OnExecuteEnd();
}

void IncrementTextNode::ExecuteOnTarget(const Target& target, NodeFlowData& flowData) {
  IncrementTextNodeModel& model = Model();
  const auto text = target->Object().GetComponent<engine::Text>();
  if (CheckException(text, "Target doesn't contain ScriboText component")) return;
  std::string shown = *text->Value;
  // Dots are taken as group separators, so "1.234" is parsed as 1234; with an increment of 10 the
  // sum is 1244, which GetDotFormat writes out again.
  if (model.useDotFormating) std::erase(shown, '.');
  const std::optional<std::int32_t> number = reflect::ParseNumber<std::int32_t>(shown);
  if (!number) {
    engine::Logger::Write(engine::LogType::Warning, "Not a valid Int value in target text");
    return;
  }
  // An increment that was never set counts as 0, so the text is only written anew.
  const int increment = model.increment ? GetParameterValue(*model.increment, flowData) : 0;
  // Added as unsigned because signed overflow is undefined: 2147483647 plus 1 wraps to
  // -2147483648.
  const auto sum =
      static_cast<std::int32_t>(static_cast<std::uint32_t>(*number) + static_cast<std::uint32_t>(increment));
  text->Value = model.useDotFormating ? StringUtils::GetDotFormat(sum) : std::to_string(sum);
  OnExecuteOutput(0, flowData);
  OnExecuteEnd();
}

}  // namespace Ostrel
