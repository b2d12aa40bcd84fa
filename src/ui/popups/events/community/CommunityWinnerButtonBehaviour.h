/*
 * Declares the button for the winners' board, which the rounds tab initialises and then notifies
 * of each selection.
 */
#pragma once
#include "ui/popups/events/community/CommunityBoardButtonBase.h"

class StateMachineComponent;

/// Only shown once the contest has its winner.
class CommunityWinnerButtonBehaviour : public CommunityBoardButtonBase {
 public:
  engine::Ref<StateMachineComponent> ButtonState;
  std::string StateSelected = "Selected";
  std::string StateDefault = "Default";

  void Init(std::int32_t communityId, engine::Delegate<> onClicked);
  void OnActiveRoundChanged(std::int32_t communityId, std::int32_t selectedRound) const;

 protected:
  // Reads `_community`, which `Init` sets, so it must not be called earlier.
  const TeamLeaderBoardHandler& Board() const override { return *_community->TeamContestWinnerLeaderBoard; }

  BOOST_DESCRIBE_CLASS(CommunityWinnerButtonBehaviour, (CommunityBoardButtonBase),
                       (ButtonState, StateSelected, StateDefault), (), ())
};
