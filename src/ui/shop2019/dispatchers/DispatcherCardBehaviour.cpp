/*
 * Holds what the dispatcher cards share: the flight of a bought dispatcher from the pressed
 * button, the short punch of a transform, and a portrait put into several images at once.
 */
#include "ui/shop2019/dispatchers/DispatcherCardBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/tweens/Tween.h"
#include "model/values/SpecialArticles.h"

void DispatcherCardBehaviour::StartDispatcherPurchasedAnimation(const engine::Component& button) {
  Context()->ArticleAnimatorManager->AnimateCollect({SpecialArticles::ShipPilotVisual, 1},
                                                    button.GetTransform().Position());
  Punch(GetTransform());
}

void DispatcherCardBehaviour::Punch(engine::Transform& transform) {
  // A punch cut off halfway would leave an odd scale behind. Ending it and going back to 1 lets
  // quick repeats start from the same size instead of adding up.
  engine::KillTweens(transform);
  transform.SetLocalScale({1, 1, 1});
  engine::PunchScale(transform, {0.1f, 0.1f, 0.1f}, 0.5f, 1, 0).Start();
}

void DispatcherCardBehaviour::ShowPortrait(const std::vector<engine::Ref<engine::Image>>& images,
                                           const std::string& assetName) {
  for (const auto& image : images) image->Sprite = Context()->AssetManager->GetDispatcherSprite(assetName);
}
