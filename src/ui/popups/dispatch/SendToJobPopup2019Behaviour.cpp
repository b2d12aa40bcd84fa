/*
 * Runs the popup of a job that may have a story. InitContractor picks the layout and the figure,
 * and Refresh fills the card, the story button and the conversion, then starts the highlight of
 * the job's place on the map. OpenStory hides the button and hands the texts to a story popup,
 * whose closing brings the button and the highlight back.
 */
#include "ui/popups/dispatch/SendToJobPopup2019Behaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobLineDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "ui/framework/game/story/StoryPopupBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/dispatch/JobArticleConversionBehaviour.h"
#include "ui/popups/dispatch/joblist/JobListInstanceBehaviour.h"

void SendToJobPopup2019Behaviour::InitContractor() {
  const Row<ContractorDefinition> contractor = Contractor();
  // A contractor without a skeleton gets the state for generated jobs, any other the state for
  // story jobs.
  MainStateMachine->SetState(contractor->Skeleton.empty() ? StateGeneratedJob : StateStoryJob);
  ContractorSkeletonElement->Init(*contractor);
}

void SendToJobPopup2019Behaviour::Refresh() {
  SendToJobPopupBase::Refresh();
  JobInstancePanel->Init(_initialJobData);  // adds the train that is wanted to the other demands
  JobInstancePanel->SetInteractable(false);
  InitStoryBubble();
  ArticleConversionItem->Init(*_initialJobData);
  Context()->PlayerPrefsManager->SetJobOpened(*_initialJobData);
  StartRoutine(Highlighter());
}

void SendToJobPopup2019Behaviour::InitStoryBubble() {
  // The button shows only if there is something to tell, so OpenStory is not offered with an empty
  // list.
  StoryButton->Object().SetActive(!GetStoryKeys().empty());
  StoryButton->OnClick.Set(engine::Bind<&SendToJobPopup2019Behaviour::OpenStory>(this));
}

// Builds the list anew on each call, the welcome first and the level's text second. At level 1
// with Sequence 2 and a reward collected 10 days ago both are added; after exactly 30 days only
// the level's text is.
std::vector<std::string> SendToJobPopup2019Behaviour::GetStoryKeys() const {
  const JobData& job = *_initialJobData;
  std::vector<std::string> keys;
  if (!job.JobType->HasLine) return keys;
  // Who starts the line over is welcomed back, unless the last visit is long ago.
  if (job.Session()->JobLevel == 1 && job.Session()->Sequence > 0) {
    const DateTime lastReward = Context()->PlayerPrefsManager->GetJobRewardCollectedTimeOnLocation(job.JobLocationId());
    if (Context()->ServerTime() - lastReward < TimeSpan::FromDays(30)) keys.push_back(job.JobLocation->SequenceLocaKey);
  }
  // A level without a line adds nothing.
  if (const auto line = Context()->Definitions().GetJobLineDefinition(job.JobLocationId(), job.Session()->JobLevel)) {
    keys.push_back(line->DescriptionLocaKey);
  }
  std::erase(keys, "");
  return keys;
}

void SendToJobPopup2019Behaviour::OpenStory() {
  StoryButton->Object().SetActive(false);
  Context()->PopupManager->Open<StoryPopupBehaviour>()->Init(
      {.LocaKeys = GetStoryKeys(),
       .ContractorId = _initialJobData->JobLocation->ContractorId,
       .HeaderColor = _initialJobData->JobType->BackgroundColor(),
       .Position = StoryPositionTypeEnum::MIDDLE_RIGHT,
       .OnClose = engine::Bind<&SendToJobPopup2019Behaviour::OnStoryClosed>(this),
       .DesaturateBackground = true,
       .DisplayContractor = false});
}

void SendToJobPopup2019Behaviour::OnStoryClosed() {
  // The story can outlast this popup, and then nothing may be switched on again.
  if (!IsActiveAndEnabled() || IsClosing()) return;
  StoryButton->Object().SetActive(true);
  StartRoutine(Highlighter());
}

// Reads the job after the wait, so it highlights the place of the job that the popup holds by
// then.
engine::Routine SendToJobPopup2019Behaviour::Highlighter() {
  // A dialog that closes in this frame still gives the world its colours back.
  co_await engine::NextFrame();
  Context()->SharedMaterialManager->HighlightLocation(_initialJobData->LocationId(), true);
}
