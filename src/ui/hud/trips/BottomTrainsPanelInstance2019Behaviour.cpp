/*
 * Runs one train's card through its cycle: free, awaiting confirmation, on trip, waiting for
 * unload and free again. Init stores the train and the target, Refresh redraws everything from the
 * model, and Update repeats the parts that change with time or stock. The buttons send commands to
 * the model and then refresh, so the card keeps no trip state of its own. Animations can lock the
 * card; a refresh asked for meanwhile is noted in _isRefreshDue and made up by Update.
 */
#include "ui/hud/trips/BottomTrainsPanelInstance2019Behaviour.h"

#include "app/audio/SoundManager.h"
#include "app/badges/NotificationManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/CityManager.h"
#include "app/presentation/GameFormatUtils.h"
#include "app/presentation/IfUnchanged.h"
#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/InterfaceTweens.h"
#include "model/ModelContextUtils.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/GenericAudioClip.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/destinations/DestinationData.h"
#include "model/destinations/LocationModel.h"
#include "model/trains/TrainCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/containers/TrainLooks.h"
#include "ui/hud/trips/TripTargets.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

using Card = BottomTrainsPanelInstance2019Behaviour;

void BottomTrainsPanelInstance2019AnimHandler::PlayTripFinishedAnim() {
  // Coming home is announced only from rest, so it does not cut off a movement already playing.
  if (CompareCurrentTag(TagIdle)) PlayOnTop(AnimTripFinished);
}

void BottomTrainsPanelInstance2019AnimHandler::PlayOnTop(const std::string& state) {
  DefaultTransform->Object().SetAsLastSibling();
  Play(state);
}

void DeselectForwarder::OnDeselect(engine::EventData& data) {
  // The search starts at the parent because this component is a deselect handler too and would
  // find itself from its own object.
  engine::SendUp<&IDeselectHandler::OnDeselect>(Object().Parent(), data);
}

void Card::Awake() {
  InitButtons();
  // Registered once for the card's life and not per enabling, so the event can arrive while the
  // card is inactive; the handler checks for that.
  RegisterEvent<&Card::OnTrainTripFinished>();
}

void Card::InitButtons() {
  DispatchButton->OnClick.Set(engine::Bind<&Card::OnDispatchButton>(this));
  ConfirmDispatchButton->OnClick.Set(engine::Bind<&Card::OnConfirmDispatchButton>(this));
  SpeedUpButton->OnClick.Set(engine::Bind<&Card::OnSpeedUpButton>(this));
  CollectButton->OnClick.Set(engine::Bind<&Card::OnCollectButton>(this));
  WarehouseFullButton->OnClick.Set(engine::Bind<&Card::OnWarehouseFullButton>(this));
}

void Card::Init(const TrainToTripVo& data) {
  // The data changes at once even if the card is locked and Refresh has to leave the old picture
  // standing for now.
  _initialTrainData = data.TrainData;
  _initialTripTarget = data.TripTarget;
  Refresh();
}

void Card::Refresh() {
  // Sets the flag when locked and clears it when the refresh goes through, so one late refresh
  // answers any number of requests.
  _isRefreshDue = AnimHandler.IsRefreshLocked();
  if (_isRefreshDue) return;
  ShowTrain();
  SetArticleImageTextPair();
  // This is the trip the train is really on, which may differ from the target of the popup. A
  // contractor therefore appears for a busy train's job, while a free train shows its articles.
  const Shared<ITripTarget> trip = GetExternalTrip();
  const JobData* job = TripTargets::AsJob(trip);
  ArticleContractorStateMachine->SetState(job != nullptr ? StateShowContractor : StateShowArticles);
  if (job != nullptr) {
    ContractorImageTextPair.Set(Context()->AssetManager->GetContractorSprite(job->JobLocation->ContractorId),
                                job->LocaKey().empty() ? "" : LocalizationProvider::Translate(job->LocaKey()));
  }
  // The external state takes precedence over a pending confirmation: a busy train cannot be sent.
  if (!_initialTrainData->IsDispatchable(Context()->ServerTime())) return SetExternalState();
  // Another train that comes home does not take back the first tap.
  const bool awaitsConfirmation = ConfirmDispatchButton->Object().IsActive() &&
                                  engine::EventSystem::Current()->Selected() == &ConfirmDispatchButton->Object();
  if (!awaitsConfirmation) InteractionTypeStateMachine->SetState(StateDispatchable);
}

void Card::Update() {
  // A pooled card can be updated before its first Init, and a locked one must not change under its
  // animation.
  if (!_initialTrainData || AnimHandler.IsRefreshLocked()) return;
  // Stands before the interval check so that a postponed refresh follows the lock without further
  // delay.
  if (_isRefreshDue) return Refresh();
  if (!UpdateState::MediumPriorityPrimeUpdate()) return;
  // Repeated at each interval, this moves the countdown, slider and price on, and turns a full
  // warehouse into a collect button once there is room.
  if (!_initialTrainData->IsDispatchable(Context()->ServerTime())) return SetExternalState();
  // The train is free but the card still shows a trip, so everything has to be redrawn and not
  // just the cargo.
  if (InteractionTypeStateMachine->IsStateActive(StateOnTrip)) return Refresh();
  SetArticleImageTextPair();  // the stock may have changed
}

Shared<ITripTarget> Card::GetExternalTrip() const {
  // A free train has no current trip, so its route is not looked up.
  if (_initialTrainData->IsDispatchable(Context()->ServerTime())) return {};
  return Context()->GetModel<ILocationModel>()->GetTripTargetByRoute(_initialTrainData->Route());
}

void Card::ShowTrain() {
  AssetManager& assets = *Context()->AssetManager;
  const TrainDefinition& train = *_initialTrainData->Definition;
  RarityImage->Color = TrainLooks::RarityOf(train, *Context())->UiDarkerColor();
  EraImage->Sprite = TrainLooks::EraSprite(train, *Context());
  TrainImageTextPair.Set(assets.GetTrainSprite(train), LocalizationProvider::Translate(train.LocaKey));
  if (!EventShipIndicatorPanel) return;
  // Trains outside an event have an id of 0 or less. The panel is switched both ways because a
  // reused card may still show the badge of its former train.
  const bool hasBadge = EventLogo && train.EventId > 0;
  EventShipIndicatorPanel->SetActive(hasBadge);
  if (hasBadge) EventLogo->Sprite = TrainLooks::EventSprite(train, *Context());
}

// Expects a train that is not dispatchable. One that has arrived waits for unloading and offers
// either collecting or the way to the warehouse, depending on room for its load; otherwise it is
// still travelling.
void Card::SetExternalState() {
  const TrainData& train = *_initialTrainData;
  const DateTime now = Context()->ServerTime();
  if (train.IsWaitingForUnload(now)) {
    const bool hasRoom = Context()->GetModel<IWarehouseModel>()->HasEnoughStorageForUnload(train.TrainLoad().Id);
    return InteractionTypeStateMachine->CheckAndSetState(hasRoom ? StateUnloadRequired : StateWarehouseFull);
  }
  const TimeSpan remaining = train.GetArrivalTime() - now;
  InteractionTypeStateMachine->CheckAndSetState(StateOnTrip);
  TripProgressSlider->Value = train.Route().GetCurrentTripProgress(now);
  RemainingTripTime->Value = FormatExtensions::FormatTime(remaining);
  SpeedUpGemCost->Value = GameFormatUtils::FormatArticle(
      GameModelExtensions::GetSpeedUpPrice(Context()->GameModel(), remaining.TotalSeconds()));
}

// Take a job with a capacity of 50, a stock of 30 and 80 still to deliver: 30 are available, so
// the text turns orange and reads -30, or +30 of the yield if the job is an expedition. With no
// stock it turns red and reads 0. With a stock of 200 but 20 left to deliver, it is orange with
// 20.
void Card::SetArticleImageTextPair() {
  // White is set first because the returns for loaded trains and destinations come before the
  // colour is decided.
  ArticleColoringStateMachine->SetState(StateArticleWhite);
  const TrainData& train = *_initialTrainData;
  // A busy train shows what it really carries. Without a valid load id it falls through to the
  // estimate for the popup's target.
  if (!train.IsDispatchable(Context()->ServerTime()) && train.TrainLoad().Id >= 1) return ShowCargo(train.TrainLoad());

  const std::int32_t article = _initialTripTarget->AssociatedArticleId();
  const std::int32_t capacity =
      Context()->GetModel<ITrainModel>()->GetArticleAmountByTripTarget(train, *_initialTripTarget);
  const JobData* job = TripTargets::AsJob(_initialTripTarget);
  // A destination costs no stock, so its full capacity appears as a gain.
  if (job == nullptr) return ShowCargo({article, capacity});

  const std::int32_t available =
      std::min(Context()->GetModel<IWarehouseModel>()->GetAmount(article), job->GetRemainingAmount());
  if (available < capacity)
    ArticleColoringStateMachine->SetState(available == 0 ? StateArticleRed : StateArticleOrange);
  const std::int32_t amount = std::min(available, capacity);
  const std::int32_t yield = TripTargets::ExpeditionArticleId(*job);
  ShowCargo(yield != 0 ? ArticleVO{yield, amount} : ArticleVO{article, -amount});
}

void Card::ShowCargo(ArticleVO cargo) {
  const engine::Ref<engine::Sprite> sprite = Context()->AssetManager->GetArticleSprite(cargo.Id);
  // Negative numbers bring their own sign, and zero gets none.
  const std::string text = (cargo.Amount >= 1 ? "+" : "") + std::to_string(cargo.Amount);
  for (const engine::Ref<ArticleItemBehaviour>& item : ArticleItems) item->SetValues(sprite, text);
}

// The first tap only asks for confirmation. Full slots are checked first, then missing goods, and
// both nudge the card; a destination at its train limit ignores the tap silently.
void Card::OnDispatchButton() {
  const DateTime now = Context()->ServerTime();
  if (Context()->GetModel<ITrainModel>()->AreSlotsFull(now)) {
    Context()->SoundManager->PlayAudioClip(GenericAudioClip::can_not_click);
    return AnimHandler.PlayNudge();
  }
  // The colour is the result of the last stock check, so SetArticleImageTextPair decides here
  // whether the train may go.
  if (ArticleColoringStateMachine->IsStateActive(StateArticleRed)) {
    Context()->NotificationManager->ShowFloatingText(
        GameFormatUtils::FormatMissing(_initialTripTarget->AssociatedArticleId()), 2);
    return AnimHandler.PlayNudge();
  }
  const DestinationData* destination = TripTargets::AsDestination(_initialTripTarget);
  if (destination != nullptr && destination->IsTrainLimitReached(now)) return;
  InteractionTypeStateMachine->SetState(StateConfirmDispatch);
  // The selection is what makes a tap elsewhere reach OnDeselect and take the first tap back.
  // Refresh also relies on it to recognise a card awaiting confirmation.
  ConfirmDispatchButton->Select();
}

void Card::OnDeselect(engine::EventData&) {
  // While input is filtered, losing the selection does not count as a change of mind.
  if (Context()->InputManager->IsInteractionFilterActive()) return;
  if (InteractionTypeStateMachine->IsStateActive(StateConfirmDispatch))
    InteractionTypeStateMachine->SetState(StateDispatchable);
}

void Card::OnConfirmDispatchButton() {
  // A refused command returns the card to its first tap, with no sound or animation of success.
  if (!Dispatch()) return InteractionTypeStateMachine->SetState(StateDispatchable);
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::ok_clicked);
  AnimHandler.PlayDispatchAnim();
  PlayDispatcherSpentAnim();
  // Comes after the animation has started: if that locks the card, this just marks the refresh as
  // due and Update does it later.
  Refresh();
}

// A target that is neither a job nor a destination sends no command and counts as a failure.
bool Card::Dispatch() const {
  if (const JobData* job = TripTargets::AsJob(_initialTripTarget))
    return Context()->ProcessCommand(
        DispatchTrainsToJobInput{.TrainId = TrainId(), .JobLocationId = job->JobLocationId()});
  const DestinationData* destination = TripTargets::AsDestination(_initialTripTarget);
  return destination != nullptr && Context()->ProcessCommand(DispatchTrainToDestinationInput{
                                       .TrainId = TrainId(), .DestinationId = destination->Definition->Id});
}

void Card::PlayDispatcherSpentAnim() {
  engine::Canvas& canvas = *Object().GetComponentInParent<engine::Canvas>();
  // Scaled with the canvas so that the distance looks the same on every screen: at a factor of 1.5
  // the step is 150.
  const engine::Vector3 step(0, 100 * canvas.ScaleFactor(), 0);
  // The copy hangs on the canvas and not on the card, so it can outlive the card.
  engine::SceneObject& sign = GameObjectUtils::CopyWithScaleOne(*DispatcherSpentAnim, canvas.Object());
  engine::CanvasGroup& group = sign.GetOrAddComponent<engine::CanvasGroup>();
  sign.SetActive(true);
  sign.GetTransform().SetPosition(GetTransform().Position() + step);
  group.Alpha = 0;
  // Starts one step above the card and ends two steps above it, following the card if the strip
  // moves. Once the card is gone, the sign stays where it was.
  const auto riseAboveTheCard = [card = engine::Ref(&GetTransform()), &sign, step](float progress) {
    if (card) sign.GetTransform().SetPosition(card->Position() + step * (1 + progress));
  };
  engine::Tween(sign, 0.9f, riseAboveTheCard).SetEase(engine::EaseType::CUBIC_OUT).Start();
  const auto fadeOut = [&] {
    engine::TweenAlpha(group, 0, 0.5f)
        .SetEase(engine::EaseType::QUINT_IN)
        .OnComplete([&sign] { sign.Destroy(); })
        .Start();
  };
  // Fading in and out takes 0.5 seconds each, one second together, so the rise of 0.9 seconds is
  // over before the sign is destroyed.
  engine::TweenAlpha(group, 1, 0.5f).SetEase(engine::EaseType::QUINT_OUT).OnComplete(fadeOut).Start();
}

void Card::OnCollectButton() {
  ModelContextUtils::ProcessCommand<TrainModel::OnTrainUnloadEvent>(
      Context()->GameModel(), UnloadTrainInput{.TrainId = TrainId()},
      [this](const TrainModel::OnTrainUnloadEvent& event) {
        Context()->ArticleAnimatorManager->AnimateCollect(event.ArticleVo, CollectButton->GetTransform().Position());
      });
  Refresh();
}

void Card::OnWarehouseFullButton() {
  Context()->PopupManager->CloseAll();
  Context()->CityManager->OpenWarehouse();
}

void Card::OnSpeedUpButton() {
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::speed_up);
  // The train may have arrived since the last update, and then there is nothing left to pay for.
  if (!_initialTrainData->IsOnTrip(Context()->ServerTime())) return Refresh();
  // Held separately because Init can give the card another train while the payment is being
  // confirmed.
  const Shared<TrainData> train = _initialTrainData;
  const auto speedUp = IfUnchanged([train] { return train->GetArrivalTime(); }, [this, train] { SpeedUp(train); });
  Context()->PaymentConfirmationManager->PayForTrainSpeedUp(train->GetArrivalTime(),
                                                            engine::Delegate<>(speedUp).OwnedBy(this));
}

void Card::SpeedUp(const Shared<TrainData>& train) {
  const bool isHome = Context()->ProcessCommand(SpeedUpTrainInput{.TrainId = train->Session->InstanceId});
  // The paid command goes to the captured train in any case; the animation is skipped if the card
  // has moved on to another one.
  if (!isHome || train != _initialTrainData) return;
  AnimHandler.PlaySpeedUpAnim();
  // The speed-up has its own animation, so the next news of a finished trip must not start a
  // second one.
  _ignoreTrainTripFinishedAnim = true;
  // Left to Update, which redraws the card once the animation releases it.
  _isRefreshDue = true;
}

void Card::OnTrainTripFinished(const ActiveTrainManager::OnTrainTripFinishedEvent& event) {
  // Reading the flag also clears it, so it suppresses one event and no more.
  if (std::exchange(_ignoreTrainTripFinishedAnim, false)) return;
  if (_initialTrainData && event.TrainId == TrainId() && IsActiveAndEnabled()) AnimHandler.PlayTripFinishedAnim();
}
