#pragma once
#include <memory>

#include "model/player/PlayerModel.h"
#include "ui/competition/CompetitionRankElementBehaviour.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "utils/layout/LayoutAnimatorPooled.h"

class ScheduledActivityBehaviour;
class ScheduledActivityPanelBehaviour;

/// The leaderboard of a competition, filled up with empty places. It asks the server anew at intervals.
class CompetitionPopupRankingsTabBehaviour : public PopupTab {
 public:
  engine::Ref<ScheduledActivityPanelBehaviour> RemainingTimePanel;
  engine::Ref<ScheduledActivityBehaviour> Prizes;
  engine::Ref<engine::SceneObject> LoadingPanel;
  engine::Ref<engine::RectTransform> Parent;
  engine::Ref<CompetitionRankElementBehaviour> RankElementPrefab;
  engine::Ref<engine::ScrollView> ScrollRect;
  engine::Ref<engine::RectTransform> ProfileBubble;
  engine::Ref<engine::Button> ProfileButton;
  engine::Ref<engine::Button> HideProfileButton;
  engine::Vector3 OffsetFromTarget{0};
  /// From the level of this feature on, a name leads to its profile.
  std::int32_t FeatureId = 16;

  using PopupTab::Init;
  /// Without one it has no content.
  void Init(const Shared<CompetitionData>& competition);
  void Show() override;
  void Hide() override;
  bool HasContent() const override;
  void Update() override;
  void InitialLeaderBoardRequest();

 private:
  using Rows = LayoutAnimatorPooled<CompetitionRankElementBehaviour, Shared<ProgressData>>;

  void AllocatePlaceholderProgressData();
  void SetPlaceholderInstanceData() const;
  void InitLayout();
  void Refresh();
  /// Once the row is there, and the last entry of the answer: the list is built over two frames.
  engine::Routine ScrollTo(Shared<ProgressData> entry);
  void ShowRow(std::int32_t position) const;
  void SetLoadingPanel() const;
  void RequestLeaderBoardUpdate();
  void OnLeaderBoardUpdated(const CompetitionEvents::OnLeaderBoardUpdatedEvent& event);
  void OnPlayerChanged(const PlayerModel::IPlayerEvent& event);

  void InitProfile();
  void HideProfile() const { ProfileBubble->Object().SetActive(false); }
  void OnLayoutScrolling(engine::Vector2 position) const;
  void OnRankClicked(const OnPlayerRankClicked& event);
  void OnProfileClicked(const ProgressData& entry);

  std::unique_ptr<Rows> _layoutAnimator;
  Shared<CompetitionData> _competitionData;
  ProgressList _placeholderProgressData;
  float _updateInterval = 30;
  double _lastUpdateTime = 0;
  bool _initialUpdate = false;
  bool _isPlayerListed = false;
  float _lastScrollPosition = 0;
  float _maxScrollDelta = 0;

  BOOST_DESCRIBE_CLASS(CompetitionPopupRankingsTabBehaviour, (PopupTab),
                       (RemainingTimePanel, Prizes, LoadingPanel, Parent, RankElementPrefab, ScrollRect, ProfileBubble,
                        ProfileButton, HideProfileButton, OffsetFromTarget, FeatureId, InitialLeaderBoardRequest),
                       (), ())
};
