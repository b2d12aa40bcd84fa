#pragma once
#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/PresentationDefinition.h"

/// The picture behind the popup of an event or a contest, hidden when that has none.
class BackgroundImageBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> Background;

  void Set(const PresentationDefinition& presentation) const {
    if (!Background) return;
    const bool hasPicture = !presentation.BackgroundSpriteId.empty();
    if (hasPicture) Background->Sprite = Context()->AssetManager->GetSprite(presentation.BackgroundSpriteId);
    Background->Object().SetActive(hasPicture);
  }

  BOOST_DESCRIBE_CLASS(BackgroundImageBehaviour, (), (Background), (), ())
};
