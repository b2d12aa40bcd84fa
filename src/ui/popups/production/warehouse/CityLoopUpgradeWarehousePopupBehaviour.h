/*
 * Upgrade popup of the city loop: the base supplies the capacity, population and price display,
 * and this class adds a help button and payment of the whole price.
 */
#pragma once
#include <span>

#include "engine/ui/Button.h"
#include "model/values/ArticleVO.h"
#include "ui/popups/production/warehouse/UpgradeWarehousePopupBase.h"

/// Gems can stand in for what is missing.
class CityLoopUpgradeWarehousePopupBehaviour : public UpgradeWarehousePopupBase {
  void InitContent() override;
  void OnUpgradeButtonClicked(std::span<const ArticleVO> price);

  engine::Ref<engine::Button> HelpButton, UpgradeButton;

  BOOST_DESCRIBE_CLASS(CityLoopUpgradeWarehousePopupBehaviour, (UpgradeWarehousePopupBase), (), (),
                       (HelpButton, UpgradeButton))
};
