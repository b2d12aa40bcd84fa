/*
 * Holds the steps that the warehouse upgrade popups share. OnOpenPopup shows the current capacity
 * and hands over to the subclass's InitContent, which uses ShowPopulation and InitRequirements for
 * its part. A confirmed payment ends in OnUpgradeConfirmed, which issues the command.
 */
#include "ui/popups/production/warehouse/UpgradeWarehousePopupBase.h"

#include "app/audio/SoundManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/warehouse/WarehouseCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/RichTextUtils.h"

void UpgradeWarehousePopupBase::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  CurrentCapacity->Value = std::to_string(Context()->GetModel<IWarehouseModel>()->Capacity());
  InitContent();
}

bool UpgradeWarehousePopupBase::ShowPopulation(std::int32_t have, std::int32_t need) {
  PopulationRequirement->SetActive(need > 0);
  const std::string count = std::to_string(have);
  // Only the count at hand is coloured: 80 of 100 reads "80 / 100" with the 80 marked, and the
  // method returns false.
  PopulationCountText->Value =
      fmt::format("{} / {}", have < need ? RichTextUtils::Colorize(count, NotEnoughPopulationColor) : count, need);
  return have >= need;
}

void UpgradeWarehousePopupBase::InitRequirements(std::span<const ArticleVO> articles) {
  // The old rows go back to the pool first, or a second filling would add to them.
  ObjectPool::ReturnChildrenInstancesToPool(*RequirementsParent, RequirementPrefab);
  for (const ArticleVO& article : articles)
    ObjectPool::RetrieveInstanceFromPool(*RequirementsParent, RequirementPrefab).Init(article, true);
}

void UpgradeWarehousePopupBase::OnUpgradeConfirmed(bool forGems) {
  // The popup closes before the command runs, whatever its result; only the sound waits for
  // success.
  OnClosePopup();
  const bool isUpgraded = forGems ? Context()->ProcessCommand(UpgradeWarehouseForGemsInput{})
                                  : Context()->ProcessCommand(UpgradeWarehouseInput{});
  if (isUpgraded) Context()->SoundManager->PlayAudioClip(GenericAudioClip::upgrade_building);
}
