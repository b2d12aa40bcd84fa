/*
 * Fills one container's entry in the list of chances. Init takes name and icon from the
 * container's type row and the chances from the container itself, then RefreshPartAmounts switches
 * the part-related objects and writes the counts.
 */
#include "ui/popups/containers/ContainerChanceElementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/ContainerTypeDefinition.h"
#include "model/shop/ShopModel.h"
#include "ui/hud/containers/RarityDropChancePanelBehaviour.h"

void ContainerChanceElementBehaviour::Init(const ContainerDefinition& containerDefinition) {
  const Row<ContainerTypeDefinition> type = containerDefinition.ContainerTypeId();
  ContainerType->Value = LocalizationProvider::Translate(type->LocaKey);
  Icon->Sprite = Context()->AssetManager->GetSprite(type->SpriteId);
  // A container that also holds trains shows the train chances, even if it has parts as well.
  Chances->InitNormalized(containerDefinition.IsTrainPartsOnlyContainer() ? containerDefinition.TrainPartRarityChance()
                                                                          : containerDefinition.TrainRarityChance());
  RefreshPartAmounts(containerDefinition);
}

void ContainerChanceElementBehaviour::RefreshPartAmounts(const ContainerDefinition& containerDefinition) {
  for (const auto& object : WithParts) object->SetActive(containerDefinition.HasAnyTrainParts());
  if (WithoutParts) WithoutParts->SetActive(!containerDefinition.HasAnyTrainParts());
  const auto counts = Context()->GetModel<IShopModel>()->CalculateContainerPartsCount(containerDefinition);
  // The labels set the length: with four labels and three counts the last one reads "0x", and
  // surplus counts are not shown.
  for (std::size_t i = 0; i < PartsCounts.size(); ++i) {
    PartsCounts[i]->Value = fmt::format("{}x", i < counts.size() ? counts[i] : 0);
  }
}
