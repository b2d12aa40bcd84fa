#include "ui/framework/game/markers/GenericImageTextMarkerBehaviour.h"

#include "utils/scene/GameObjectUtils.h"

void GenericImageTextMarkerBehaviour::Init(const engine::Ref<engine::Sprite>& image, const std::string& text,
                                           Size imageSize, engine::Delegate<> onClick) {
  SetMainImage(image);
  MainText->Value = text;
  MainMarkerImage->GetRect().SetSizeDelta(engine::Vector2(static_cast<float>(imageSize)));
  MainMarkerImage->TakesTouches = static_cast<bool>(onClick);
  GameObjectUtils::SetOnClickListener(MainButton, std::move(onClick));
}
