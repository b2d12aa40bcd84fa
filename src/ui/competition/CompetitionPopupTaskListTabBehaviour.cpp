/*
 * Lists the tasks of a competition and shows how much of its article the player has. Init looks up
 * the task list, Awake creates the rows that Refresh fills, and Show refreshes the page. While the
 * tab is visible, a change to the tasks or the leaderboard refreshes it again if the ids match.
 */
#include "ui/competition/CompetitionPopupTaskListTabBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/framework/texts/Score.h"

void CompetitionPopupTaskListTabBehaviour::Init(const Shared<CompetitionData>& competition) {
  _competitionData = competition;
  // An ended competition gets no list, which also makes HasContent false.
  _initialTaskListData = competition->Availability.HasEnded(Context()->ServerTime())
                             ? nullptr
                             : Context()->GetModel<ITaskListModel>()->FindTaskList(competition->Id());
  // Registered until Close, not Hide, so this event also arrives while the tab is hidden.
  // RefreshIfOwn ignores it then, and the next Show refreshes anyway.
  RegisterEvent<&CompetitionPopupTaskListTabBehaviour::OnTaskChange>();
}

void CompetitionPopupTaskListTabBehaviour::Awake() {
  _layoutAnimator = std::make_unique<TaskRows>(*TaskListElementParent, TaskListElementPrefab);
}

void CompetitionPopupTaskListTabBehaviour::Show() {
  Refresh();
  RemainingTimePanel->Init(_competitionData);
  RegisterEvent<&CompetitionPopupTaskListTabBehaviour::OnLeaderBoardUpdated>();
}

void CompetitionPopupTaskListTabBehaviour::Hide() {
  UnregisterEvent<&CompetitionPopupTaskListTabBehaviour::OnLeaderBoardUpdated>();
}

void CompetitionPopupTaskListTabBehaviour::Close() {
  UnregisterEvent<&CompetitionPopupTaskListTabBehaviour::OnTaskChange>();
}

bool CompetitionPopupTaskListTabBehaviour::HasContent() const {
  return _initialTaskListData && !_competitionData->Availability.HasEnded(Context()->ServerTime());
}

void CompetitionPopupTaskListTabBehaviour::Refresh() {
  _layoutAnimator->Show(_initialTaskListData);
  // The first task stands for the whole list: if its reward has no items, no amount is shown.
  const bool pays = _initialTaskListData && !_initialTaskListData->SessionData->Tasks.empty() &&
                    _initialTaskListData->SessionData->Tasks.front()->Reward.Items;
  if (!pays) return YouOwnText.Set(DefaultSprite, "N/A");
  YouOwnText.Set(Context()->AssetManager->GetArticleSprite(_competitionData->ArticleIdToCollect()),
                 Score::Text(Context()->GetModel<ICompetitionModel>()->GetPlayerProgress(_competitionData->Id())));
}

void CompetitionPopupTaskListTabBehaviour::RefreshIfOwn(const std::string& taskListId) {
  if (IsVisible() && _initialTaskListData && _initialTaskListData->Id() == taskListId) Refresh();
}
