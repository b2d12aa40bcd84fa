#include "ui/hud/city/CityBuildingPanelBase.h"

#include "app/managers/ScreenManager.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/screens/UIScreenBehaviour.h"
#include "ui/hud/city/BuildingPanelWorldHandler.h"

void CityBuildingPanelBase::Awake() { CloseButton->OnClick.Set(engine::Bind<&CityBuildingPanelBase::Close>(this)); }

void CityBuildingPanelBase::OnDisable() {
  if (Context()) BuildingPanelWorldHandler::RestoreWorld(*Context());
}

void CityBuildingPanelBase::Close() {
  Context()->ScreenManager->GetSpecificScreen<StationUIScreenBehaviour>()->SetScreenPanelsActive(true);
}

bool CityBuildingPanelBase::NeedsGems(std::span<const ArticleVO> price) {
  const auto missing = Context()->GetModel<IWarehouseModel>()->GetMissing(price);
  return missing && missing->IsValid();
}
