/*
 * Fills one column of the track with its upper reward, its lower reward and its mark.
 */
#include "ui/popups/events/track/EventPassVerticalRewardGroup.h"

#include "ui/framework/game/rewards/ArticleItemBehaviour.h"

void EventPassMilestoneSignBehaviour::Init(const std::string& text, bool showUpperArrow, bool showLowerArrow) const {
  Text->Value = text + ProgressPostfix;
  UpperArrow->SetActive(showUpperArrow);
  LowerArrow->SetActive(showLowerArrow);
}

void EventPassVerticalRewardGroup::Init(const EventPassVerticalGroupVO& column, std::int32_t milestoneId) const {
  UpperItem->Init({column.UpperReward, column.UpperState, column.UpperAction}, milestoneId);
  LowerItem->Init({column.LowerReward, column.LowerState, column.LowerAction}, milestoneId);
  // An empty reward hides the arrow on its side, so a column with only a lower reward points down
  // only.
  MilestoneSign->Init(std::to_string(column.Milestone), !column.UpperReward.IsEmpty(), !column.LowerReward.IsEmpty());
}
