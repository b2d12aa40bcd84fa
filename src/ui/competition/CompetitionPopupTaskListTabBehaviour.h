/*
 * Declares the task page of a competition popup and leads two kinds of events into one refresh.
 * Changed tasks and an updated leaderboard both pass an id to RefreshIfOwn, which compares it with
 * the task list held here. Awake has to run before Show, which uses the rows without a check.
 */
#pragma once
#include <memory>

#include "model/competitions/CompetitionModel.h"
#include "ui/competition/CompetitionTaskListElementBehaviour.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/framework/texts/ImageTextPair.h"

class ScheduledActivityPanelBehaviour;

/// The tasks that pay the competition's article, and how much of it the player has.
class CompetitionPopupTaskListTabBehaviour : public PopupTab {
 public:
  engine::Ref<ScheduledActivityPanelBehaviour> RemainingTimePanel;
  ImageTextPair YouOwnText;
  engine::Ref<engine::Sprite> DefaultSprite;
  engine::Ref<engine::RectTransform> TaskListElementParent;
  engine::Ref<CompetitionTaskListElementBehaviour> TaskListElementPrefab;

  using PopupTab::Init;
  void Init(const Shared<CompetitionData>& competition);
  void Awake() override;
  void Show() override;
  void Hide() override;
  void Close() override;
  bool HasContent() const override;

 private:
  void Refresh();
  void RefreshIfOwn(const std::string& taskListId);
  void OnTaskChange(const TaskListEvents::ITaskListChangeEvent& event) { RefreshIfOwn(event.TaskListId); }
  // A competition id can be compared with a task list id because Init finds the list by the
  // competition's id.
  void OnLeaderBoardUpdated(const CompetitionEvents::OnLeaderBoardUpdatedEvent& event) {
    RefreshIfOwn(event.CompetitionId);
  }

  std::unique_ptr<TaskRows> _layoutAnimator;
  // Null when the competition had already ended at Init, so it is tested before use.
  Shared<TaskListData> _initialTaskListData;
  Shared<CompetitionData> _competitionData;

  BOOST_DESCRIBE_CLASS(CompetitionPopupTaskListTabBehaviour, (PopupTab),
                       (RemainingTimePanel, YouOwnText, DefaultSprite, TaskListElementParent, TaskListElementPrefab),
                       (), ())
};
