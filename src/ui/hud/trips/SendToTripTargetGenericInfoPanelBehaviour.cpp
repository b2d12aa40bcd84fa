/*
 * Fills the info panel of a dispatch popup: occupied and total train slots, the stock of the
 * articles involved and the gems. Init sets the target and draws once, then Update redraws both
 * parts at a low rate by asking the models again. Dispatch events do not change the numbers here;
 * they only send an article flying from the stock display. The panel also offers ways to the gem
 * shop, to article details and, when the slots are full, to a new dispatcher.
 */
#include "ui/hud/trips/SendToTripTargetGenericInfoPanelBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/hud/trips/BottomDispatcherPanelInstanceBehaviour.h"
#include "ui/hud/trips/TripTargets.h"
#include "ui/popups/common/ArticleInfoPopupBehaviour.h"
#include "utils/time/UpdateState.h"

void SendToTripTargetGenericInfoPanelBehaviour::Init(Shared<ITripTarget> tripTarget) {
  _tripTarget = std::move(tripTarget);
  const std::int32_t article = _tripTarget->AssociatedArticleId();
  // Cleared first because the panel may have served a job before, and a destination must not open
  // that job's article.
  Article1Button->OnClick.Clear();
  if (TripTargets::AsJob(_tripTarget) != nullptr) {
    Article1Button->OnClick.Set([article] { ArticleInfoPopupBehaviour::Open(article); });
  }
  GemsButton->OnClick.Set([] { OpenGemShop(); });
  // Ended by OnDisable, so after a disable Init has to run again before dispatches are animated.
  RegisterEvent<&SendToTripTargetGenericInfoPanelBehaviour::OnTrainDispatched>();
  ShowDispatchers();
  ShowStocks();
}

void SendToTripTargetGenericInfoPanelBehaviour::ShowDispatchers() {
  const DateTime now = Context()->ServerTime();
  const auto dispatchers = Context()->GetModel<IDispatcherModel>();
  const std::int32_t occupied = Context()->GetModel<ITrainModel>()->GetOccupiedTrainsCount();
  const std::int32_t slots = dispatchers->GetTrainSlots(now);
  TrainCountText->Value = fmt::format("{}/{}", occupied, slots);
  // Two trains on three slots read 2/3 and count as normal; 3/3 means all are occupied. More
  // trains than slots are treated as full as well.
  ContractorStateMachine->SetState(occupied < slots ? StateNormal : StateAllTrainsOccupied);
  if (!DispatcherElement) return;
  // The offer appears just when it helps: no slot is free and another dispatcher can still be
  // bought.
  DispatcherElement->Object().SetActive(occupied >= slots && dispatchers->CanBuyDispatcher(now));
  DispatcherElement->Init(false);
}

void SendToTripTargetGenericInfoPanelBehaviour::ShowStocks() {
  const JobData* job = TripTargets::AsJob(_tripTarget);
  // Zero stands for no yield, as with a destination or a job that is no expedition, and hides the
  // second article.
  const std::int32_t yield = job != nullptr ? TripTargets::ExpeditionArticleId(*job) : 0;
  ShowStock(*Article1, _tripTarget->AssociatedArticleId());
  Article2->Object().SetActive(yield != 0);
  if (yield != 0) ShowStock(*Article2, yield);
  ShowStock(*Gems, SpecialArticles::Gems, {0, 1, 0, 1});
}

void SendToTripTargetGenericInfoPanelBehaviour::OnDisable() {
  UnregisterEvent<&SendToTripTargetGenericInfoPanelBehaviour::OnTrainDispatched>();
}

// No target means that Init has not run yet, and ShowStocks would have nothing to read.
void SendToTripTargetGenericInfoPanelBehaviour::Update() {
  // The population grows by itself, and a speed-up costs gems without any news of a train.
  if (!_tripTarget || !UpdateState::LowPriorityPrimeUpdate()) return;
  ShowDispatchers();
  ShowStocks();
}

void SendToTripTargetGenericInfoPanelBehaviour::ShowStock(ArticleColorItemBehaviour& item, std::int32_t articleId,
                                                          engine::Color color) {
  item.Init({articleId, Context()->GetModel<IWarehouseModel>()->GetAmount(articleId)}, color);
}

void SendToTripTargetGenericInfoPanelBehaviour::OpenGemShop() {
  Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::Gems);
}

void SendToTripTargetGenericInfoPanelBehaviour::OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent& event) {
  const JobData* job = TripTargets::AsJob(_tripTarget);
  // Destinations, jobs without an article and single expeditions have nothing to animate.
  if (job == nullptr || job->AssociatedArticleId() == 0 || job->JobType->IsSingleExpedition) return;
  const engine::Ref<ITrainModel> trains = Context()->GetModel<ITrainModel>();
  const Shared<TrainData> train = trains->GetById(event.TrainId);
  // The event carries just an id, and the lookup may find no train for it.
  if (!train) return;
  // The amount is the train's power, but the count stays hidden, so the flight shows the kind of
  // goods and not a number.
  Context()->ArticleAnimatorManager->AnimateCollect(
      {job->AssociatedArticleId(), trains->StatCalculator().GetPower(*train)},
      Article1->ArticleImage->GetTransform().Position(), {.ShowCount = false, .Target = TargetForArticleAnimation});
}
