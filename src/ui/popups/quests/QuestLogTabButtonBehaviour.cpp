#include "ui/popups/quests/QuestLogTabButtonBehaviour.h"

void QuestLogTabButtonBehaviour::Init(const QuestId& index, const engine::Ref<engine::Sprite>& icon,
                                      const std::string& text, const std::string& selectedText) {
  TabCategory = index;
  Icon->Sprite = icon;
  ButtonText->Value = text;
  if (SelectedButtonText) SelectedButtonText->Value = selectedText;
  RegisterEvent<&QuestLogTabButtonBehaviour::OnRegionQuestUpdated>();
  UpdateNotificationCount();
}

void QuestLogTabButtonBehaviour::OnDisable() { UnregisterEvent<&QuestLogTabButtonBehaviour::OnRegionQuestUpdated>(); }

void QuestLogTabButtonBehaviour::UpdateNotificationCount() const {
  const std::int32_t count =
      Context()->GetModel<IRegionModel>()->GetClaimableMilestoneCount(TabCategory, Context()->ServerTime());
  NotificationImage->Object().SetActive(count > 0);
  NotificationCounterText->Value = std::to_string(count);
}

void QuestLogTabButtonBehaviour::OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event) {
  if (event.QuestId == TabCategory) UpdateNotificationCount();
}
