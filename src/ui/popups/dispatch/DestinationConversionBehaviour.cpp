/*
 * Shows a destination's article with its multiplier, and fills the fields only when the multiplier
 * is not 1.
 */
#include "ui/popups/dispatch/DestinationConversionBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/destinations/DestinationData.h"

void DestinationConversionBehaviour::Init(const DestinationData& destination) {
  Object().SetActive(destination.PowerMultiplier() != 1);
  if (!Object().IsActiveSelf()) return;
  // The test is for a difference, not an increase: 3 against a defined 2 gets BoostedColor, and so
  // would 2 against 3.
  const bool isBoosted = destination.PowerMultiplier() != destination.Definition->Multiplier;
  ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(destination.ArticleId());
  ArticleCountText->Value = std::to_string(destination.PowerMultiplier());
  ArticleCountText->Color = isBoosted ? BoostedColor : engine::Color{1, 1, 1, 1};
}
