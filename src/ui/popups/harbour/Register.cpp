/*
 * Registers the two harbour behaviours with the engine; the other includes are the headers for
 * types that ShipPopupBehaviour.h merely forward declares for its fields.
 */
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/popups/LoadingPanelBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/harbour/CallShipElementBehaviour.h"
#include "ui/popups/harbour/ShipPopupBehaviour.h"
#include "ui/rewards/RewardArticleElementBehaviour.h"

void RegisterUiPopupsHarbour() { engine::RegisterComponents<CallShipElementBehaviour, ShipPopupBehaviour>(); }
