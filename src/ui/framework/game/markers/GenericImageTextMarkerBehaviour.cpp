/*
 * Fills a marker with picture, text, size and an optional click action, which goes to its button.
 */
#include "ui/framework/game/markers/GenericImageTextMarkerBehaviour.h"

void GenericImageTextMarkerBehaviour::Init(const engine::Ref<engine::Sprite>& image, const std::string& text,
                                           Size imageSize, engine::Delegate<> onClick) {
  SetMainImage(image);
  MainText->Value = text;
  // The enum's value is the edge itself: Small gives 150 by 150.
  MainMarkerImage->GetRect().SetSizeDelta(engine::Vector2(static_cast<float>(imageSize)));
  // Read before the move below, which may leave the delegate empty.
  MainMarkerImage->TakesTouches = static_cast<bool>(onClick);
  MainButton->OnClick.Set(std::move(onClick));
}
