/*
 * Sets up the button that opens the winners' board and highlights it while that board is selected.
 */
#include "ui/popups/events/community/CommunityWinnerButtonBehaviour.h"

#include "model/communities/CommunityModel.h"
#include "ui/framework/states/StateMachineComponent.h"

void CommunityWinnerButtonBehaviour::Init(std::int32_t communityId, engine::Delegate<> onClicked) {
  const ICommunityModel& communities = *Context()->GetModel<ICommunityModel>();
  // The id must belong to a known community, as the result is dereferenced just below.
  _community = communities.FindCommunity(communityId);
  MainButton->OnClick.Set(std::move(onClicked));
  const std::int32_t winner = communities.GetOverallWinner(_community->TeamContestWinnerLeaderBoard);
  ShowWinner(winner);
  UpdateBadge();
  // A winner of 0 means that there is none yet.
  Object().SetActive(winner != 0);
}

void CommunityWinnerButtonBehaviour::OnActiveRoundChanged(std::int32_t communityId, std::int32_t selectedRound) const {
  // News about another community leaves the highlight alone.
  if (communityId == _community->CommunityId())
    ButtonState->SetState(selectedRound == WinnersRound ? StateSelected : StateDefault);
}
