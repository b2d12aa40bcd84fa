/*
 * Runs the contest tab: buttons for the rounds and the winners above the standings of the selected
 * one. `RequestBoard` rebuilds the buttons and asks for a board, and its answer redraws rows,
 * winner panel and highlights. `Update` repeats the whole request when a round ends, and only
 * redraws when the number of final boards has changed.
 */
#include "ui/popups/events/community/EventCommunityRoundsTabBehaviour.h"

#include <algorithm>

#include "model/communities/CommunityModel.h"
#include "utils/scene/ObjectPool.h"
#include "utils/time/UpdateState.h"

void EventCommunityRoundsTabBehaviour::RequestBoard() {
  // Has to precede `InitRounds`, whose closing notification reaches the panel and needs its
  // community.
  InitWinnerPanel();
  InitRounds();
  // After the last round: the button that leads to the winners shows only once their board is known.
  if (_nextRoundSwitch == DateTime::MaxValue())
    _community->TeamContestWinnerLeaderBoard->RequestLeaderBoardUpdate(Answer());
  ShowLeaderboard(_selectedRound);
}

void EventCommunityRoundsTabBehaviour::Update() {
  if (!_community || !UpdateState::LowPriorityPrimeUpdate()) return;
  // Else the standings of the last round would stay under the new one's button.
  if (Context()->ServerTime() >= _nextRoundSwitch) return RequestBoard();
  if (_finalBoards != CountFinalBoards()) OnLeaderBoardUpdate();  // the badges have asked for it
}

// Counts the rounds with a final board and adds one if the winners' board is final. Two final
// rounds out of three give 2; when the winners' board follows, the 3 makes `Update` redraw.
std::ptrdiff_t EventCommunityRoundsTabBehaviour::CountFinalBoards() const {
  const std::int32_t id = _community->CommunityId();
  return std::ranges::count_if(
             _community->CommunityContestRoundDefinitions,
             [&](const auto& round) {
               return _community->GetTeamContestLeaderBoardHandler(round->Round)->IsFinal(id, round->EndsAt);
             }) +
         _community->TeamContestWinnerLeaderBoard->IsFinal(id, _eventData->Availability().EndsAt);
}

void EventCommunityRoundsTabBehaviour::InitWinnerPanel() {
  WinnerPanel->Init(_community->CommunityId(), engine::Bind<&EventCommunityRoundsTabBehaviour::OnWinnerClicked>(this));
}

void EventCommunityRoundsTabBehaviour::InitRounds() {
  // The member is emptied before the buttons go back, so it never lists a button that is already
  // in the pool.
  ObjectPool::ReturnInstancesToPool(std::exchange(_roundButtonInstances, {}), RoundPrefab);
  std::vector<Row<CommunityContestRoundDefinition>> rounds = _community->CommunityContestRoundDefinitions;
  std::ranges::sort(rounds, [](const auto& left, const auto& right) { return *left < *right; });

  _nextRoundSwitch = DateTime::MaxValue();
  for (const Row<CommunityContestRoundDefinition>& round : rounds) {
    // Picks the running round by its end, which overrides the player's choice whenever the tab is
    // requested anew. With none left, the choice stays and `_nextRoundSwitch` remains `MaxValue`,
    // which `RequestBoard` takes as the end of the contest.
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
  _selectedRound = round;
  RoundsHeader->SetActive(round != CommunityBoardButtonBase::WinnersRound);
  WinnersHeader->SetActive(round == CommunityBoardButtonBase::WinnersRound);
  // The answer may arrive within this call, so the selection and the headers are already in place.
  SelectedBoard().RequestLeaderBoardUpdate(Answer());
  CallOnActiveRoundChanged();
}

TeamLeaderBoardHandler& EventCommunityRoundsTabBehaviour::SelectedBoard() const {
  if (_selectedRound == CommunityBoardButtonBase::WinnersRound) return *_community->TeamContestWinnerLeaderBoard;
  return *_community->GetTeamContestLeaderBoardHandler(_selectedRound);
}

void EventCommunityRoundsTabBehaviour::OnLeaderBoardUpdate() {
  // Stored first, so that `Update` redraws once per change and still notices a board that becomes
  // final during this redraw.
  _finalBoards = CountFinalBoards();
  Refresh(SelectedBoard().GetActualPlayerProgressListUnsorted());
  // Asking for rewards is what makes the model note the winners of the ended rounds.
  Context()->GetModel<ICommunityModel>()->IsCommunityRewardClaimable(_community->CommunityId());
  // Follows the reward query because the panel is hidden as long as the model knows no winner.
  InitWinnerPanel();
  CallOnActiveRoundChanged();
}

void EventCommunityRoundsTabBehaviour::CallOnActiveRoundChanged() const {
  for (const auto& button : _roundButtonInstances)
    button->OnActiveRoundChanged(_community->CommunityId(), _selectedRound);
  WinnerPanel->OnActiveRoundChanged(_community->CommunityId(), _selectedRound);
}
