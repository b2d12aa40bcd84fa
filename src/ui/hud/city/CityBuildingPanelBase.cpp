/*
 * Handles what the building panels have in common: disabling one undoes its changes to the world,
 * closing goes through the station screen, and the world handler is made on first use. BuyAsAgreed
 * wraps a purchase so that a shortage the player has just accepted is not asked about twice.
 */
#include "ui/hud/city/CityBuildingPanelBase.h"

#include "app/payment/PaymentConfirmationManager.h"
#include "app/screens/ScreenManager.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/animation/Fader.h"
#include "ui/framework/game/screens/StationUIScreenBehaviour.h"

void CityBuildingPanelBase::Awake() { CloseButton->OnClick.Set(engine::Bind<&CityBuildingPanelBase::Close>(this)); }

void CityBuildingPanelBase::OnDisable() {
  // Without a context there is no world to restore, and WorldHandler() would dereference it.
  if (Context()) WorldHandler().RestoreWorld();
}

void CityBuildingPanelBase::SetActive(bool value) {
  // Its work ends at once, also while the panel still fades.
  SetEnabled(value);
  Fader::SetShown(Object(), value);
}

void CityBuildingPanelBase::Close() {
  Context()->ScreenManager->GetSpecificScreen<StationUIScreenBehaviour>()->SetScreenPanelsActive(true);
}

BuildingPanelWorldHandler& CityBuildingPanelBase::WorldHandler() {
  if (!_worldHandler) _worldHandler.emplace(*Context());
  return *_worldHandler;
}

engine::Delegate<> CityBuildingPanelBase::BuyAsAgreed(std::vector<ArticleVO> price, engine::Delegate<bool> buy) {
  const auto countMissing = [price] { return Context()->GetModel<IWarehouseModel>()->GetMissing(price); };
  return [=, agreed = countMissing()] {
    // An unchanged shortage buys with gems at once; no shortage at the start, or a different one
    // now, goes through the payment confirmation.
    if (agreed && agreed == countMissing()) {
      buy(true);
    } else {
      Context()->PaymentConfirmationManager->PayInArticles(price, buy);
    }
  };
}
