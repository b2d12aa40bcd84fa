/*
 * Shows what a train brings and plays the collect animation when it is unloaded. The handler is
 * registered only while the marker is enabled.
 */
#include "ui/framework/game/markers/station/TrainUnloadMarkerBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/screens/PopupManager.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/events/EventsModel.h"
#include "model/values/SpecialArticles.h"

void TrainUnloadMarkerBehaviour::Init(Shared<TrainData> trainData, engine::Delegate<> onClickAction) {
  _trainData = std::move(trainData);
  _clickAction = std::move(onClickAction);
  Refresh();
}

void TrainUnloadMarkerBehaviour::OnEnable() { RegisterEvent<&TrainUnloadMarkerBehaviour::OnTrainUnload>(); }

void TrainUnloadMarkerBehaviour::OnDisable() { UnregisterEvent<&TrainUnloadMarkerBehaviour::OnTrainUnload>(); }

void TrainUnloadMarkerBehaviour::Refresh() {
  if (!_trainData) return Log::Error("TrainData is null in TrainUnloadMarkerBehaviour");
  const ArticleVO load = _trainData->TrainLoad();
  // An empty load leaves the last picture and amount in place.
  if (load.Id == SpecialArticles::None) return;
  const bool isUncounted = load.Id == SpecialArticles::SpecialOffer || load.Id == SpecialArticles::Gift;
  SetMainImage(GetArticleSprite(load.Id));
  // The amount's parent is switched, so whatever surrounds the number goes with it for offers and
  // gifts.
  ArticleAmount->Object().Parent()->SetActive(!isUncounted);
  ArticleAmount->Value = "+" + std::to_string(load.Amount);
}

void TrainUnloadMarkerBehaviour::OnTrainUnload(const TrainModel::OnTrainUnloadEvent& event) {
  // Other trains raise the same event, so the instance id must match.
  if (!_trainData || event.TrainId != _trainData->Session->InstanceId) return;
  const std::int32_t eventId = Context()->Definitions().Get<ArticleDefinition>(event.ArticleVo.Id)->EventId;
  // Articles of an event that is no longer valid get neither a refresh nor an animation; 0 means
  // no event.
  if (eventId != 0 && !Context()->GetModel<IEventsModel>()->IsValid(eventId)) return;
  // Comes before the popup check, so the marker is up to date even when the animation is skipped.
  Refresh();
  if (Context()->PopupManager->IsAnyVisibleInstance()) return;
  Context()->ArticleAnimatorManager->AnimateCollect(event.ArticleVo, MainMarkerImage->GetTransform().Position());
}
