/*
 * Runs the popup of one expedition job: Refresh fills in the texts, the conversion item and the
 * button, while Update follows the server clock to show or hide what can be collected. Both work
 * on `_initialJobData` and share `_isLocked`, through which Update notices the moment a lock runs
 * out.
 */
#include "ui/popups/dispatch/SendToJourneyPopupBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/settings/PlayerPrefsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/hud/jobs/JobRewards.h"
#include "ui/hud/trips/AvailableTrainsPanelBehaviour.h"
#include "ui/popups/dispatch/JobArticleConversionBehaviour.h"

void SendToJourneyPopupBehaviour::Refresh() {
  _isLocked = _initialJobData->IsLocked(Context()->ServerTime());
  LocationTitleText->Value = LocalizationProvider::Translate(_initialJobData->LocaKey());
  SendToJobPopupBase::Refresh();
  CollectButton->OnClick.Set(engine::Bind<&SendToJourneyPopupBehaviour::OnCollectFinishedJob>(this));
  ArticleConversionItem->Init(*_initialJobData);
  Context()->PlayerPrefsManager->SetJobOpened(*_initialJobData);
}

void SendToJourneyPopupBehaviour::Update() {
  if (!_initialJobData) return;
  const DateTime now = Context()->ServerTime();
  const RewardVO& reward = _initialJobData->Reward();
  const bool isCollectable = _initialJobData->IsCollectable(now);
  CollectButton->Object().SetActive(isCollectable);
  CollectableItem->Object().SetActive(isCollectable && !reward.IsEmpty());
  // Checking the active state first keeps `reward[0]` from being read on an empty reward.
  if (CollectableItem->Object().IsActiveSelf()) CollectableItem->Init(reward[0]);

  const bool wasLocked = std::exchange(_isLocked, _initialJobData->IsLocked(now));
  // True just in the update where the lock ends, so the panel is set up again once and not per
  // frame.
  if (wasLocked && !_isLocked) AvailableTrainsPanel->Init(_initialJobData);
}

bool SendToJourneyPopupBehaviour::IsStripFull() const {
  return CollectButton->Object().IsActiveSelf() || SendToJobPopupBase::IsStripFull();
}

void SendToJourneyPopupBehaviour::OnCollectFinishedJob() {
  // This reference keeps the job alive for ShowReceived, whatever collecting does to the popup and
  // its member.
  const Shared<JobData> job = _initialJobData;
  if (Collect(*job)) JobRewards::ShowReceived(*job);
}
