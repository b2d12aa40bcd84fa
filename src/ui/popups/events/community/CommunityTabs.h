#pragma once

#include <memory>

#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/community/CommunityRoundButtons.h"
#include "ui/popups/events/community/CommunityRows.h"
#include "utils/layout/LayoutAnimatorPooled.h"

class ScheduledActivityPanelBehaviour;

/// A tab with a board of the event's community; it has content once the player is in a team.
class CommunityBoardTab : public EventPopupTab {
 public:
  engine::Ref<ScheduledActivityPanelBehaviour> RemainingTimePanel;
  engine::Ref<engine::RectTransform> Parent;
  engine::Ref<CommunityRowBase> RankElementPrefab;

  void Show() final;
  bool HasContent() const final { return static_cast<bool>(_community); }
  void Refresh(const ProgressList& rows) { _layoutAnimator->SetInstances(rows, true); }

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
  std::unique_ptr<LayoutAnimatorPooled<CommunityRowBase, Shared<ProgressData>>> _layoutAnimator;

  BOOST_DESCRIBE_CLASS(CommunityBoardTab, (EventPopupTab), (RemainingTimePanel, Parent, RankElementPrefab), (), ())
};

/// Where the player stands among all who have brought something in.
class EventPopupContributionsTabBehaviour : public CommunityBoardTab {
 public:
  engine::Ref<engine::Text> RankText;
  std::string ZeroProgressKey = "DYN014";

  const char* Identifier() const override { return EventPopupTabs::GlobalContributions; }
  void Awake() override { RankText->Value = " "; }
  /// The player's entry takes no rank from the brackets after it. Answers with that entry, which may be none.
  static Shared<ProgressData> AdjustPositions(const ProgressList& board);

 protected:
  void RequestBoard() override;
  void OnLeaderBoardUpdate() override;

 private:
  std::string GetPlayerRankText(const Shared<ProgressData>& player) const;

  BOOST_DESCRIBE_CLASS(EventPopupContributionsTabBehaviour, (CommunityBoardTab), (RankText, ZeroProgressKey), (), ())
};

/// The teams of a community without rounds.
class EventPopupCommunitiesTabBehaviour : public CommunityBoardTab {
 public:
  const char* Identifier() const override { return EventPopupTabs::GlobalCommunityBoard; }

 protected:
  void RequestBoard() override;
  void OnLeaderBoardUpdate() override;

  BOOST_DESCRIBE_CLASS(EventPopupCommunitiesTabBehaviour, (CommunityBoardTab), (), (), ())
};

/// The rounds of a contest and its winners. It opens on the running round and follows it.
class EventCommunityRoundsTabBehaviour : public CommunityBoardTab {
 public:
  engine::Ref<engine::SceneObject> RoundsHeader;
  engine::Ref<engine::RectTransform> RoundsParent;
  engine::Ref<CommunityRoundButtonBehaviour> RoundPrefab;
  engine::Ref<engine::SceneObject> WinnersHeader;
  engine::Ref<CommunityWinnerButtonBehaviour> WinnerPanel;

  const char* Identifier() const override { return EventPopupTabs::GlobalCommunityRounds; }
  void Update() override;
  void ShowLeaderboard(std::int32_t round);
  void OnWinnerClicked() { ShowLeaderboard(CommunityBoardButtonBase::WinnersRound); }
  std::int32_t SelectedRound() const { return _selectedRound; }

 protected:
  void RequestBoard() override;
  void OnLeaderBoardUpdate() override;

 private:
  TeamLeaderBoardHandler& SelectedBoard() const;
  void InitWinnerPanel();
  void InitRounds();
  void CallOnActiveRoundChanged() const;

  std::vector<engine::Ref<CommunityRoundButtonBehaviour>> _roundButtonInstances;
  std::int32_t _selectedRound = CommunityBoardButtonBase::WinnersRound;
  DateTime _nextRoundSwitch = DateTime::MaxValue();

  BOOST_DESCRIBE_CLASS(EventCommunityRoundsTabBehaviour, (CommunityBoardTab),
                       (RoundsHeader, RoundsParent, RoundPrefab, WinnersHeader, WinnerPanel), (), ())
};
