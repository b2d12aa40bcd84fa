/*
 * Fills one summary row from a quest and draws it again when an event names the same quest. The
 * row keeps the shared quest data, so a redraw needs nothing from the event but the id.
 */
#include "ui/popups/quests/QuestSummaryItemBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "ui/framework/texts/Score.h"
#include "ui/popups/quests/QuestExtensions.h"

void QuestSummaryItemBehaviour::Init(Shared<RegionQuestData> quest, engine::Delegate<> onClick) {
  // Stored before anything else: the drawing and the event handler both dereference it without a
  // check, so the quest must not be null.
  _questData = std::move(quest);
  UpdateVisuals();
  RegisterEvent<&QuestSummaryItemBehaviour::OnRegionQuestUpdated>();
  GoToTabButton->OnClick.Set(std::move(onClick));
}

void QuestSummaryItemBehaviour::UpdateVisuals() const {
  const RegionQuestData& quest = *_questData;
  QuestExtensions::ShowIcons(quest.QuestId(), *QuestIconsParent, QuestIconPrefab, *Context());
  QuestTypeText->Value = LocalizationProvider::Translate(quest.Definition->TitleLoca);
  QuestProgressText->Value = Score::OutOf(quest.CurrentProgress(), quest.MaxProgress());
  QuestProgressSlider->Value = Score::Share(quest.CurrentProgress(), quest.MaxProgress());
  ProgressbarFill->Color = quest.IsFinished() ? ProgressbarFinishedColor : ProgressbarRegularColor;
  // Finished and claimed are separate states. A finished quest changes the bar's colour but keeps
  // its progress text until it is claimed.
  QuestProgressText->Object().SetActive(!quest.IsClaimed());
  QuestClaimedImage->Object().SetActive(quest.IsClaimed());
}

void QuestSummaryItemBehaviour::OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event) {
  if (event.QuestId == _questData->QuestId()) UpdateVisuals();
}
