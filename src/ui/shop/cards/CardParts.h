#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "ui/framework/game/buttons/BuyButtonStrategies.h"

/// What the cards of the scrolling shop do alike. A part that a template leaves out is skipped.
namespace CardParts {

/// Says whether the part is there and shown.
template <class T>
bool Show(const engine::Ref<T>& part, bool isShown) {
  if (!part) return false;
  if constexpr (std::same_as<T, engine::SceneObject>) {
    part->SetActive(isShown);
  } else {
    part->Object().SetActive(isShown);
  }
  return isShown;
}

/// Hidden without an id.
bool ShowSprite(const engine::Ref<engine::Image>& image, const std::string& spriteId);
/// Testers see the id behind the name.
void SetName(const engine::Ref<engine::Text>& label, const std::string& name, std::int32_t id);

inline engine::Vector2 SizeOf(const engine::Component& card) { return card.GetTransform().AsRect()->Size(); }

/// Makes it a claim, video or price button, as the price has it.
void SellFor(BuyButtonBehaviour& button, ArticleVO price, VideoRewardType video, const AvailabilityTest& isAvailable,
             engine::Delegate<> onPaid, engine::Delegate<> onRefused = {});
/// A new dispatcher flies from the card to the counter.
void FlyDispatcherFrom(const engine::Component& card, Dispatcher category);
/// For a tap on what cannot be bought yet.
void SayLocked();
/// For what has no price in articles.
void ShowNotForSale(ButtonBehaviour& button);

}  // namespace CardParts
