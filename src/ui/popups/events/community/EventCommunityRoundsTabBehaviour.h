/*
 * Declares an event tab that shows one leaderboard at a time, chosen by a single round number. The
 * winners' board has a reserved number of its own and goes through the same ShowLeaderboard call,
 * so one field tells which board is selected. Asking for a board and drawing it are split over
 * RequestBoard and OnLeaderBoardUpdate, which the tab overrides from its base.
 */
#pragma once
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/community/CommunityBoardButtonBase.h"
#include "ui/popups/events/community/CommunityBoardTab.h"
#include "ui/popups/events/community/CommunityRoundButtonBehaviour.h"
#include "ui/popups/events/community/CommunityWinnerButtonBehaviour.h"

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
  /// They may come at any time, and bring a winner or a reward with them.
  std::ptrdiff_t CountFinalBoards() const;
  void InitWinnerPanel();
  void InitRounds();
  void CallOnActiveRoundChanged() const;

  std::vector<engine::Ref<CommunityRoundButtonBehaviour>> _roundButtonInstances;
  // Starts on the reserved winners' number, so there is a defined selection before a round has
  // been picked.
  std::int32_t _selectedRound = CommunityBoardButtonBase::WinnersRound;
  // MaxValue lies after every real time, so no clock can reach it until an actual switch time is
  // stored.
  DateTime _nextRoundSwitch = DateTime::MaxValue();
  std::ptrdiff_t _finalBoards = 0;

  BOOST_DESCRIBE_CLASS(EventCommunityRoundsTabBehaviour, (CommunityBoardTab),
                       (RoundsHeader, RoundsParent, RoundPrefab, WinnersHeader, WinnerPanel), (), ())
};
