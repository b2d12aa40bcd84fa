/*
 * Fills the tabs that show the boards of an event's community. `Show` prepares the time panel and
 * the row layout, then `RequestBoard` asks a handler for new data with `Answer` as the callback,
 * and `OnLeaderBoardUpdate` reads the rows from the handler and passes them to `Refresh`. In the
 * rounds tab `_selectedRound` decides which board is requested, drawn and highlighted.
 */
#include "ui/popups/events/community/CommunityTabs.h"

#include <algorithm>

#include "backend/localization/LocalizationProvider.h"
#include "ui/framework/widgets/ScheduledActivity.h"
#include "utils/scene/ObjectPool.h"
#include "utils/time/UpdateState.h"

// Stays null when the model finds no community; `HasContent` is then false and `Show` does
// nothing.
void CommunityBoardTab::PostInit() { _community = Communities().FindCommunity(_eventData->Definition->CommunityId); }

void CommunityBoardTab::Show() {
  if (!_community) return;
  RemainingTimePanel->Init(*_eventData);
  // Built on the first show and kept. It has to exist before `RequestBoard`, because an immediate
  // answer reaches `Refresh`, which dereferences it.
  if (!_layoutAnimator)
    _layoutAnimator = std::make_unique<decltype(_layoutAnimator)::element_type>(*Parent, RankElementPrefab, true, 1);
  RequestBoard();
}

// The callback keeps the community it was asked for and compares pointers on arrival, so a late
// answer can't draw over another community's board.
LeaderBoardHandler::Callback CommunityBoardTab::Answer() {
  return engine::Delegate<>([this, asked = _community] {
           if (_community == asked) OnLeaderBoardUpdate();
         })
      .OwnedBy(this);
}

void EventPopupContributionsTabBehaviour::RequestBoard() {
  Communities().ContributionLeaderBoard()->RequestLeaderBoardUpdate(_community->CommunityId(), Answer());
}

void EventPopupContributionsTabBehaviour::OnLeaderBoardUpdate() {
  const ProgressList board =
      Communities().ContributionLeaderBoard()->GetActualPlayerProgressList(_community->CommunityId());
  // Must come before `Refresh`: the positions are changed in the shared entries that the rows are
  // about to show.
  RankText->Value = GetPlayerRankText(AdjustPositions(board));
  Refresh(board);
}

// Relies on the board being in rank order. With a bracket at 1, the player at 2 and brackets at 3
// and 4, the last two become 2 and 3, while the player keeps 2. Without a player nothing changes.
Shared<ProgressData> EventPopupContributionsTabBehaviour::AdjustPositions(const ProgressList& board) {
  Shared<ProgressData> player;
  for (const Shared<ProgressData>& entry : board) {
    if (player) {
      --entry->Position;
    } else if (entry->LeaderboardGroupId.find("you") != std::string::npos) {
      player = entry;
    }
  }
  return player;
}

std::string EventPopupContributionsTabBehaviour::GetPlayerRankText(const Shared<ProgressData>& player) const {
  // Having no entry and having brought in nothing read the same.
  if (!player || player->Progress <= 0) return LocalizationProvider::Translate(ZeroProgressKey);
  const auto bracket =
      EventPopupCommunityContributionElementBehaviour::BracketName(_community->CommunityId(), player->Position);
  return bracket ? LocalizationProvider::Translate("GUI607", *bracket) : LocalizationProvider::Translate("DYN014");
}

void EventPopupCommunitiesTabBehaviour::RequestBoard() {
  Communities().TeamLeaderBoard()->RequestLeaderBoardUpdate(_community->CommunityId(), Answer());
}

void EventPopupCommunitiesTabBehaviour::OnLeaderBoardUpdate() {
  Refresh(Communities().TeamLeaderBoard()->GetActualPlayerProgressListUnsorted(_community->CommunityId()));
}

void EventCommunityRoundsTabBehaviour::RequestBoard() {
  // The winner panel goes first because `InitRounds` ends by notifying it, and it needs the
  // community that its `Init` stores.
  InitWinnerPanel();
  InitRounds();
  ShowLeaderboard(_selectedRound);
}

void EventCommunityRoundsTabBehaviour::Update() {
  // Once no round is left the switch time is `MaxValue`, so the clock check keeps ending the
  // update here.
  if (!_community || !UpdateState::LowPriorityPrimeUpdate() || Context()->ServerTime() < _nextRoundSwitch) return;
  InitRounds();
}

void EventCommunityRoundsTabBehaviour::InitWinnerPanel() {
  WinnerPanel->Init(_community->CommunityId(), engine::Bind<&EventCommunityRoundsTabBehaviour::OnWinnerClicked>(this));
}

void EventCommunityRoundsTabBehaviour::InitRounds() {
  ObjectPool::ReturnInstancesToPool(std::exchange(_roundButtonInstances, {}), RoundPrefab);
  // Sorted as a copy, which leaves the community's own list in its order.
  std::vector<Row<CommunityContestRoundDefinition>> rounds = _community->CommunityContestRoundDefinitions;
  std::ranges::sort(rounds, [](const auto& left, const auto& right) { return *left < *right; });

  _nextRoundSwitch = DateTime::MaxValue();
  for (const Row<CommunityContestRoundDefinition>& round : rounds) {
    // Finds the unfinished round that ends first. With ends at 10, 12 and 14 o'clock and a time of
    // 11, the second is selected and 14 fails against 12. On equal ends the later one in sort
    // order wins; if all have ended, the selection stays as it was.
    if (!round->HasEnded(Context()->ServerTime()) && round->EndsAt <= _nextRoundSwitch) {
      _nextRoundSwitch = round->EndsAt;
      _selectedRound = round->Round;
    }
    auto& button = ObjectPool::RetrieveInstanceFromPool(*RoundsParent, RoundPrefab);
    button.Init(_community, round, engine::Bind<&EventCommunityRoundsTabBehaviour::ShowLeaderboard>(this));
    _roundButtonInstances.push_back(&button);
  }
  CallOnActiveRoundChanged();
}

void EventCommunityRoundsTabBehaviour::ShowLeaderboard(std::int32_t round) {
  // Set before the request, since `SelectedBoard` and an immediate answer both read it.
  _selectedRound = round;
  RoundsHeader->SetActive(round != CommunityBoardButtonBase::WinnersRound);
  WinnersHeader->SetActive(round == CommunityBoardButtonBase::WinnersRound);
  SelectedBoard().RequestLeaderBoardUpdate(Answer());
  CallOnActiveRoundChanged();
}

TeamLeaderBoardHandler& EventCommunityRoundsTabBehaviour::SelectedBoard() const {
  if (_selectedRound == CommunityBoardButtonBase::WinnersRound) return *_community->TeamContestWinnerLeaderBoard;
  return *_community->GetTeamContestLeaderBoardHandler(_selectedRound);
}

void EventCommunityRoundsTabBehaviour::OnLeaderBoardUpdate() {
  // Reads the board selected now, so a late answer for a round the player has left redraws the
  // current one.
  Refresh(SelectedBoard().GetActualPlayerProgressListUnsorted());
  InitWinnerPanel();
  CallOnActiveRoundChanged();
}

void EventCommunityRoundsTabBehaviour::CallOnActiveRoundChanged() const {
  for (const auto& button : _roundButtonInstances)
    button->OnActiveRoundChanged(_community->CommunityId(), _selectedRound);
  WinnerPanel->OnActiveRoundChanged(_community->CommunityId(), _selectedRound);
}
