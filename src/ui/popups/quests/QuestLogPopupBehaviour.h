#pragma once

#include <vector>

#include "model/regions/RegionModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/popups/events/TabControllerBehaviour.h"

class QuestLogCardBehaviour;
class QuestLogSummaryCardBehaviour;

class QuestLogTabController : public TabControllerBehaviour<QuestId> {
  BOOST_DESCRIBE_CLASS(QuestLogTabController, (TabControllerBehaviour<QuestId>), (), (), ())
};

/// Its badge counts the milestones of its quest that can be claimed.
class QuestLogTabButtonBehaviour : public TabButtonBehaviour<QuestId> {
 public:
  engine::Ref<engine::Text> ButtonText;
  engine::Ref<engine::Text> NotificationCounterText;
  engine::Ref<engine::Image> NotificationImage;

  void Init(const QuestId& index, const engine::Ref<engine::Sprite>& icon, const std::string& text);
  void OnDisable() override;

 private:
  void UpdateNotificationCount() const;
  void OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event);

  BOOST_DESCRIBE_CLASS(QuestLogTabButtonBehaviour, (TabButtonBehaviour<QuestId>),
                       (ButtonText, NotificationCounterText, NotificationImage), (), ())
};

/// Steps the open quest log through the regions, round and round.
class QuestRegionNavigationBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> PreviousButton;
  engine::Ref<engine::Button> NextButton;

  void Init(std::int32_t regionId);
  void SetActive(bool active) { Object().SetActive(active); }
  void PreviousRegion();
  void NextRegion();

 private:
  void OpenQuestLogAt(std::ptrdiff_t index) const;

  std::vector<std::int32_t> _availableRegions;
  std::ptrdiff_t _index = -1;

  BOOST_DESCRIBE_CLASS(QuestRegionNavigationBehaviour, (), (PreviousButton, NextButton), (), ())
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
  void OnClose() override;

 private:
  void UpdateQuestSummaryCard();
  void UpdateQuestTabs();
  void AddTab(TabBehaviour<QuestId>& card, const QuestId& id, const std::string& spriteId, const std::string& textKey);
  void OnTabSelected(QuestId id) const { RegionNavigation->SetActive(id == _summaryTab); }
  void OnRegionClaimed(const RegionModel::OnRegionClaimed& event);
  static void ShowRewardClaimed(const std::string& titleKey, const RewardVO& reward);

  Shared<RegionProgressionData> _regionProgressionData;
  QuestId _summaryTab;
  std::vector<engine::Ref<QuestLogCardBehaviour>> _cards;

  BOOST_DESCRIBE_CLASS(QuestLogPopupBehaviour, (GamePopupBehaviour),
                       (QuestLogSummaryCard, QuestCardPrefab, QuestCardsParent, TabButtonPrefab, TabButtonsParent,
                        TabController, RegionNavigation),
                       (), ())
};
