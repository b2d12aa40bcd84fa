#pragma once
#include "engine/tweens/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/player/PlayerModel.h"
#include "model/warehouse/WarehouseModel.h"

class PresentationContext;
struct OnScreenChangedEvent;

/// The player's level with a bar of experience; a tap shows the numbers, the next one, wherever it is, or Escape hides
/// them.
class LevelPanelBehaviour : public VornethBehavior<PresentationContext>,
                            public engine::IPointerClickHandler,
                            public engine::IDeselectHandler,
                            public engine::ICancelHandler {
 public:
  engine::Ref<engine::Text> ValueText;
  engine::Ref<engine::Image> ProgressImage;
  // Each of these may be none.
  engine::Ref<engine::SceneObject> Tooltip;
  engine::Ref<engine::Text> TooltipPlayerName;
  engine::Ref<engine::Text> TooltipTitle;
  engine::Ref<engine::Text> TooltipText;

  void Refresh();
  /// Shows this level and fills the bar from empty.
  void StartLevelupAnimation(std::int32_t playerLevel, float experiencePercentage);

  void Awake() override;
  void OnEnable() override { Refresh(); }
  void OnDisable() override;
  void OnPointerClick(engine::PointerEventData& pointer) override;
  void OnDeselect(engine::EventData&) override { HideTooltip(); }
  void OnCancel(engine::EventData&) override;

 private:
  void OnArticleChanged(const WarehouseModel::OnArticleChanged& change);
  void OnLevelUp(const PlayerModel::OnPlayerLevelUpEvent&);
  void OnNameChanged(const PlayerModel::OnPlayerChangeNameEvent&) { Refresh(); }
  void OnScreenChanged(const OnScreenChangedEvent&) { HideTooltip(); }
  void HideTooltip() const;
  void FillTo(float part);

  engine::TweenHandle _fillXpTween;

  BOOST_DESCRIBE_CLASS(LevelPanelBehaviour, (),
                       (ValueText, ProgressImage, Tooltip, TooltipPlayerName, TooltipTitle, TooltipText), (), ())
};
