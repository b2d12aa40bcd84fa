#include "ui/hud/city/CityBuildingPanelBase.h"

#include "app/managers/ScreenManager.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/screens/StationUIScreenBehaviour.h"

void CityBuildingPanelBase::Awake() { CloseButton->OnClick.Set(engine::Bind<&CityBuildingPanelBase::Close>(this)); }

void CityBuildingPanelBase::OnDisable() {
  if (Context()) WorldHandler().RestoreWorld();
}

void CityBuildingPanelBase::Close() {
  Context()->ScreenManager->GetSpecificScreen<StationUIScreenBehaviour>()->SetScreenPanelsActive(true);
}

BuildingPanelWorldHandler& CityBuildingPanelBase::WorldHandler() {
  if (!_worldHandler) _worldHandler.emplace(*Context());
  return *_worldHandler;
}

bool CityBuildingPanelBase::NeedsGems(std::span<const ArticleVO> price) {
  const auto missing = Context()->GetModel<IWarehouseModel>()->GetMissing(price);
  return missing && missing->IsValid();
}
