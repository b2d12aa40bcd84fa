#pragma once
#include "model/values/ArticleVO.h"
#include "ui/popups/production/warehouse/UpgradeWarehousePopupBase.h"

class BuyButtonPrefabBehaviour;

/// The first article of the price stands on its button.
class UpgradeWarehousePopupBehaviour : public UpgradeWarehousePopupBase {
  void InitContent() override;
  void OnUpgradeButtonClick(ArticleVO price);

  engine::Ref<BuyButtonPrefabBehaviour> UpgradeButton;

  BOOST_DESCRIBE_CLASS(UpgradeWarehousePopupBehaviour, (UpgradeWarehousePopupBase), (), (), (UpgradeButton))
};
