/*
 * Composes the single line of text that tells what a trip to a target would bring, or what stands
 * in its way. Init is the centre: it asks the train model for an error state, stores it, and picks
 * colour and wording by it. Events and a timed Update call Init again with the stored target, so
 * the line is rebuilt whole rather than patched. ErrorText reads the stored state, so that state
 * has to be set before the text is made.
 */
#include "ui/hud/trips/TripInfoTextBehaviour.h"

#include "app/presentation/ActiveTrainManager.h"
#include "app/presentation/GameFormatUtils.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/dispatchers/DispatcherModel.h"
#include "ui/hud/trips/TripTargets.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

using ErrorState = ITrainModel::DispatchErrorState;
using TripFinished = ActiveTrainManager::OnTrainTripFinishedEvent;

void TripInfoTextBehaviour::Init(Shared<ITripTarget> tripTarget) {
  // Update and the event handlers pass this very field; the parameter is then a second owner,
  // moved back into place.
  _initialTripTarget = std::move(tripTarget);
  const JobData* job = TripTargets::AsJob(_initialTripTarget);
  // A finished job needs no more trains, so the dispatch check is skipped and the line keeps the
  // normal wording and colour even when, say, all slots are full.
  _lastErrorState = job != nullptr && job->IsFinished()
                        ? ErrorState::None
                        : Context()->GetModel<ITrainModel>()->GetTripTargetDispatchErrorState(Context()->ServerTime(),
                                                                                              _initialTripTarget);
  const bool isError = _lastErrorState != ErrorState::None;
  InfoText->Color = isError ? ErrorTextColor : NormalTextColor;
  InfoText->Value = isError ? ErrorText() : NormalText();
}

std::string TripInfoTextBehaviour::NormalText() const {
  const auto nameOf = [](std::int32_t articleId) {
    return LocalizationProvider::Translate(Context()->Definitions().Get<ArticleDefinition>(articleId)->LocaKey);
  };
  const std::string article = nameOf(_initialTripTarget->AssociatedArticleId());
  const std::string place = LocalizationProvider::Translate(_initialTripTarget->LocaKey());
  const JobData* job = TripTargets::AsJob(_initialTripTarget);
  if (job == nullptr) return LocalizationProvider::Translate("GUI293", article, place);
  // Collectable is tested before finished: a job that is both gets GUI299, and GUI053 is left for
  // one that is finished but not collectable.
  if (job->IsCollectable(Context()->ServerTime())) return LocalizationProvider::Translate("GUI299", article);
  if (job->IsFinished()) return LocalizationProvider::Translate("GUI053", article);
  // 0 stands for no article to bring home, so the name lookup runs only for another id.
  const std::int32_t yield = TripTargets::ExpeditionArticleId(*job);
  return yield != 0 ? LocalizationProvider::Translate("GUI871", nameOf(yield), place)
                    : LocalizationProvider::Translate("GUI294", article);
}

std::string TripInfoTextBehaviour::ErrorText() const {
  const DateTime now = Context()->ServerTime();
  switch (_lastErrorState) {
    case ErrorState::TrainSlotsFull:
      // The wording depends on whether one more dispatcher can be bought at this moment.
      return LocalizationProvider::Translate(Context()->GetModel<IDispatcherModel>()->CanBuyDispatcher(now) ? "GUI403"
                                                                                                            : "GUI404");
    case ErrorState::NotEnoughArticles:
      return GameFormatUtils::FormatMissing(_initialTripTarget->AssociatedArticleId());
    case ErrorState::NoTrainsToDispatch: return LocalizationProvider::Translate("GUI049");
    case ErrorState::LimitReachedInDestination: {
      const DestinationData* destination = TripTargets::AsDestination(_initialTripTarget);
      if (destination == nullptr) return "Limit reached in Destination";
      return LocalizationProvider::Translate(
          "GUI659", FormatExtensions::FormatTime(destination->GetTimeUntilTrainLimitRefresh(now)));
    }
    case ErrorState::TripTargetIsLocked:
      // Time left, not clock time: unlocking at 12:05:00 with the server at 12:03:30 formats a
      // span of 90 seconds.
      return LocalizationProvider::Translate("GUI840",
                                             FormatExtensions::FormatTime(_initialTripTarget->UnlockTime() - now));
    default: return "Trip Target is NULL";
  }
}

void TripInfoTextBehaviour::Update() {
  // Time alone can change the result, through countdowns or a job becoming collectable, so a
  // refresh without an event is needed. Before Init there is no target to read.
  if (_initialTripTarget && UpdateState::LowPriorityPrimeUpdate()) Init(_initialTripTarget);
}

void TripInfoTextBehaviour::OnEnable() {
  // These four registrations must mirror those in OnDisable; a type added to one list belongs in
  // the other.
  RegisterEvent<&TripInfoTextBehaviour::OnAnyEventReceived<TrainModel::OnTrainDispatchedEvent>>();
  RegisterEvent<&TripInfoTextBehaviour::OnAnyEventReceived<TrainModel::OnTrainSentToDepotEvent>>();
  RegisterEvent<&TripInfoTextBehaviour::OnAnyEventReceived<TripFinished>>();
  RegisterEvent<&TripInfoTextBehaviour::OnAnyEventReceived<DispatcherModel::OnDispatcherChangedEvent>>();
}

void TripInfoTextBehaviour::OnDisable() {
  UnregisterEvent<&TripInfoTextBehaviour::OnAnyEventReceived<TrainModel::OnTrainDispatchedEvent>>();
  UnregisterEvent<&TripInfoTextBehaviour::OnAnyEventReceived<TrainModel::OnTrainSentToDepotEvent>>();
  UnregisterEvent<&TripInfoTextBehaviour::OnAnyEventReceived<TripFinished>>();
  UnregisterEvent<&TripInfoTextBehaviour::OnAnyEventReceived<DispatcherModel::OnDispatcherChangedEvent>>();
}
