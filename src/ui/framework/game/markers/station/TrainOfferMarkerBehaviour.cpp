/*
 * Fills the marker with its picture and click action and hands the expiry time to the countdown,
 * which runs it.
 */
#include "ui/framework/game/markers/station/TrainOfferMarkerBehaviour.h"

#include "ui/framework/texts/CountdownBehaviour.h"

void TrainOfferMarkerBehaviour::Init(const engine::Ref<engine::Sprite>& sprite, DateTime expiresAt,
                                     engine::Delegate<> onClick) {
  SetMainImage(sprite);
  _countdown->Init(expiresAt);
  _clickAction = std::move(onClick);
}
