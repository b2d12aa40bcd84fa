#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// The reward of a quest's next milestone. Arguments: the quest, the click action.
class RegionQuestMilestoneMarkerBehaviour : public MarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  /// Every tap counts.
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  engine::Ref<engine::Text> ClaimText;
  engine::Ref<engine::Sprite> DefaultSprite;  ///< for a milestone without a reward

  BOOST_DESCRIBE_CLASS(RegionQuestMilestoneMarkerBehaviour, (MarkerBehaviour), (), (), (ClaimText, DefaultSprite))
};
