/*
 * Common base of the warehouse upgrade popups. It owns the display of capacity, population and
 * price, while a subclass supplies its own button and way of paying through InitContent.
 */
#pragma once
#include <span>

#include "engine/ui/Text.h"
#include "model/values/ArticleVO.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class RequiredArticleElementBehaviour;

/// The next level of the warehouse: its room, the population that it needs, and its price.
class UpgradeWarehousePopupBase : public GamePopupBehaviour {
 public:
  void OnOpenPopup(const PopupArgs& args) override;

 protected:
  // Called last in OnOpenPopup, when CurrentCapacity is already set.
  virtual void InitContent() = 0;
  /// Says whether there are enough.
  bool ShowPopulation(std::int32_t have, std::int32_t need);
  void InitRequirements(std::span<const ArticleVO> articles);
  // The flag chooses between the command that pays with gems and the plain one.
  void OnUpgradeConfirmed(bool forGems);

  // AdditionalCapacity is left to the subclass, which decides whether it shows a gain or the new
  // total.
  engine::Ref<engine::Text> CurrentCapacity, AdditionalCapacity, PopulationCountText;
  engine::Ref<engine::SceneObject> PopulationRequirement;
  engine::Color NotEnoughPopulationColor{1, 0, 0, 1};
  engine::Ref<engine::Transform> RequirementsParent;
  engine::Ref<RequiredArticleElementBehaviour> RequirementPrefab;

  BOOST_DESCRIBE_CLASS(UpgradeWarehousePopupBase, (GamePopupBehaviour), (),
                       (CurrentCapacity, AdditionalCapacity, PopulationCountText, PopulationRequirement,
                        NotEnoughPopulationColor, RequirementsParent, RequirementPrefab),
                       ())
};
