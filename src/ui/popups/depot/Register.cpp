#include "ui/popups/depot/DepotArticleAnimatorSourceBehaviour.h"
#include "ui/popups/depot/DepotPopup2019Behaviour.h"
#include "ui/popups/depot/DepotTrainCapacityPanelBehaviour.h"
#include "ui/popups/depot/DepotTrainHeaderBehaviour.h"
#include "ui/popups/depot/DepotTrainInfoPopup2019Behaviour.h"
#include "ui/popups/depot/DepotTrainItemBehaviour.h"
#include "ui/popups/depot/DepotTrainNavigationBehaviour.h"
#include "ui/popups/depot/DepotTrainNotOwnedPanelBehaviour.h"
#include "ui/popups/depot/DepotTrainPreviewPanelBehaviour.h"
#include "ui/popups/depot/MassDismantleButtonBehaviour.h"

void RegisterUiPopupsDepot() {
  engine::RegisterComponents<DepotArticleAnimatorSourceBehaviour, DepotPopup2019Behaviour,
                             DepotTrainCapacityPanelBehaviour, DepotTrainHeaderBehaviour,
                             DepotTrainInfoPopup2019Behaviour, DepotTrainItemBehaviour, DepotTrainNavigationBehaviour,
                             DepotTrainNotOwnedPanelBehaviour, DepotTrainPreviewPanelBehaviour,
                             MassDismantleButtonBehaviour>();
}
