/*
 * Declares the quest log popup and the tab controller it uses. The popup holds the region's data
 * and the key of its summary tab, and both are set by Init, which the handlers rely on. Cards and
 * buttons come from the prefabs and are placed under their two parents.
 */
#pragma once
#include "model/regions/RegionModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/popups/events/TabControllerBehaviour.h"
#include "ui/popups/quests/QuestLogTabButtonBehaviour.h"
#include "ui/popups/quests/QuestRegionNavigationBehaviour.h"

class QuestLogCardBehaviour;
class QuestLogSummaryCardBehaviour;

// Adds nothing to the template, but gives this instance of it a name and a description of its own
// that a reference can point to.
class QuestLogTabController : public TabControllerBehaviour<QuestId> {
  BOOST_DESCRIBE_CLASS(QuestLogTabController, (TabControllerBehaviour<QuestId>), (), (), ())
};

/// The quests of one region, a tab for each. On the region's map a summary comes first.
class QuestLogPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<QuestLogSummaryCardBehaviour> QuestLogSummaryCard;
  engine::Ref<QuestLogCardBehaviour> QuestCardPrefab;
  engine::Ref<engine::RectTransform> QuestCardsParent;
  engine::Ref<QuestLogTabButtonBehaviour> TabButtonPrefab;
  engine::Ref<engine::RectTransform> TabButtonsParent;
  engine::Ref<QuestLogTabController> TabController;
  engine::Ref<QuestRegionNavigationBehaviour> RegionNavigation;

  /// Without a quest type it shows the summary.
  void Init(std::int32_t regionId, RegionQuestType questType = RegionQuestType::None, std::int32_t jobLocationId = 0);
  // Drops only the callback of the tabs; the claim listener goes in OnDisable.
  void OnClose() override;
  void OnDisable() override;

 private:
  void UpdateQuestSummaryCard();
  void UpdateQuestTabs();
  void AddTab(TabBehaviour<QuestId>& card, const QuestId& id, const std::string& spriteId, const std::string& textKey);
  // The region navigation belongs to the summary and is hidden as soon as a quest's tab is
  // selected.
  void OnTabSelected(QuestId id) const { RegionNavigation->SetActive(id == _summaryTab); }
  void OnRegionClaimed(const RegionModel::OnRegionClaimed& event);
  static void ShowRewardClaimed(const std::string& titleKey, const RewardVO& reward);

  Shared<RegionProgressionData> _regionProgressionData;
  // The key of the summary tab. Its region also serves to filter claims, even when no summary is
  // shown.
  QuestId _summaryTab;

  BOOST_DESCRIBE_CLASS(QuestLogPopupBehaviour, (GamePopupBehaviour),
                       (QuestLogSummaryCard, QuestCardPrefab, QuestCardsParent, TabButtonPrefab, TabButtonsParent,
                        TabController, RegionNavigation),
                       (), ())
};
