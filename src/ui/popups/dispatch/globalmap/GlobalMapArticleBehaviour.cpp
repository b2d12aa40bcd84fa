/*
 * Draws an article on a region's card and turns a tap into travel. Init stores the article, region
 * and lock state that OnClick later uses to choose between the region and the exact destination.
 * The limited variant builds on the same Init and lays a partly filled picture over the article
 * while its destination is used up.
 */
#include "ui/popups/dispatch/globalmap/GlobalMapArticleBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "ui/popups/dispatch/globalmap/GlobalMapUtils.h"

void GlobalMapArticleBehaviour::Init(const Row<ArticleDefinition>& definition, std::int32_t regionId, bool isLocked) {
  _definition = definition;
  _regionId = regionId;
  _isLocked = isLocked;
  ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(definition->Id);
  // Null takes off the locked material that an earlier Init may have set on this instance.
  ArticleImage->Material = isLocked ? LockedMaterial : nullptr;
  engine::StateColors colors = ArticleButton->Colors;
  // The button only looks disabled when locked; it still takes taps, which OnClick sends to the
  // region.
  colors.Normal = isLocked ? colors.Disabled : engine::Color{1, 1, 1, 1};
  ArticleButton->Colors = colors;
  ArticleButton->OnClick.Set(engine::Bind<&GlobalMapArticleBehaviour::OnClick>(this));
}

void GlobalMapArticleBehaviour::OnClick() {
  const Definitions& definitions = Context()->Definitions();
  if (_isLocked || !GlobalMapUtils::IsVisited(_regionId))
    return GlobalMapUtils::TravelTo(definitions.Get<RegionDefinition>(_regionId));
  // Both ids must match, as another region may give the same article. Without a match the tap does
  // nothing.
  const auto destination = definitions.Find<DestinationDefinition>(
      [&](const DestinationDefinition& row) { return row.ArticleId == _definition->Id && row.RegionId == _regionId; });
  if (destination) Context()->ScreenNavigatorManager->NavigateToLocation(destination->LocationId, {.ZoomIn = true});
}

void GlobalMapLimitedArticleBehaviour::Init(const Row<ArticleDefinition>& definition, std::int32_t regionId,
                                            bool isLocked, bool isAvailable, float fillAmount) {
  // Has to come first: it sets the sprite copied below and the material that the next line may
  // replace.
  GlobalMapArticleBehaviour::Init(definition, regionId, isLocked);
  if (!isAvailable) ArticleImage->Material = LockedMaterial;
  ArticleImageFill->Sprite = *ArticleImage->Sprite;
  ArticleImageFill->FillAmount = fillAmount;
  // With `fillAmount` 0.4 on an unlocked, used-up destination, the fill covers 0.4 of the picture;
  // a locked or available one shows no fill.
  ArticleImageFill->Object().SetActive(!isLocked && !isAvailable);
}
