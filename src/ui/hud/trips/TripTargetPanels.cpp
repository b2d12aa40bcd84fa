/*
 * Fills three pieces of the trip view: a strip of train cards, a panel of dispatchers and stocks,
 * and a line of explanation. Each has an Init that stores the target and redraws from the models,
 * and later refreshes go through that Init again, set off by events or by a low-priority update
 * tick. None of them keeps amounts of its own; the stored target and, for the text, the last error
 * state are what carries over between refreshes.
 */
#include "ui/hud/trips/TripTargetPanels.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/ScreenManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/rewards/ArticleItemBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/hud/trips/BottomTrainsPanelInstance2019Behaviour.h"
#include "ui/hud/trips/TripTargets.h"
#include "ui/popups/common/ArticlePopups.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

using InfoPanel = SendToTripTargetGenericInfoPanelBehaviour;
using ErrorState = ITrainModel::DispatchErrorState;
using TripFinished = ActiveTrainManager::OnTrainTripFinishedEvent;

AvailableTrainsPanelBehaviour::List& AvailableTrainsPanelBehaviour::LayoutAnimator() {
  // Created on first use, because it dereferences TrainInstanceParent, which has to be assigned by
  // then.
  if (!_layoutAnimator)
    _layoutAnimator = std::make_unique<List>(*TrainInstanceParent, TrainInstancePrefab, true, CullTolerance);
  // The field has the base type, and List is the only type put in it, so an unchecked cast is
  // enough.
  return static_cast<List&>(*_layoutAnimator);
}

void AvailableTrainsPanelBehaviour::Init(Shared<ITripTarget> tripTarget) {
  _tripTarget = std::move(tripTarget);
  std::vector<TrainToTripVo> cards;
  // The card list is rebuilt whole at each call; when no train matches, an empty list is handed
  // over, so that old cards do not stay.
  for (const Shared<TrainData>& train : Context()->GetModel<ITrainModel>()->GetTrainsOnTripOrUnloadForTripTarget(
           Context()->ServerTime(), _tripTarget, true)) {
    cards.push_back({train, _tripTarget});
  }
  LayoutAnimator().SetInstances(std::move(cards), true);
}

void AvailableTrainsPanelBehaviour::OnEnable() {
  RegisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TrainModel::OnTrainSentToDepotEvent>>();
  RegisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TripFinished>>();
  // Puts the strip back at its origin whenever the panel is enabled, so a shift from an earlier
  // showing does not remain.
  TrainInstanceParent->SetAnchoredPosition({0, 0});
}

void AvailableTrainsPanelBehaviour::OnDisable() {
  UnregisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TrainModel::OnTrainSentToDepotEvent>>();
  UnregisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TripFinished>>();
  // Tests the field directly, as LayoutAnimator() would build a list just to empty it. The target
  // is kept, but the cards come back only with the next Init, or with an event that calls it.
  if (_layoutAnimator) LayoutAnimator().RemoveAllInstances();
}

void InfoPanel::Init(Shared<ITripTarget> tripTarget) {
  _tripTarget = std::move(tripTarget);
  const std::int32_t occupied = Context()->GetModel<ITrainModel>()->GetOccupiedTrainsCount();
  const std::int32_t slots = Context()->GetModel<IDispatcherModel>()->GetTrainSlots(Context()->ServerTime());
  // With 3 trains occupied and 5 slots the text is 3/5 and the state normal; at 5/5 the comparison
  // below fails and the occupied state is set.
  TrainCountText->Value = fmt::format("{}/{}", occupied, slots);
  ContractorStateMachine->SetState(occupied < slots ? StateNormal : StateAllTrainsOccupied);

  const std::int32_t article = _tripTarget->AssociatedArticleId();
  const JobData* job = TripTargets::AsJob(_tripTarget);
  ShowStock(*Article1, article);
  // Init runs again and again on the same button, so the old listener goes first: a destination
  // must not keep the article popup of a job shown before.
  GameObjectUtils::RemoveOnClickListener(Article1Button);
  // The id is copied into the listener, which runs after this local is gone.
  if (job != nullptr)
    GameObjectUtils::SetOnClickListener(Article1Button, [article] { ArticleInfoPopupBehaviour::Open(article); });
  const std::int32_t yield = job != nullptr ? TripTargets::ExpeditionArticleId(*job) : 0;
  // The second article belongs to single expeditions with an article reward; elsewhere yield is 0
  // and the widget is hidden, not left with an old value.
  Article2->Object().SetActive(yield != 0);
  if (yield != 0) ShowStock(*Article2, yield);
  ShowStock(*Gems, SpecialArticles::Gems, {0.6f, 0.9f, 0.72f, 1});
  GameObjectUtils::SetOnClickListener(GemsButton, [] { OpenGemShop(); });
  RegisterEvent<&InfoPanel::OnTrainDispatched>();
}

// Takes back what Init registered, since this panel has no OnEnable.
void InfoPanel::OnDisable() { UnregisterEvent<&InfoPanel::OnTrainDispatched>(); }

void InfoPanel::Update() {
  // The population grows by itself, and a speed-up costs gems without any news of a train.
  if (_tripTarget && UpdateState::LowPriorityPrimeUpdate()) Init(_tripTarget);
}

void InfoPanel::ShowStock(ArticleColorItemBehaviour& item, std::int32_t articleId, engine::Color color) {
  // The amount is read from the warehouse at this moment, so a shown stock is only as fresh as the
  // last Init.
  item.Init({articleId, Context()->GetModel<IWarehouseModel>()->GetAmount(articleId)}, color);
}

void InfoPanel::OpenGemShop() {
  // Screen and region are read before the shop opens, as the callback runs later, when the active
  // screen may be another; it then leads back to this map region without a transition.
  const ScreenEnum screen = Context()->ScreenManager->ActiveScreen();
  const std::int32_t region =
      Context()->ScreenManager->GetSpecificScreen<LocalMapWorldScreenBehaviour>()->ActiveRegionId();
  Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::Gems, [screen, region] {
    Context()->ScreenNavigatorManager->NavigateToMapScreen(screen, region, ScreenInitParameters::UseTransition::No);
  });
}

void InfoPanel::OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent& event) {
  const JobData* job = TripTargets::AsJob(_tripTarget);
  // Only ordinary jobs with an article get the collect animation; destinations, jobs with article
  // id 0 and single expeditions leave here.
  if (job == nullptr || job->AssociatedArticleId() == 0 || job->JobType->IsSingleExpedition) return;
  const engine::Ref<ITrainModel> trains = Context()->GetModel<ITrainModel>();
  const Shared<TrainData> train = trains->GetById(event.TrainId);
  if (!train) return;
  // The amount is the train's power: a train of power 40 on a job for article 7 animates 40 of
  // article 7. No stock is changed in this method; the shown number follows on a later Init.
  Context()->ArticleAnimatorManager->AnimateCollect(
      {job->AssociatedArticleId(), trains->StatCalculator().GetPower(*train)},
      Article1->ArticleImage->GetTransform().Position(), 0, false, false, TargetForArticleAnimation);
}

void TripInfoTextBehaviour::Init(Shared<ITripTarget> tripTarget) {
  _initialTripTarget = std::move(tripTarget);
  const JobData* job = TripTargets::AsJob(_initialTripTarget);
  // ErrorText switches on this field, so it is set before the text is chosen. A finished job
  // counts as free of errors without asking the model.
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
  // Looked up ahead of the cases below, so the target's article id needs a definition whichever
  // text is chosen in the end.
  const std::string article = nameOf(_initialTripTarget->AssociatedArticleId());
  const std::string place = LocalizationProvider::Translate(_initialTripTarget->LocaKey());
  const JobData* job = TripTargets::AsJob(_initialTripTarget);
  if (job == nullptr) return LocalizationProvider::Translate("GUI293", article, place);
  // The order matters for a job that is both collectable and finished: it gets the collectable
  // text.
  if (job->IsCollectable(Context()->ServerTime())) return LocalizationProvider::Translate("GUI299", article);
  if (job->IsFinished()) return LocalizationProvider::Translate("GUI053", article);
  const std::int32_t yield = TripTargets::ExpeditionArticleId(*job);
  // An expedition with an article reward names that article and the place; other unfinished jobs
  // name just their own article.
  return yield != 0 ? LocalizationProvider::Translate("GUI871", nameOf(yield), place)
                    : LocalizationProvider::Translate("GUI294", article);
}

std::string TripInfoTextBehaviour::ErrorText() const {
  const DateTime now = Context()->ServerTime();
  switch (_lastErrorState) {
    case ErrorState::TrainSlotsFull:
      return LocalizationProvider::Translate(Context()->GetModel<IDispatcherModel>()->CanBuyDispatcher(now) ? "GUI403"
                                                                                                            : "GUI404");
    case ErrorState::NotEnoughArticles: return LocalizationProvider::Translate("GUI051");
    case ErrorState::NoTrainsToDispatch: return LocalizationProvider::Translate("GUI049");
    case ErrorState::LimitReachedInDestination: {
      const DestinationData* destination = TripTargets::AsDestination(_initialTripTarget);
      // Reached when the state comes for a target that is not a destination and so has no refresh
      // time to show; the text is fixed and not translated.
      if (destination == nullptr) return "Limit reached in Destination";
      return LocalizationProvider::Translate(
          "GUI659", FormatExtensions::FormatTime(destination->GetTimeUntilTrainLimitRefresh(now)));
    }
    case ErrorState::TripTargetIsLocked:
      return LocalizationProvider::Translate("GUI840",
                                             FormatExtensions::FormatTime(_initialTripTarget->UnlockTime() - now));
    // None does not get here, as Init calls NormalText for it; other states without a case do.
    default: return "Trip Target is NULL";
  }
}

void TripInfoTextBehaviour::Update() {
  // Only these two messages contain a running time. The state starts as None and changes in Init
  // alone, so nothing is refreshed before the first Init.
  const bool isCountingDown =
      _lastErrorState == ErrorState::LimitReachedInDestination || _lastErrorState == ErrorState::TripTargetIsLocked;
  if (isCountingDown && UpdateState::LowPriorityPrimeUpdate()) Init(_initialTripTarget);
}

// Messages without a running time depend on these events: a dispatch, a return to the depot, a
// finished trip or a changed dispatcher can alter the error state. OnDisable must undo the same
// four.
void TripInfoTextBehaviour::OnEnable() {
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
