/*
 * Draws a destination with its article and name, and replaces the name with a countdown once the
 * train limit is reached. Init takes the data and draws everything; after that, trip events and
 * OnEnable call Refresh for the trip state, a language change calls UpdateName, and Update polls
 * the limit, since time passing raises no event. The name text is shared by UpdateName and the
 * countdown, and _isShownTrainLimitCountdown tells which of them wrote last.
 */
#include "ui/framework/game/markers/map/DestinationMarkerBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/destinations/DestinationData.h"
#include "model/jobs/JobData.h"
#include "model/trains/TrainModel.h"
#include "utils/text/DebugId.h"
#include "utils/time/UpdateState.h"

void DestinationMarkerBehaviour::Init(const MarkerArgs& args) {
  RequireArguments(args);
  _destinationData = ArgumentAt<Shared<DestinationData>>(args, 0);
  // Checked before any drawing, because UpdateArticleSprite dereferences the data without a test
  // of its own.
  if (!_destinationData) {
    throw std::invalid_argument("DestinationMarkerBehaviour was initialised without DestinationData argument");
  }
  _clickAction = ArgumentAt<engine::Delegate<>>(args, 1);
  Refresh();
  UpdateArticleSprite();
  UpdateName();
  FollowTrips();
}

// Replaces the base version, so it has to call Refresh itself. Both calls do nothing while there
// is no data, which lets the marker be enabled before Init.
void DestinationMarkerBehaviour::OnEnable() {
  LocalizationProvider::RegisterLanguageChangedEvent(engine::Bind<&DestinationMarkerBehaviour::UpdateName>(this));
  UpdateName();
  Refresh();
}

// A hidden marker doesn't follow language changes; OnEnable translates the name again instead.
void DestinationMarkerBehaviour::OnDisable() {
  LocalizationProvider::UnregisterLanguageChangedEvent(engine::Bind<&DestinationMarkerBehaviour::UpdateName>(this));
}

void DestinationMarkerBehaviour::Refresh() {
  if (_destinationData) SetOnTripState(_destinationData->LocationId());
}

void DestinationMarkerBehaviour::UpdateArticleSprite() {
  // At the limit, the article turns grey and a second image with the same sprite appears, whose
  // fill Update sets. Below the limit, the material is cleared and the second image hidden.
  const bool isUsedUp = _destinationData->IsTrainLimitReached(Context()->ServerTime());
  const engine::Ref<engine::Sprite> sprite = GetArticleSprite(_destinationData->ArticleId());
  DestinationArticle->Sprite = sprite;
  DestinationArticle->Material = isUsedUp ? Context()->SharedMaterialManager->GrayScaleUiMaterial() : nullptr;
  RadialArticle->Sprite = sprite;
  RadialArticle->Object().SetActive(isUsedUp);
}

void DestinationMarkerBehaviour::UpdateName() {
  if (!_destinationData) return;
  // Restores the upper case that the countdown switches off.
  DestinationName->UpperCase = true;
  DestinationName->Value = LocalizationProvider::Translate(_destinationData->LocaKey());
  if (Context()->IsDebug()) StringExtensions::AppendDebugId(*DestinationName, _destinationData->LocationId());
}

void DestinationMarkerBehaviour::Update() {
  // Destinations without a train limit have nothing that changes with time, so they stop here.
  if (!UpdateState::LowPriorityPrimeUpdate() || !_destinationData || !_destinationData->IsTrainLimitDestination())
    return;
  UpdateArticleSprite();
  const DateTime now = Context()->ServerTime();
  if (!_destinationData->IsTrainLimitReached(now)) {
    // Puts the name back once when the countdown ends; later ticks find the flag cleared and leave
    // the text alone.
    if (std::exchange(_isShownTrainLimitCountdown, false)) UpdateName();
    return;
  }
  const Shared<TrainData> train = Context()->GetModel<ITrainModel>()->GetOperatingTrainByTripTarget(_destinationData);
  RadialArticle->FillAmount = _destinationData->GetTrainLimitNormalizedProgress(now);
  DestinationName->UpperCase = false;
  // While a train is operating for this destination, the countdown runs to its arrival; otherwise
  // it runs to the moment the limit refreshes.
  DestinationName->Value = TimeUntil(train ? train->GetArrivalTime() : _destinationData->GetTrainLimitRefreshTime());
  _isShownTrainLimitCountdown = true;
}

void DestinationMarkerBehaviour::OnFloatingStateChanged(bool value) {
  // With the plate that it stands on.
  for (const engine::Ref<engine::Graphic>& part :
       DestinationName->Object().Parent()->GetComponentsInChildren<engine::Graphic>()) {
    // Fades out when floating begins and back in when it ends. Going through the parent reaches
    // the name's siblings too.
    part->FadeAlpha(value ? 0 : 1, FloatingFadeDuration);
  }
}
