/*
 * Fills the small icons and badges of offer cards from items, definition ids or plain numbers.
 * Where an id comes in, Init resolves it through the definitions to a sprite or a text and writes
 * that into the element's widgets. Two local helpers keep region numbers and rarity sprites alike
 * wherever they appear. Several of the Init methods also switch their object on, so a badge hidden
 * earlier comes back once it is filled.
 */
#include "ui/shop2019/rewards/OfferElements.h"

#include <fmt/format.h>

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/EraDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/TrainLevelDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"

namespace {

// The event region is a marker and not a number to show, so the player's own region replaces it.
// For a player whose region has Ordering 4, the marker gives 4, while region 2 gives 2.
std::string RegionText(std::int32_t region, const PresentationContext& context) {
  return std::to_string(region == TrainModel::EVENT_TRAIN_REGION ? context.GetModel<IPlayerModel>()->Region()->Ordering
                                                                 : region);
}

engine::Ref<engine::Sprite> RaritySprite(const TrainDefinition& train, const PresentationContext& context) {
  // The enum value of the rarity doubles as the id of its definition, so the two have to stay in
  // step.
  const auto rarity = context.Definitions().Get<RarityDefinition>(static_cast<std::int32_t>(train.Rarity));
  return context.AssetManager->GetSprite(rarity->SpriteId);
}

}  // namespace

void ShopRewardBigContainerIconElementBehaviour::Init(const ItemVO& item, std::int32_t count) {
  // The item's value is a container id only for this type, so other items must stop before the
  // lookup.
  if (item.Id != ItemType::Container) {
    CountText->Value = "error";
    return;
  }
  const auto container = Context()->Definitions().Get<ContainerDefinition>(item.Value);
  const auto type = container->ContainerTypeId();
  // A single container gets no number: a count of 1 gives an empty text, a count of 3 gives 3x.
  const std::string number = count > 1 ? fmt::format("{}x", count) : "";
  CountText->Value = ShowName ? number + " " + LocalizationProvider::Translate(type->LocaKey) : number;
  // Set in both directions, because a reused element may have been hidden by its last use. Only a
  // lone container without a name hides the text.
  CountText->Object().SetActive(count > 1 || ShowName);

  // One flag picks both the state and the image, so the sprite lands in the image that goes with
  // the state.
  const bool holdsParts = container->IsTrainPartsOnlyContainer();
  ContainerTypeStateMachine->SetState(holdsParts ? PartsState : TrainState);
  (holdsParts ? PartsContainerImage : TrainContainerImage)->Sprite = Context()->AssetManager->GetSprite(type->SpriteId);
  // The handler holds its own copy of the row and nothing of the element, so a tap does not depend
  // on the element's fields.
  TemporaryViewInfoButton->OnClick.Set(
      [container] { Context()->PopupManager->Open<ShopDetailPopup2019Behaviour>()->Init(container); });
}

void ShopRewardTrainIconElementBehaviour::Init(std::int32_t trainDefinitionId) {
  TrainThumbnail->Sprite =
      Context()->AssetManager->GetTrainSprite(*Context()->Definitions().Get<TrainDefinition>(trainDefinitionId));
}

void ShopOfferPackArticleElementBehaviour::Init(const ItemVO& item) {
  const ItemVisualData visuals = ItemExtensions::GetVisuals(item, *Context());
  ImageText.Set(visuals.Sprite, std::to_string(item.Amount));
  OfferDisplay::SetText(ArticleName, LocalizationProvider::Translate(visuals.Name));
}

void ShopOfferPackRarityElementBehaviour::Init(std::int32_t trainDefinitionId) {
  RarityImage->Sprite = RaritySprite(*Context()->Definitions().Get<TrainDefinition>(trainDefinitionId), *Context());
  // Brings back a badge that was switched off before.
  Object().SetActive(true);
}

void RarityAndRegionElementBehaviour::Init(const TrainDefinition& train) {
  RarityImage->Sprite = RaritySprite(train, *Context());
  RegionIdLabel->Value = RegionText(train.Region, *Context());
}

void RegionElementBehaviour::Init(std::int32_t region) {
  RegionNumberText->Value = RegionText(region, *Context());
  Object().SetActive(true);
}

void CapacityElementBehaviour::Init(std::int32_t count) {
  CapacityCountText->Value = std::to_string(count);
  Object().SetActive(true);
}

void CapacityElementBehaviour::Init(std::int32_t count, std::int32_t maximum) {
  // A count of 40 and a maximum of 120 read 40/120.
  CapacityCountText->Value = fmt::format("{}/{}", count, maximum);
  Object().SetActive(true);
}

void CapacityElementBehaviour::Init(const TrainDefinition& train, std::int32_t containerPower) {
  // The larger of base power and container power counts: base 30 and container 50 give 50, and
  // with 90 at the last level the text reads 50/90. A container power of 0 thus leaves a positive
  // base power as it is.
  Init(std::max(Context()->GetModel<ITrainModel>()->StatCalculator().GetBasePower(train), containerPower),
       Context()->Definitions().Get<TrainLevelDefinition>(train.MaxLevel)->GetPowerByRarity(train.Rarity));
}

void EraElementBehaviour::Init(std::int32_t eraId) {
  // The row is used without a check, so the id has to exist in the definitions.
  EraImage->Sprite = Context()->AssetManager->GetSprite(Context()->Definitions().Get<EraDefinition>(eraId)->SpriteId);
}
