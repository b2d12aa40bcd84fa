/*
 * Draws a ship's offer from the clock and the warehouse, once in Init and then on the updates that
 * UpdateState lets through.
 */
#include "ui/framework/game/markers/station/ShipMarkerBehaviour.h"

#include "model/ships/ShipModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void ShipMarkerBehaviour::Init(Shared<ShipData> shipData, engine::Delegate<> onClickAction) {
  _shipData = std::move(shipData);
  _clickAction = std::move(onClickAction);
  // Refresh does not check the ship, so Init needs one that is not null.
  Refresh();
}

void ShipMarkerBehaviour::Update() {
  if (_shipData && UpdateState::LowPriorityPrimeUpdate()) Refresh();
}

void ShipMarkerBehaviour::Refresh() {
  const DateTime now = Context()->ServerTime();
  const bool canActivate = _shipData->CanActivate(now);
  const bool isEnough = Context()->GetModel<IWarehouseModel>()->HasEnough(_shipData->SessionData->Conditions);
  // Progress shows only while cargo is missing. With enough cargo but no activation yet, the
  // clickable background and the remaining time show together.
  const bool waitsForCargo = !canActivate && !isEnough;
  BackgroundImageProgress->Object().SetActive(waitsForCargo);
  OfferInProgressImage->Object().SetActive(waitsForCargo);
  BackgroundImageClickable->Object().SetActive(!waitsForCargo);
  RemainingTimeText->Object().SetActive(!canActivate);
  // Nothing below applies to a ship that can be activated; its main image stays as it was.
  if (canActivate) return;

  SetMainImage(isEnough ? CargoReadySprite : OfferActivatedSprite);
  OfferInProgressImage->FillAmount = _shipData->RemainingPercents(now);
  RemainingTimeText->Value = FormatExtensions::FormatTime(_shipData->RemainingTime(now));
}
