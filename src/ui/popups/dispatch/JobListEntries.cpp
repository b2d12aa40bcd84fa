/*
 * Orders the job list and fills its two kinds of entry, headings and job cards. The comparer ranks
 * both by one priority scale, so headings fall between the jobs they divide. A card passes its job
 * to its panels and, while enabled, follows events to animate or redraw itself.
 */
#include "ui/popups/dispatch/JobListEntries.h"

#include "app/managers/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/JobListDividerDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "ui/hud/jobs/JobPanelBase.h"
#include "utils/scene/GameObjectUtils.h"

std::int32_t JobListEntryData::GetPriority(DateTime time) const {
  // A collectable job of priority 20 counts as 1,000,020. An entry with neither job nor heading
  // counts as 0.
  if (Job) return Job->JobType->PriorityInJobList + (Job->IsCollectable(time) ? CompletedJobPriorityIncrement : 0);
  return Divider ? Divider->PriorityThreshold : 0;
}

int JobListComparer::Compare(const JobListEntryData& first, const JobListEntryData& second) const {
  // A heading stands above the jobs whose priority is lower than its own.
  const auto rank = [this](const JobListEntryData& item) {
    // Tuples compare field by field, smaller first, hence the negated priority; 64 bits keep the
    // negation from overflowing. False sorts before true, so at equal priority a job precedes a
    // heading: under a heading of 100 stand jobs of 99, while those of 100 stay above it.
    return std::tuple(-std::int64_t{item.GetPriority(Time)}, !item.Job,
                      item.Job && item.Job->Article->LevelRequirement > Level,
                      item.Job ? item.Job->TravelTime() : TimeSpan::Zero());
  };
  const auto order = rank(first) <=> rank(second);
  return order < 0 ? -1 : order > 0 ? 1 : 0;
}

void JobListDivider::Init(const JobListEntryData& data) {
  _titleText->Value = LocalizationProvider::Translate(data.Divider->NameLocaKey);
}

void JobListInstanceBehaviour::Init(Shared<JobData> job) {
  Job = std::move(job);
  for (const engine::Ref<JobPanelBase>& panel : _panels) panel->Init(Job);
  // The listener keeps a copy of the location, so the job must not be null here but is not needed
  // at the tap.
  GameObjectUtils::SetOnClickListener(_backgroundButton, [location = Job->LocationId()] {
    Context()->ScreenNavigatorManager->NavigateToLocation(location, true, false, true);
  });
}

void JobListInstanceBehaviour::OnEnable() {
  RegisterEvent<&JobListInstanceBehaviour::OnTrainDispatched>();
  RegisterEvent<&JobListInstanceBehaviour::OnJobUpdated>();
}

void JobListInstanceBehaviour::OnDisable() {
  UnregisterEvent<&JobListInstanceBehaviour::OnTrainDispatched>();
  UnregisterEvent<&JobListInstanceBehaviour::OnJobUpdated>();
}

void JobListInstanceBehaviour::OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent&) {
  if (Job) MainAnimator->Play(Job->IsFinished() ? AnimJobFinished : AnimTrainSent);
}

void JobListInstanceBehaviour::OnJobUpdated(const JobModel::OnJobUpdated& event) {
  // Compares the pointers, so only the card holding this very object is filled again.
  if (event.Job == Job) Init(Job);
}
