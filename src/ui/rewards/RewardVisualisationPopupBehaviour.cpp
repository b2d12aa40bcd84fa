/*
 * Presents a single reward item in detail, with a name, a description, a picture and extra
 * elements that depend on its kind. Init clears the popup, then InitItem picks the method for the
 * item's type. Unlocked content and containers can lead on to another kind, so several paths end
 * in InitTrain. The methods switch on only what they need and rely on the clearing before them to
 * hide the rest.
 */
#include "ui/rewards/RewardVisualisationPopupBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/AvatarDefinition.h"
#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/TrainLevelDefinition.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "ui/shop2019/rewards/OfferElements.h"

void RewardVisualisationPopupBehaviour::Init(const ItemVO& rewardItem,
                                             const std::optional<std::string>& customDescription) {
  // Has to come first: without it, the era, capacity and background colour of a train would still
  // be there when a building is shown next.
  Clear();
  InitItem(rewardItem);
  // Comes after InitItem, which may write a description of its own. An empty custom text still
  // replaces that one; only a missing one keeps it.
  if (customDescription) DescriptionText->Value = *customDescription;
}

void RewardVisualisationPopupBehaviour::Clear() {
  RarityAndRegionElement->Object().SetActive(false);
  EraElement->Object().SetActive(false);
  CapacityElement->Object().SetActive(false);
  PopulationElement->Object().SetActive(false);
  Background->Color = DefaultColor;
  SetName("");
  // Two null sprites hide both images.
  SetSprite(nullptr, nullptr);
}

void RewardVisualisationPopupBehaviour::InitItem(const ItemVO& item) {
  switch (item.Id) {
    case ItemType::Container: return InitContainer(item.Value);
    case ItemType::CityBuilding: return InitCityBuilding(item.Value);
    // A capacity of 0 means that none is given, and InitTrain then takes the power at level 1.
    case ItemType::Train: return InitTrain(item.Value, 0);
    case ItemType::DestinationMultiplier: return InitDestinationMultiplier(item.Value, item.Amount);
    case ItemType::UnlockedContent: return InitUnlockedContent(item.Value);
    case ItemType::GenerateJob:
      // For this type the job location's id is in Amount, not in Value. Zero or less leaves the
      // popup as Clear left it.
      if (item.Amount > 0) InitJobLocation(item.Amount);
      return;
    default: return NotSupported();
  }
}

// The content row points on to another definition, and its ContentType decides which table
// ContentId belongs to. An unlisted type shows nothing further, whereas InitItem calls
// NotSupported for one.
void RewardVisualisationPopupBehaviour::InitUnlockedContent(std::int32_t contentId) {
  const Row<UnlockedContentDefinition> content = Context()->Definitions().Get<UnlockedContentDefinition>(contentId);
  switch (content->ContentType) {
    case UnlockedContentType::Train: return InitTrain(content->ContentId, 0);
    case UnlockedContentType::Destination: return InitDestination(content->ContentId);
    case UnlockedContentType::JobLocation: return InitJobLocation(content->ContentId);
    case UnlockedContentType::Avatar: return InitAvatar(content->ContentId);
    default: return;
  }
}

void RewardVisualisationPopupBehaviour::InitContainer(std::int32_t containerId) {
  const Row<ContainerDefinition> container = Context()->Definitions().Get<ContainerDefinition>(containerId);
  // A container tied to a train is shown as that train, with the container's Power as capacity; a
  // Power of 0 falls back to the level 1 value. Only the others use the name and sprite of their
  // container type.
  if (container->TrainId != 0) return InitTrain(container->TrainId, container->Power);
  const Row<ContainerTypeDefinition> type = container->ContainerTypeId();
  SetName(LocalizationProvider::Translate(type->LocaKey));
  SetSprite(Context()->AssetManager->GetSprite(type->SpriteId), nullptr);
}

void RewardVisualisationPopupBehaviour::InitCityBuilding(std::int32_t cityBuildingId) {
  const Row<CityBuildingDefinition> building = Context()->Definitions().Get<CityBuildingDefinition>(cityBuildingId);
  SetName(LocalizationProvider::Translate(building->LocaKey));
  // The starting population chooses the sprite and is also the number shown below.
  SetSprite(Context()->AssetManager->GetCityBuildingSprite(*building, building->StartingPopulationAmount), nullptr);
  PopulationElement->Object().SetActive(true);
  PopulationElement->Init(building->StartingPopulationAmount);
}

// Used for trains given directly, unlocked or brought by a container. Of the three, only a
// container can bring a capacity other than 0.
void RewardVisualisationPopupBehaviour::InitTrain(std::int32_t trainId, std::int32_t capacity) {
  const Definitions& definitions = Context()->Definitions();
  const Row<TrainDefinition> train = definitions.Get<TrainDefinition>(trainId);
  SetNameAndDescription(LocalizationProvider::Translate(train->LocaKey), "");
  SetSprite(nullptr, Context()->AssetManager->GetTrainSprite(*train));
  RarityAndRegionElement->Object().SetActive(true);
  RarityAndRegionElement->Init(*train);
  EraElement->Object().SetActive(true);
  EraElement->Init(train->Era);

  // Power depends on both level and rarity: the level picks the row, the train's rarity the value
  // within it.
  const auto powerAt = [&](std::int32_t level) {
    return definitions.Get<TrainLevelDefinition>(level)->GetPowerByRarity(train->Rarity);
  };
  CapacityElement->Object().SetActive(true);
  // Say the power is 12 at level 1 and 120 at the top level: a capacity of 0 passes 12 and 120, a
  // capacity of 40 passes 40 and 120.
  CapacityElement->Init(capacity != 0 ? capacity : powerAt(1), powerAt(train->MaxLevel));
  // The numeric value of the rarity serves as the id of its definition row, so the two must stay
  // in step. Clear resets this colour for the next item.
  Background->Color = definitions.Get<RarityDefinition>(static_cast<std::int32_t>(train->Rarity))->UiBackgroundColor();
}

// The picture is that of the destination's article, not of the destination itself. The region's
// name is translated first and then put into the description, while the multiplier goes into the
// name.
void RewardVisualisationPopupBehaviour::InitDestinationMultiplier(std::int32_t destinationId, std::int32_t multiplier) {
  const Row<DestinationDefinition> destination = Context()->Definitions().Get<DestinationDefinition>(destinationId);
  const std::string& regionKey = Context()->Definitions().Get<RegionDefinition>(destination->RegionId)->LocaKey;
  SetNameAndDescription(LocalizationProvider::Translate("GUI475", multiplier),
                        LocalizationProvider::Translate("GUI453", LocalizationProvider::Translate(regionKey)));
  SetSprite(nullptr, Context()->AssetManager->GetArticleSprite(destination->ArticleId));
}

// Here the destination's own name and sprite are used, and its article appears only by name in the
// description.
void RewardVisualisationPopupBehaviour::InitDestination(std::int32_t destinationId) {
  const Row<DestinationDefinition> destination = Context()->Definitions().Get<DestinationDefinition>(destinationId);
  const std::string& articleKey = Context()->Definitions().Get<ArticleDefinition>(destination->ArticleId)->LocaKey;
  SetNameAndDescription(LocalizationProvider::Translate(destination->LocaKey),
                        LocalizationProvider::Translate("GUI459", LocalizationProvider::Translate(articleKey)));
  SetSprite(nullptr, Context()->AssetManager->GetSprite(destination->SpriteId));
}

// Name and description are the same for every location, so only the contractor's picture tells
// them apart.
void RewardVisualisationPopupBehaviour::InitJobLocation(std::int32_t jobLocationId) {
  const Row<JobLocationDefinition> location = Context()->Definitions().Get<JobLocationDefinition>(jobLocationId);
  SetNameAndDescription(LocalizationProvider::Translate("GUI451"), LocalizationProvider::Translate("GUI540"));
  SetSprite(nullptr, Context()->AssetManager->GetContractorSprite(location->ContractorId));
}

// As with job locations, the texts are fixed and the picture alone shows which avatar it is.
void RewardVisualisationPopupBehaviour::InitAvatar(std::int32_t avatarId) {
  const Row<AvatarDefinition> avatar = Context()->Definitions().Get<AvatarDefinition>(avatarId);
  SetNameAndDescription(LocalizationProvider::Translate("GUI872"), LocalizationProvider::Translate("GUI873"));
  SetSprite(nullptr, Context()->AssetManager->GetSprite(avatar->SpriteName));
}

// Writes both texts at once, so an empty description, as trains pass it, removes the one before.
void RewardVisualisationPopupBehaviour::SetNameAndDescription(const std::string& name, const std::string& description) {
  NameText->Value = name;
  DescriptionText->Value = description;
}

// An image is visible only if it gets a sprite. The callers here pass at most one: containers and
// buildings use the big one, while trains, destinations, contractors and avatars go to TrainImage.
void RewardVisualisationPopupBehaviour::SetSprite(const engine::Ref<engine::Sprite>& bigSprite,
                                                  const engine::Ref<engine::Sprite>& smallSprite) {
  MainImage->Object().SetActive(static_cast<bool>(bigSprite));
  MainImage->Sprite = bigSprite;
  TrainImage->Object().SetActive(static_cast<bool>(smallSprite));
  TrainImage->Sprite = smallSprite;
}
