#pragma once
#include <memory>

#include "model/communities/CommunityData.h"
#include "model/communities/CommunityModel.h"
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/community/CommunityRowBase.h"
#include "utils/layout/LayoutAnimatorPooled.h"

class ScheduledActivityPanelBehaviour;

/// A tab with a board of the event's community; it has content once the player is in a team.
class CommunityBoardTab : public EventPopupTab {
 public:
  engine::Ref<ScheduledActivityPanelBehaviour> RemainingTimePanel;
  engine::Ref<engine::RectTransform> Parent;
  engine::Ref<CommunityRowBase> RankElementPrefab;

  void OnEnable() override;
  void OnDisable() override;
  void Show() final;
  bool HasContent() const final { return static_cast<bool>(_community); }
  void Refresh(const ProgressList& rows) { _layoutAnimator->SetInstances(rows); }

 protected:
  void PostInit() override;
  /// The answer may come at once.
  virtual void RequestBoard() = 0;
  /// Silent when the tab has gone on to another community by then.
  LeaderBoardHandler::Callback Answer();
  virtual void OnLeaderBoardUpdate() = 0;

  static ICommunityModel& Communities() { return *Context()->GetModel<ICommunityModel>(); }

  Shared<CommunityData> _community;

 private:
  using Rows = LayoutAnimatorPooled<CommunityRowBase, Shared<ProgressData>>;

  void InitLayout();
  void OnTeamRewardClaimed(const CommunityModel::OnCommunityRewardClaimedEvent&) { OnRewardClaimed(); }
  void OnShareClaimed(const CommunityModel::OnContributionRewardClaimedEvent&) { OnRewardClaimed(); }
  void OnRewardClaimed();

  std::unique_ptr<Rows> _layoutAnimator;

  BOOST_DESCRIBE_CLASS(CommunityBoardTab, (EventPopupTab), (RemainingTimePanel, Parent, RankElementPrefab), (), ())
};
