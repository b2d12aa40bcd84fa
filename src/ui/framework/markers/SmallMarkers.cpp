/*
 * Implements small markers that are set up once through Init and then react to taps or events. The
 * unload marker redraws when its own train is unloaded, and the whistle marker runs an animation
 * that ends in a callback. The others pass a picture, a text or an expiry time on to their
 * widgets.
 */
#include "ui/framework/markers/SmallMarkers.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/PopupManager.h"
#include "app/managers/SoundManager.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/InterfaceTweens.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GenericAudioClip.h"
#include "model/events/EventsModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/widgets/CountdownBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "utils/scene/GameObjectUtils.h"

void TrainUnloadMarkerBehaviour::Init(Shared<TrainData> trainData, engine::Delegate<> onClickAction) {
  _trainData = std::move(trainData);
  _clickAction = std::move(onClickAction);
  Refresh();
}

void TrainUnloadMarkerBehaviour::OnEnable() { RegisterEvent<&TrainUnloadMarkerBehaviour::OnTrainUnload>(); }
void TrainUnloadMarkerBehaviour::OnDisable() { UnregisterEvent<&TrainUnloadMarkerBehaviour::OnTrainUnload>(); }

// A null train is logged and changes nothing. An empty load also returns early, so the last
// picture and amount stay visible.
void TrainUnloadMarkerBehaviour::Refresh() {
  if (!_trainData) return Log::Error("TrainData is null in TrainUnloadMarkerBehaviour");
  const ArticleVO load = _trainData->TrainLoad();
  if (load.Id == SpecialArticles::None) return;
  const bool isUncounted = load.Id == SpecialArticles::SpecialOffer || load.Id == SpecialArticles::Gift;
  SetMainImage(GetArticleSprite(load.Id));
  // Offers and gifts show no number; other loads read like "+40".
  ArticleAmount->Value = isUncounted ? "" : "+" + std::to_string(load.Amount);
}

void TrainUnloadMarkerBehaviour::OnTrainUnload(const TrainModel::OnTrainUnloadEvent& event) {
  // The event is raised for any train, so the instance id picks out the one shown here.
  if (!_trainData || event.TrainId != _trainData->Session->InstanceId) return;
  const std::int32_t eventId = Context()->Definitions().Get<ArticleDefinition>(event.ArticleVo.Id)->EventId;
  // An article with event id 0 belongs to no event and passes. One whose event is no longer valid
  // gets neither a redraw nor a collect animation.
  if (eventId != 0 && !Context()->GetModel<IEventsModel>()->IsValid(eventId)) return;
  Refresh();
  // The marker is already up to date at this point; only the flying article is left out while a
  // popup is visible.
  if (Context()->PopupManager->IsAnyVisibleInstance()) return;
  Context()->ArticleAnimatorManager->AnimateCollect(event.ArticleVo, MainMarkerImage->GetTransform().Position(), 0,
                                                    true, false, {});
}

void TrainOfferMarkerBehaviour::Init(const engine::Ref<engine::Sprite>& sprite, DateTime expiresAt,
                                     engine::Delegate<> onClick) {
  SetMainImage(sprite);
  _countdown->Init(expiresAt);
  _clickAction = std::move(onClick);
}

void WhistleMarkerBehaviour::Init(WhistleType type, engine::Delegate<> clickAction,
                                  engine::Delegate<> animationFinishedAction) {
  // Has to come before EnabledColor, which chooses the colour by type.
  _type = type;
  _clickAction = std::move(clickAction);
  _animationFinishedAction = std::move(animationFinishedAction);
  // Drops an animation end still pending from earlier use, so the new finished action does not run
  // for it.
  _whistleFinished = false;
  MainMarkerImage->Color = EnabledColor();
  WhistleVideoStateMachine->SetState(type == WhistleType::Video ? VideoState : WhistleState);
}

void WhistleMarkerBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  // Taps are ignored while a tween runs on the marker.
  if (engine::HasTweens(Object()) || !IsSelectable(pointer)) return;
  // The reward flies off from whatever is selected.
  engine::EventSystem::Current()->Select(&Object());
  const engine::Delegate<> action = _clickAction;
  action();
}

void WhistleMarkerBehaviour::ShakeOffAnimation() {
  engine::ShakeRotation(GetTransform(), 1, 30).Start();
  // The colour takes 0.2 seconds to the disabled shade, rests for 0.5 and returns in 0.3, one
  // second in all. The enabled colour is looked up only when the way back begins.
  engine::TweenColor(*MainMarkerImage, DisabledColor, 0.2f)
      .OnComplete([this] { engine::TweenColor(*MainMarkerImage, EnabledColor(), 0.3f).SetDelay(0.5f).Start(); })
      .Start();
}

void WhistleMarkerBehaviour::WhistleAnimation() {
  // Arms Finish, which does nothing without this flag. It must be set before the early exit below,
  // where an inactive marker cannot animate and finishes at once.
  _whistleFinished = true;
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::whistle);
  if (!IsActiveAndEnabled()) return Finish();
  MainAnimator->Play(WhistleStateName);
  StartRoutine(WaitForFinalState());
}

// Checks once per frame until the animator reaches its final state. If the marker is disabled
// first, OnDisable calls Finish instead.
engine::Routine WhistleMarkerBehaviour::WaitForFinalState() {
  while (!MainAnimator->IsInState(FinalStateName)) co_await engine::NextFrame();
  Finish();
}

void WhistleMarkerBehaviour::Finish() {
  // Clearing the flag while testing it lets the finished action run once per animation, whichever
  // of the two ways comes first, and not at all when a marker is hidden without one.
  if (!std::exchange(_whistleFinished, false)) return;
  // A copy, so the action can initialise this marker again without replacing the delegate that is
  // running.
  const engine::Delegate<> action = _animationFinishedAction;
  action();
}

void GenericImageTextMarkerBehaviour::Init(const engine::Ref<engine::Sprite>& image, const std::string& text,
                                           Size imageSize, engine::Delegate<> onClick) {
  SetMainImage(image);
  MainText->Value = text;
  // The enum value is the edge length, so Medium gives a square of 200 by 200.
  MainMarkerImage->GetRect().SetSizeDelta(engine::Vector2(static_cast<float>(imageSize)));
  // Has to read onClick before the next line moves it away. Without an action the picture takes no
  // touches.
  MainMarkerImage->TakesTouches = static_cast<bool>(onClick);
  GameObjectUtils::SetOnClickListener(MainButton, std::move(onClick));
}

void TurntableArticleMarkerBehaviour::Init(const MarkerArgs& args) {
  MarkerBehaviour::Init(args);
  // The amount is written only when exactly two arguments are given; with the sprite alone the
  // text stays as it is.
  if (args.size() == 2) AmountText->Value = std::to_string(ArgumentAt<std::int32_t>(args, 1));
}
