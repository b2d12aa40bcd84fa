/*
 * Fills the header from a kind of train and, if the player owns one, from the train itself, which
 * may change the region shown and the new mark. The event parts come last, because a layout can do
 * without them.
 */
#include "ui/popups/depot/DepotTrainHeaderBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/EraDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/regions/RegionModel.h"
#include "ui/hud/containers/TrainLooks.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"

void DepotTrainHeaderBehaviour::Init(const TrainDefinition& definition, const Shared<TrainData>& train) {
  const PresentationContext& context = *Context();
  const auto rarity = TrainLooks::RarityOf(definition, context);
  const auto era = context.Definitions().Get<EraDefinition>(definition.Era);
  // The train's own region wins when it differs: a kind of region 1 owned in region 3 shows region
  // 3. Without a train, the kind's default is used.
  const auto region = train && train->Region() != definition.Region
                          ? context.GetModel<IRegionModel>()->GetRegionByOrdering(train->Region())
                          : TurntableInfoPanelBehaviour::GetDefaultRegion(definition, context);

  // Reads the mark and clears it in one step, so a second Init for the same train hides the
  // indicator.
  NewIndicator->SetActive(train && std::exchange(train->IsNew, false));
  TrainNameText->Value = LocalizationProvider::Translate(definition.LocaKey);
  RarityPair.Set(context.AssetManager->GetSprite(rarity->SpriteId), LocalizationProvider::Translate(rarity->LocaKey));
  EraPair.Set(context.AssetManager->GetSprite(era->SpriteId), LocalizationProvider::Translate(era->LocaKey));
  RegionIdText->Value = std::to_string(region->Ordering);
  RegionNameText->Value = LocalizationProvider::Translate(region->LocaKey);

  if (!EventShipIndicator || !EventLogo) return;
  EventShipIndicator->SetActive(definition.EventId > 0);
  if (definition.EventId > 0) EventLogo->Sprite = TrainLooks::EventSprite(definition, context);
}
