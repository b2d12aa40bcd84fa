/*
 * Drives the part of a job card that leads from suitable trains through the countdown to the
 * collect button. Init stores the job and fills the fixed texts; RefreshState then picks one of
 * four states and calls itself again every second until the job is collectable. A click either
 * moves the view to the job's location or collects the reward through a command.
 */
#include "ui/hud/jobs/JobRequirementsPanelBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GenericAudioClip.h"
#include "model/definitions/RegionQuestMilestoneDefinition.h"
#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/hud/jobs/JobRewards.h"
#include "ui/popups/dispatch/SendToJobPopup2019Behaviour.h"
#include "utils/text/FormatExtensions.h"

void JobRequirementsPanelBehaviour::Init(const Shared<JobData>& job) {
  // Stored first, since RefreshState, FillRequirements and the click handler all read the job from
  // here.
  _job = job;
  Object().SetActive(!IsProductLocked(*job));
  if (!Object().IsActiveSelf()) return;
  _remainingTimeCountdown->Init(job->CompleteTime(), "");
  _travelTimeText->Value = FormatExtensions::FormatTime(job->TravelTime());
  _collectButton->Init(engine::Bind<&JobRequirementsPanelBehaviour::OnCollectClicked>(this));
  // A pooled or reused card may still have its button enabled from the job before; only
  // EnableCollectButton turns it on again.
  _collectButton->SetEnabled(false);
  // Must come before the button's text is chosen, because LeadsToLocation reads this flag.
  _regionCollect = IsCollectedOnTheSpot(*job);
  _collectButton->SetContent(LocalizationProvider::Translate(LeadsToLocation() ? "GUI989" : "GUI004"));
  RefreshState();
  FillRequirements();
}

void JobRequirementsPanelBehaviour::OnEnable() {
  // Before the first Init there is no job, and RefreshState would dereference null.
  if (_job) ScheduleOnNextTick<&JobRequirementsPanelBehaviour::RefreshState>();
}

// Ends the refresh that repeats every second; OnEnable starts it again.
void JobRequirementsPanelBehaviour::OnDisable() { Unschedule<&JobRequirementsPanelBehaviour::RefreshState>(); }

void JobRequirementsPanelBehaviour::EnableCollectButton() { _collectButton->SetEnabled(true); }

void JobRequirementsPanelBehaviour::RefreshState() {
  const DateTime now = Context()->ServerTime();
  // This branch plans no further refresh, so the polling ends once the job can be collected.
  if (_job->IsCollectable(now)) {
    // Not at once: the tap that collected the card's last job must not take this one too.
    ScheduleOnNextTick<&JobRequirementsPanelBehaviour::EnableCollectButton>();
    return _mainStateMachine->SetState(_stateDisplayCollectButton);
  }
  // Trains come home, and the last one finishes the job.
  ScheduleOnce<&JobRequirementsPanelBehaviour::RefreshState>(1.0);
  // Finished but not yet collectable: there is nothing left to send, so trains are not counted.
  if (_job->IsFinished()) return _mainStateMachine->SetState(_stateDisplayCountDown);
  // Counts only those suitable trains that can leave now. With three suitable and one not
  // dispatchable the text ends in 2; with none left the panel changes to the state without trains.
  const auto suitable =
      std::ranges::count_if(Context()->GetModel<ITrainModel>()->GetSuitableTrainsForTripTarget(_job, {}),
                            [&](const Shared<TrainData>& train) { return train->IsDispatchable(now); });
  _trainsSuitableText->Value = fmt::format("{} {}", LocalizationProvider::Translate("GUI239"), suitable);
  _mainStateMachine->SetState(suitable == 0 ? _stateNoTrainsAvailable : _stateDisplayRequirements);
}

void JobRequirementsPanelBehaviour::FillRequirements() {
  _shownRequirements.ReturnAll();
  for (const JobRequirementData& requirement : _job->Requirements()) {
    const engine::Ref<JobRequirementBehaviour> prefab = _requirementsProvider.GetPrefab(requirement.Type);
    // A type without a template gets no widget and is passed over.
    if (prefab) _shownRequirements.Take(_requirementsItemParent, prefab).Init(requirement);
  }
}

bool JobRequirementsPanelBehaviour::IsCollectedOnTheSpot(const JobData& job) {
  const auto isItsStep = [&](const RegionQuestMilestoneDefinition& row) {
    // Level, region and location must all match, so the same location at another job level is not
    // this step.
    return row.Progress == job.Session()->JobLevel && row.RegionId == job.RegionId() &&
           row.JobLocationId == job.JobLocationId();
  };
  const auto milestone = Context()->Definitions().Find<RegionQuestMilestoneDefinition>(isItsStep);
  return milestone && milestone->ForceRegionCollect;
}

bool JobRequirementsPanelBehaviour::LeadsToLocation() const {
  // With the dispatch popup open the button collects directly, even for a region step.
  return _regionCollect && !Context()->PopupManager->IsVisible<SendToJobPopup2019Behaviour>();
}

void JobRequirementsPanelBehaviour::OnCollectClicked() {
  // A copy: the list gives this card to another job as soon as this one is gone.
  const Shared<JobData> job = _job;
  // Checked before anything else happens: a reward that does not fit leaves the job uncollected
  // and only shows the warning.
  if (!GameModelExtensions::CanAddReward(Context()->GameModel(), job->Reward())) {
    return Context()->ArticleAnimatorManager->ShowWarehouseFullWarning();
  }
  // This way out only navigates; no collect command is sent from here.
  if (LeadsToLocation())
    return Context()->ScreenNavigatorManager->NavigateToLocation(job->LocationId(),
                                                                 {.OpenLocation = true, .ZoomIn = true});
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::collect_clicked);
  // When the command fails, neither the collect time is stored nor the reward shown.
  if (!Context()->ProcessCommand(CollectJobRewardInput{.JobLocationId = job->JobLocationId()})) return;
  Context()->PlayerPrefsManager->SetJobRewardCollectedTimeOnLocation(job->JobLocationId(), Context()->ServerTime());
  JobRewards::ShowReceived(*job);
}
