/*
 * Keeps the claimable count on a quest's tab button up to date. Init fills in the button and
 * starts listening, an event for the same quest recounts, and the count books its own next run for
 * the time the session completes. OnDisable ends both the listening and that booking.
 */
#include "ui/popups/quests/QuestLogTabButtonBehaviour.h"

void QuestLogTabButtonBehaviour::Init(const QuestId& index, const engine::Ref<engine::Sprite>& icon,
                                      const std::string& text, const std::string& selectedText) {
  TabCategory = index;
  Icon->Sprite = icon;
  ButtonText->Value = text;
  if (SelectedButtonText) SelectedButtonText->Value = selectedText;
  // TabCategory has to be set by now, since the handler compares each event's quest with it.
  RegisterEvent<&QuestLogTabButtonBehaviour::OnRegionQuestUpdated>();
  UpdateNotificationCount();
}

void QuestLogTabButtonBehaviour::OnDisable() {
  UnregisterEvent<&QuestLogTabButtonBehaviour::OnRegionQuestUpdated>();
  Unschedule<&QuestLogTabButtonBehaviour::UpdateNotificationCount>();
}

void QuestLogTabButtonBehaviour::UpdateNotificationCount() {
  const IRegionModel& regions = *Context()->GetModel<IRegionModel>();
  const DateTime now = Context()->ServerTime();
  const std::int32_t count = regions.GetClaimableMilestoneCount(TabCategory, now);
  NotificationImage->Object().SetActive(count > 0);
  NotificationCounterText->Value = std::to_string(count);
  const Shared<RegionQuestData> quest = regions.GetQuestById(TabCategory);
  // The count depends on the time as well as on events, so one more run is booked; once
  // CompleteTime has passed, none is.
  if (quest && quest->Session->CompleteTime > now)
    ScheduleOnce<&QuestLogTabButtonBehaviour::UpdateNotificationCount>(quest->Session->CompleteTime);
}

void QuestLogTabButtonBehaviour::OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event) {
  if (event.QuestId == TabCategory) UpdateNotificationCount();
}
