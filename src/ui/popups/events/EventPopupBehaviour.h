#pragma once
#include "ui/popups/events/EventPopupTab.h"

class ContractorSkeletonBehaviour;
class EventPopupArticleCounterPanelBehaviour;
class ScheduledActivityPanelBehaviour;

/// One live event, in the tabs that it has content for. Opened by ScreenNavigatorManager::NavigateToEvent.
class EventPopupBehaviour : public TabbedPopup {
 public:
  engine::Ref<ScheduledActivityPanelBehaviour> RemainingTimePanel;
  engine::Ref<ContractorSkeletonBehaviour> ContractorSkeleton;
  engine::Ref<EventPopupArticleCounterPanelBehaviour> ArticlePrefab;
  engine::Ref<engine::RectTransform> ArticleParent;
  engine::Ref<engine::Text> EventStartsInTime;

  /// An empty tab leaves the choice to the popup.
  void Init(const Shared<EventData>& data, const std::string& initialTab, engine::Delegate<> onClose);
  void SelectTab(const std::string& tabId) override;
  void Update() override;
  void OnClose() override;

  /// Empty once it has run.
  const engine::Delegate<>& OnCloseAction() const { return _onClose; }
  bool JoinRequired() const;
  void ReopenRewardsWithPass() const;
  void ReopenGlobalRewards() const;

 protected:
  void InitTabs() override;
  std::string GetDefaultTab() const override;

 private:
  void FillValues();
  void BeginPhase();
  /// It has begun or ended before the player's eyes: each page looks anew at what it has.
  void Renew();
  void FillCounters();
  void InitInfoButtons() const;
  void InitTab(EventPopupTab& tab);
  bool HasPlainRewards() const;
  const char* GetMainTab() const;

  Shared<EventData> _actualEventData;
  DateTime _changesAt;  ///< when it begins, ends or expires next
  /// The first opening of a run explains the event.
  mutable bool _firstOpen = false;
  engine::Delegate<> _onClose;

  BOOST_DESCRIBE_CLASS(EventPopupBehaviour, (TabbedPopup),
                       (RemainingTimePanel, ContractorSkeleton, ArticlePrefab, ArticleParent, EventStartsInTime), (),
                       ())
};
