/*
 * Shows the first reward item of a quest's next milestone, with a caption that depends on the kind
 * of item. Init makes the choice once, so a later claim shows only after another Init.
 */
#include "ui/framework/game/markers/map/RegionQuestMilestoneMarkerBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/game/rewards/ItemExtensions.h"

namespace {

/// Of the last milestone once all are claimed.
std::optional<ItemVO> FirstItemOfNextMilestone(const RegionQuestData& quest) {
  // With three milestones and the first one reached, this gives 2; with all three reached, 4 is
  // capped to 3.
  const std::int32_t next = std::min(quest.CurrentMilestone() + 1, quest.MilestoneCount());
  for (const Row<RegionQuestMilestoneDefinition>& milestone : quest.MilestoneDefinitions) {
    // Matches by milestone number, so the order of the list doesn't matter. An empty reward, or a
    // quest without milestones, ends in nullopt.
    if (milestone->Milestone == next && !milestone->Reward().IsEmpty()) return milestone->Reward()[0];
  }
  return std::nullopt;
}

}  // namespace

void RegionQuestMilestoneMarkerBehaviour::Init(const MarkerArgs& args) {
  RequireArguments(args);
  _clickAction = ArgumentAt<engine::Delegate<>>(args, 1);
  // The quest must not be null, as it is dereferenced directly.
  const std::optional<ItemVO> item = FirstItemOfNextMilestone(*ArgumentAt<Shared<RegionQuestData>>(args, 0));
  SetMainImage(item ? ItemExtensions::GetVisuals(*item, *Context()).Sprite : DefaultSprite);
  // Tests that there is an item first; without one, the caption is the ordinary one.
  const bool unlocks = item && item->Id == ItemType::UnlockedContent;
  ClaimText->Value = LocalizationProvider::Translate(unlocks ? "GUI504" : "GUI196");
}

void RegionQuestMilestoneMarkerBehaviour::OnPointerClick(engine::PointerEventData&) {
  const engine::Delegate<> action = _clickAction;  // it may give this marker another one
  action();
}
