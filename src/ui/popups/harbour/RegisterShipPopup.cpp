/*
 * Registers the ship popup and its ticket panel with the engine in one call; the remaining
 * includes belong to types that ShipPopupBehaviour.h only forward declares.
 */
#include "ui/popups/harbour/RegisterShipPopup.h"

#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/widgets/LoadingPanelBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/harbour/CallShipElementBehaviour.h"
#include "ui/popups/harbour/ShipPopupBehaviour.h"
#include "ui/rewards/RewardArticleElementBehaviour.h"

void RegisterShipPopup() { engine::RegisterComponents<ShipPopupBehaviour, CallShipElementBehaviour>(); }
