#pragma once
#include <string>

#include "engine/ui/Image.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Text.h"
#include "model/goals/PrestigeModel.h"
#include "ui/hud/column/HudButtonBehaviour.h"

/// Hides only its panel, and so comes back by itself.
class PrestigeButtonBehaviour : public HudButtonBehaviour {
 public:
  engine::Ref<engine::SceneObject> Panel;
  engine::Ref<engine::Image> Icon;
  engine::Ref<engine::Text> Timer;
  engine::Ref<engine::LayoutElement> LayoutElement;
  std::string PrestigeType = PrestigeTypes::LAST_LEVEL;
  /// For a button that has its place in a scene, outside the column.
  bool SelfInit = false;

  void Init();

  void OnEnable() override;
  void Update() override;

 private:
  void OnClicked() override;
  void Refresh();
  void ChangeButtonState(bool isEnabled);

  BOOST_DESCRIBE_CLASS(PrestigeButtonBehaviour, (HudButtonBehaviour),
                       (Panel, Icon, Timer, LayoutElement, PrestigeType, SelfInit), (), ())
};
