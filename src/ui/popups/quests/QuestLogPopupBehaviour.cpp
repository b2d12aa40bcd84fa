/*
 * Opens the quest log of a region: it clears what an earlier opening left, adds a summary tab and
 * one tab per quest, and selects the requested one. Every tab pairs a card with a button under the
 * same QuestId, and the tab controller reports the selection back to the popup. While the popup is
 * enabled it also listens for claims in its region and shows the reward that was collected.
 */
#include "ui/popups/quests/QuestLogPopupBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/screens/ScreenManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/framework/game/rewards/ClaimedReward.h"
#include "ui/popups/quests/QuestLogCardBehaviour.h"
#include "ui/popups/quests/QuestLogSummaryCardBehaviour.h"
#include "utils/scene/ObjectPool.h"

void QuestLogPopupBehaviour::Init(std::int32_t regionId, RegionQuestType questType, std::int32_t jobLocationId) {
  // Only the region is set, which makes this id differ from the ids of the quests. It has to be
  // ready before the tabs are added and selected.
  _summaryTab = {.RegionId = regionId};
  _regionProgressionData = Context()->GetModel<IRegionModel>()->GetRegionById(regionId);
  TabController->Clear();
  // Set before SelectTab below, so that the first selection already decides whether the region
  // navigation shows.
  TabController->OnTabSelected = engine::Bind<&QuestLogPopupBehaviour::OnTabSelected>(this);
  RegionNavigation->Init(regionId);
  ObjectPool::ReturnAllChildrenInstancesToPool(*QuestCardsParent, QuestCardPrefab);
  ObjectPool::ReturnChildrenInstancesToPool(*TabButtonsParent, TabButtonPrefab);

  UpdateQuestSummaryCard();
  UpdateQuestTabs();
  RegisterEvent<&QuestLogPopupBehaviour::OnRegionClaimed>();
  // Comes last, since a tab can only be selected once it has been added.
  TabController->SelectTab({regionId, questType, jobLocationId});
}

// The delegate is bound to this popup, so it is dropped at closing and no selection calls back
// afterwards.
void QuestLogPopupBehaviour::OnClose() { TabController->OnTabSelected = nullptr; }

// Not at the closing: a container closes the popup before its claim is told.
void QuestLogPopupBehaviour::OnDisable() { UnregisterEvent<&QuestLogPopupBehaviour::OnRegionClaimed>(); }

void QuestLogPopupBehaviour::UpdateQuestSummaryCard() {
  const bool isOnMap = Context()->ScreenManager->ActiveScreen() == ScreenEnum::LocalMap;
  QuestLogSummaryCard->SetActive(isOnMap);
  // Away from the local map the card is hidden and gets no tab, so only the quests can be chosen.
  if (!isOnMap) return;
  QuestLogSummaryCard->Init(_regionProgressionData,
                            engine::Bind<&QuestLogTabController::SelectTab>(TabController.get()));
  AddTab(*QuestLogSummaryCard, _summaryTab, "info", "GUI379");
}

void QuestLogPopupBehaviour::UpdateQuestTabs() {
  for (const Shared<RegionQuestData>& quest : _regionProgressionData->Quests) {
    QuestLogCardBehaviour& card = ObjectPool::RetrieveInstanceFromPool(*QuestCardsParent, QuestCardPrefab);
    card.SetActive(true);
    // Cards from the pool are laid over the summary card's position, so all tabs appear in the
    // same spot.
    card.GetTransform().SetPosition(QuestLogSummaryCard->GetTransform().Position());
    card.Init(quest);
    AddTab(card, quest->QuestId(), quest->Definition->IconSpriteId, quest->Definition->TitleLoca);
  }
}

void QuestLogPopupBehaviour::AddTab(TabBehaviour<QuestId>& card, const QuestId& id, const std::string& spriteId,
                                    const std::string& textKey) {
  // Card and button get the same id, which is what ties them together.
  card.SetIndex(id);
  QuestLogTabButtonBehaviour& button = ObjectPool::RetrieveInstanceFromPool(*TabButtonsParent, TabButtonPrefab);
  button.Init(id, Context()->AssetManager->GetSprite(spriteId), LocalizationProvider::Translate(textKey));
  TabController->AddTab(card, button);
}

void QuestLogPopupBehaviour::OnRegionClaimed(const RegionModel::OnRegionClaimed& event) {
  if (event.QuestId.RegionId != _summaryTab.RegionId) return;
  // A claim without a quest type is for the region's own reward, not for a milestone.
  if (event.QuestId.QuestType == RegionQuestType::None)
    return ShowRewardClaimed(_regionProgressionData->Definition->TitleLoca,
                             _regionProgressionData->Definition->Reward());
  if (event.Milestone < 1) return;
  const Shared<RegionQuestData> quest = _regionProgressionData->GetQuestById(event.QuestId);
  // The index of the milestone just collected: with 5 milestones and the current one at 2 it is 1,
  // the second. A current number beyond the count is held to the last, and at() throws if the
  // index still falls outside.
  const auto collected = static_cast<std::size_t>(std::min(quest->MilestoneCount(), quest->CurrentMilestone()) - 1);
  ShowRewardClaimed(quest->Definition->TitleLoca, quest->MilestoneDefinitions.at(collected)->Reward());
}

void QuestLogPopupBehaviour::ShowRewardClaimed(const std::string& titleKey, const RewardVO& reward) {
  ClaimedReward::Show(LocalizationProvider::Translate(titleKey), reward);
}
