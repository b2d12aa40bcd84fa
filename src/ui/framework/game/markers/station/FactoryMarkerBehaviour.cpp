/*
 * Shows a factory's production and any special offer that would unlock its content. The two parts
 * refresh separately: EvaluateOffer on offer and unlock events and at an offer's expiry,
 * UpdateData on events of this factory. In between, Update moves only the countdown and the
 * slider, until FactoryInfo says that its snapshot is due for renewal.
 */
#include "ui/framework/game/markers/station/FactoryMarkerBehaviour.h"

#include "app/audio/SoundManager.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/factories/FactoryModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/conditions/ShopOfferUtils.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

// Defined here rather than in the header because its uses are in Init below. Each event type needs
// a FactoryId; events of other factories are ignored.
template <class E>
void FactoryMarkerBehaviour::OnFactoryChanged(const E& event) {
  if (_factoryData && event.FactoryId == _factoryData->Id()) UpdateData();
}

void FactoryMarkerBehaviour::Init(const MarkerArgs& args) {
  _factoryData = Context()->GetModel<IFactoryModel>()->GetFactory(ArgumentAt<std::int32_t>(args, 0));
  _clickAction = ArgumentAt<engine::Delegate<>>(args, 1);
  // Without a factory nothing is registered, and the null pointer keeps Update and OnEnable idle.
  if (!_factoryData) return;
  RegisterEvent<&FactoryMarkerBehaviour::OnOffersChanged<ShopModel::OnSpecialOfferReceivedEvent>>();
  RegisterEvent<&FactoryMarkerBehaviour::OnOffersChanged<UnlockedContentModel::OnContentUnlocked>>();
  RegisterEvent<&FactoryMarkerBehaviour::OnFactoryChanged<FactoryModel::OnProductCollectedEvent>>();
  RegisterEvent<&FactoryMarkerBehaviour::OnFactoryChanged<FactoryModel::OnProductOrderChangedEvent>>();
  RegisterEvent<&FactoryMarkerBehaviour::OnFactoryChanged<FactoryModel::OnSlotsCountChangedEvent>>();
  EvaluateOffer();
  UpdateData();
}

void FactoryMarkerBehaviour::OnEnable() {
  if (_factoryData) UpdateData();
}

void FactoryMarkerBehaviour::EvaluateOffer() {
  if (!_factoryData) return;
  const std::int32_t content = _factoryData->Definition->UnlockedBy;
  // Content 0 counts as not unlocked, and the model is not asked about it.
  const bool isUnlocked = content != 0 && Context()->GetModel<IUnlockedContentModel>()->IsUnlocked(content);
  const auto offer = ShopOfferUtils::GetFirstSpecialOfferFor(ItemType::UnlockedContent, content, *Context());
  const bool isOffered = !isUnlocked && !SpecialOfferExtensions::IsNullOrEmpty(offer);
  OfferMarkerHolder->SetActive(isOffered);
  // Calls itself again when the offer expires, so the holder can go without any event. The offer
  // is dereferenced only after the check for an empty one.
  if (isOffered) ScheduleOnce<&FactoryMarkerBehaviour::EvaluateOffer>(offer->GroupData->Availability().ExpiresAt);
}

void FactoryMarkerBehaviour::UpdateData() {
  FactoryInfo.Update(*_factoryData, Context()->ServerTime());
  const Shared<ProductOrder> current = FactoryInfo.CurrentProduct();
  InprogressArticleHolder->SetActive(static_cast<bool>(current));
  if (current) {
    // An order without a finish time gets the exclamation mark instead of its article.
    InProgressArticleImage->Sprite =
        current->FinishTime ? GetArticleSprite(current->Product.Id) : ExclamationMarkSprite;
  }
  const auto& finished = FactoryInfo.FinishedProducts;
  FinishedArticleHolder->SetActive(!finished.empty());
  // One finished product shows just its picture; from two on the extra image appears too.
  FinishedArticleMultipleImage->Object().SetActive(finished.size() > 1);
  if (!finished.empty()) FinishedArticleImage->Sprite = GetArticleSprite(finished.front()->Product.Id);
  UpdateProgress();
}

void FactoryMarkerBehaviour::UpdateProgress() {
  const bool isRunning = FactoryInfo.IsInProduction();
  RemainingTime->Object().SetActive(isRunning);
  ProgressSliderImage->Object().SetActive(isRunning);
  if (!isRunning) return;
  const TimeSpan remaining = FactoryInfo.GetProductRemainingTime(Context()->ServerTime());
  // Relies on a current product being there whenever IsInProduction is true.
  const double total = FactoryInfo.CurrentProduct()->CraftTime.TotalSeconds();
  RemainingTime->Value = FormatExtensions::FormatTime(remaining);
  // With a craft time of 200 seconds and 50 remaining, the fill is 1 - 50/200 = 0.75. A craft time
  // of zero counts as full, which avoids dividing by zero.
  ProgressSliderImage->FillAmount = total > 0 ? static_cast<float>(1 - remaining.TotalSeconds() / total) : 1;
}

void FactoryMarkerBehaviour::Update() {
  if (!_factoryData || !UpdateState::LowPriorityPrimeUpdate()) return;
  if (!FactoryInfo.ShouldUpdate(Context()->ServerTime())) return UpdateProgress();
  // The sound belongs to this path alone; refreshes from events or OnEnable call UpdateData
  // directly and stay silent.
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::product_finished);
  UpdateData();
}
