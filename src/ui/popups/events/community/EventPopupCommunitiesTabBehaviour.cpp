/*
 * Requests the team leaderboard of the tab's community and refreshes the rows from its unsorted
 * progress list.
 */
#include "ui/popups/events/community/EventPopupCommunitiesTabBehaviour.h"

void EventPopupCommunitiesTabBehaviour::RequestBoard() {
  Communities().TeamLeaderBoard()->RequestLeaderBoardUpdate(_community->CommunityId(), Answer());
}

void EventPopupCommunitiesTabBehaviour::OnLeaderBoardUpdate() {
  Refresh(Communities().TeamLeaderBoard()->GetActualPlayerProgressListUnsorted(_community->CommunityId()));
}
