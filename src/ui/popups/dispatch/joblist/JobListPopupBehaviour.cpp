/*
 * Keeps the open job list in order while jobs come, change and go. Init fills the layout and
 * subscribes to events that lead to AddJob, RemoveJob or Sort; these renew the comparer, change
 * the layout and then put the headings right. Headings without jobs wait in _unusedDividers. Sort
 * schedules its own next run, and OnClose ends subscriptions and schedule.
 */
#include "ui/popups/dispatch/joblist/JobListPopupBehaviour.h"

#include "app/presentation/ActiveJobManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobListDividerDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ContainerModel.h"

template <class E>
void JobListPopupBehaviour::RemoveJob(const E& event) {
  ArmComparer();
  // Entries are equal when both members are, so one with this job and no divider finds the listed
  // one.
  _layoutAnimator.Remove({.Job = event.Job});
  // Losing a job can empty a heading but not fill a waiting one, so none is brought back.
  UpdateDividers(false);
}

void JobListPopupBehaviour::OnJobRemoved(const JobModel::OnJobRemovedEvent& event) {
  // Only a job that goes unfinished sets the flag with which AddJob scrolls to the newcomer.
  _awaitsReplacement = !event.Job->IsFinished();
  RemoveJob(event);
}

void JobListPopupBehaviour::Init() {
  _awaitsReplacement = false;
  // All headings start out as unused, and clearing first keeps a repeated Init from doubling them.
  _unusedDividers.clear();
  for (const auto& divider : Context()->Definitions().Get<JobListDividerDefinition>())
    _unusedDividers.push_back({.Divider = divider});
  // The lambda reads the member comparer at each call, so ArmComparer takes effect without setting
  // up the layout again.
  _layoutAnimator.Init(
      Object(), [this](const auto& first, const auto& second) { return _jobListComparer.Compare(first, second); });
  FillList();

  RegisterEvent<&JobListPopupBehaviour::AddJob>();
  RegisterEvent<&JobListPopupBehaviour::OnJobUpdated>();
  RegisterEvent<&JobListPopupBehaviour::OnJobRemoved>();
  RegisterEvent<&JobListPopupBehaviour::RemoveJob<ActiveJobManager::OnJobExpiredEvent>>();
  RegisterEvent<&JobListPopupBehaviour::OnContainerReceived<ContainerModel::OnContainerReceived>>();
}

void JobListPopupBehaviour::FillList() {
  std::vector<JobListEntryData> jobs;
  for (const Shared<JobData>& job : Context()->GetModel<IJobModel>()->GetActiveJobs()) {
    if (IsListed(*job)) jobs.push_back({.Job = job});
  }
  ArmComparer();
  _layoutAnimator.Set(std::move(jobs));
  UpdateDividers(true);
  ScheduleSort();
}

void JobListPopupBehaviour::OnClose() {
  // Listed jobs count as opened even if never scrolled into view. The entries are still here
  // because clearing is left to OnDisable.
  for (const JobListEntryData& item : _layoutAnimator) {
    if (item.Job) Context()->PlayerPrefsManager->SetJobOpened(*item.Job);
  }
  UnregisterEvent<&JobListPopupBehaviour::AddJob>();
  UnregisterEvent<&JobListPopupBehaviour::OnJobUpdated>();
  UnregisterEvent<&JobListPopupBehaviour::OnJobRemoved>();
  UnregisterEvent<&JobListPopupBehaviour::RemoveJob<ActiveJobManager::OnJobExpiredEvent>>();
  UnregisterEvent<&JobListPopupBehaviour::OnContainerReceived<ContainerModel::OnContainerReceived>>();
  Unschedule<&JobListPopupBehaviour::Sort>();
}

bool JobListPopupBehaviour::IsListed(const JobData& job) {
  if (!job.JobType->IsVisibleInJobList || job.IsLocked(Context()->ServerTime())) return false;
  const Row<RegionDefinition> region = Context()->Definitions().Find<RegionDefinition>(job.JobLocation->RegionId);
  // A job whose region has no definition is left out.
  if (!region) return false;
  if (region->RegionType == RegionType::Journey && !Context()->GetModel<ICityLoopModel>()->IsActive()) return false;
  return Context()->GetModel<IUnlockedContentModel>()->AreUnlocked(job.JobLocation->UnlockedBy());
}

void JobListPopupBehaviour::AddJob(const JobModel::OnJobAddedEvent& event) {
  const auto region = Context()->Definitions().Get<RegionDefinition>(event.Job->RegionId());
  // This return leaves _awaitsReplacement set, so a later job can still use it.
  if (Context()->GetModel<IPlayerModel>()->Level() < region->LevelRequirement) return;
  ArmComparer();
  const JobListEntryData added{.Job = event.Job};
  _layoutAnimator.Add(added);
  UpdateDividers(true);
  ScheduleSort();
  // The exchange comes first and uses up the flag even when the new job is already in view.
  if (std::exchange(_awaitsReplacement, false) && !IsInView(added)) _layoutAnimator.ScrollTo(added);
}

bool JobListPopupBehaviour::IsInView(const JobListEntryData& entry) {
  const std::optional<engine::Rect> place = _layoutAnimator.TryGetElementRect(entry, false);
  // At X 900 and scroll position -600 a card starts at 300; if 200 wide it ends at 500 and fits a
  // viewport of 800. A card partly outside counts as out of view, one without a place as in view,
  // so it causes no scrolling.
  const float start = place ? place->X + _layoutAnimator.ScrollPosition().x : 0;
  return !place || (start >= 0 && start + place->Width <= _layoutAnimator.ViewportSize().x);
}

void JobListPopupBehaviour::ArmComparer() {
  _jobListComparer.Init(Context()->GetModel<IPlayerModel>()->Level(), Context()->ServerTime());
}

void JobListPopupBehaviour::UpdateDividers(bool addUnused) {
  // The exchange empties the store before the loop refills it, so no heading is kept twice.
  if (addUnused) _layoutAnimator.Add(std::exchange(_unusedDividers, {}));
  // Going backwards, a removal does not shift the entries still to be visited, and a heading is
  // judged after those below it. For headings A and B followed by a job, B stays and A goes.
  for (std::size_t index = _layoutAnimator.Count(); index-- > 0;) {
    const JobListEntryData item = _layoutAnimator[index];
    if (item.Job || (index + 1 < _layoutAnimator.Count() && _layoutAnimator[index + 1].Job)) continue;
    _layoutAnimator.Remove(item);
    _unusedDividers.push_back(item);
  }
}

void JobListPopupBehaviour::Sort() {
  ArmComparer();
  _layoutAnimator.Sort();
  UpdateDividers(true);
  ScheduleSort();
}

void JobListPopupBehaviour::ScheduleSort() {
  DateTime next = DateTime::MaxValue();
  for (const JobListEntryData& item : _layoutAnimator) {
    if (!item.Job) continue;
    for (const DateTime time : {item.Job->CompleteTime(), item.Job->ExpirationTime()}) {
      // Moments already past are skipped, or the next run would be due at once.
      if (time > Context()->ServerTime()) next = std::min(next, time);
    }
  }
  // The extra second puts the run past the moment itself: a job done at 12:00:05 is sorted at
  // 12:00:06.
  ScheduleOnce<&JobListPopupBehaviour::Sort>(next.AddSeconds(1));
}
