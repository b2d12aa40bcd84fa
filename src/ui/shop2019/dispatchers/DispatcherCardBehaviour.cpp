#include "ui/shop2019/dispatchers/DispatcherCardBehaviour.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/tweens/Tween.h"
#include "model/values/SpecialArticles.h"

bool DispatcherCardBehaviour::Purchase(const CommandInput& input, const engine::Component& button) {
  const auto dispatchers = Context()->GetModel<IDispatcherModel>();
  const std::int32_t slotsBefore = dispatchers->GetTrainSlots(Context()->ServerTime());
  Context()->ProcessCommand(input);
  if (dispatchers->GetTrainSlots(Context()->ServerTime()) <= slotsBefore) return false;

  StartDispatcherPurchasedAnimation(button.GetTransform().Position());
  return true;
}

void DispatcherCardBehaviour::StartDispatcherPurchasedAnimation(engine::Vector3 from) {
  Context()->ArticleAnimatorManager->AnimateCollect({SpecialArticles::ShipPilotVisual, 1}, from);
  Punch(GetTransform());
}

void DispatcherCardBehaviour::Punch(engine::Transform& transform) {
  engine::KillTweens(transform);
  transform.SetLocalScale({1, 1, 1});
  engine::PunchScale(transform, {0.1f, 0.1f, 0.1f}, 0.5f, 1, 0);
}

void DispatcherCardBehaviour::ShowPortrait(const std::vector<engine::Ref<engine::Image>>& images,
                                           const std::string& assetName) {
  for (const auto& image : images) image->Sprite = Context()->AssetManager->GetDispatcherSprite(assetName);
}
