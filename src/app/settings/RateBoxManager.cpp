/*
 * Opens the question for a rating when the model says it is due, and the reward popup with the
 * store page when the player goes to the store. Whether it is due is checked before queueing and
 * again when the popup's turn comes; a change of the model's data starts the same check. LateInit
 * must run first, as it fetches the model.
 */
#include "app/settings/RateBoxManager.h"

#include "engine/device/Device.h"
#include "ui/framework/game/screens/PopupQueueBehaviour.h"
#include "ui/rewards/RateBoxPopupBehaviour.h"
#include "ui/rewards/RateBoxRewardPopupBehaviour.h"

void RateBoxManager::LateInit() {
  _rateBoxModel = Context().GetModel<IRateBoxModel>();
  Context().EventAggregator()->Register(engine::Bind<&RateBoxManager::OnGoToStoreHandler>(this));
  Context().EventAggregator()->Register(engine::Bind<&RateBoxManager::OnRateBoxDataChanged>(this));
}

// Mirrors LateInit: a handler registered there must be taken out here, or the aggregator would
// keep a binding to this manager.
void RateBoxManager::Dispose() {
  Context().EventAggregator()->Unregister(engine::Bind<&RateBoxManager::OnGoToStoreHandler>(this));
  Context().EventAggregator()->Unregister(engine::Bind<&RateBoxManager::OnRateBoxDataChanged>(this));
}

void RateBoxManager::CheckAndTryToOpenRateBox() {
  if (!_rateBoxModel->ShouldOpen(Context().ServerTime())) return;
  PopupQueueBehaviour::Enqueue(engine::Bind<&RateBoxManager::OpenRateBoxInternal>(this));
}

void RateBoxManager::OpenRateBoxInternal() {
  // The player may have answered while this waited.
  if (!_rateBoxModel->ShouldOpen(Context().ServerTime())) return;
  Context().PopupManager->Open<RateBoxPopupBehaviour>({_rateBoxModel->Reward()});
}

void RateBoxManager::OnGoToStoreHandler(const RateBoxModel::OnGoToStoreEvent& event) {
  Context().PopupManager->Open<RateBoxRewardPopupBehaviour>({event.Reward});
  engine::Engine::Get().GetDevice().OpenStorePage();
}
