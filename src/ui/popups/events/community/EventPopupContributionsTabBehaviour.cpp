/*
 * Requests the contribution board, works out the player's rank on it and refreshes the rows. After
 * a request, Update keeps checking at low priority until the board is final and then draws it once
 * more. Positions are corrected in the shared entries themselves, so this has to happen before the
 * rows are drawn.
 */
#include "ui/popups/events/community/EventPopupContributionsTabBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "ui/popups/events/community/EventPopupCommunityContributionElementBehaviour.h"
#include "utils/time/UpdateState.h"

void EventPopupContributionsTabBehaviour::Update() {
  // The badges have asked for it.
  if (_awaitsFinalBoard && UpdateState::LowPriorityPrimeUpdate() && IsFinal()) OnLeaderBoardUpdate();
}

bool EventPopupContributionsTabBehaviour::IsFinal() const {
  return _community &&
         Communities().ContributionLeaderBoard()->IsFinal(_community->CommunityId(), _eventData->Availability().EndsAt);
}

void EventPopupContributionsTabBehaviour::RequestBoard() {
  _awaitsFinalBoard = true;
  Communities().ContributionLeaderBoard()->RequestLeaderBoardUpdate(_community->CommunityId(), Answer());
}

void EventPopupContributionsTabBehaviour::OnLeaderBoardUpdate() {
  // A board that is not final yet keeps the check in Update going; a final one ends it.
  _awaitsFinalBoard = !IsFinal();
  const ProgressList board =
      Communities().ContributionLeaderBoard()->GetActualPlayerProgressList(_community->CommunityId());
  RankText->Value = GetPlayerRankText(AdjustPositions(board));
  Refresh(board);
}

Shared<ProgressData> EventPopupContributionsTabBehaviour::AdjustPositions(const ProgressList& board) {
  Shared<ProgressData> player;
  for (const Shared<ProgressData>& entry : board) {
    if (player) {
      // Positions 1, 2 (the player), 3, 4 become 1, 2, 2, 3. Entries before the player stay as
      // they are, so the board has to arrive in rank order.
      --entry->Position;
    } else if (entry->LeaderboardGroupId.find("you") != std::string::npos) {
      player = entry;
    }
  }
  return player;
}

std::string EventPopupContributionsTabBehaviour::GetPlayerRankText(const Shared<ProgressData>& player) const {
  // A missing entry and one without progress get the same text, and no bracket is looked up for
  // them.
  if (!player || player->Progress <= 0) return LocalizationProvider::Translate(ZeroProgressKey);
  const auto bracket =
      EventPopupCommunityContributionElementBehaviour::BracketName(_community->CommunityId(), player->Position);
  return bracket ? LocalizationProvider::Translate("GUI607", *bracket) : LocalizationProvider::Translate("DYN014");
}
