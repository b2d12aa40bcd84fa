#include "ui/popups/containers/ContainerChanceElementBehaviour.h"
#include "ui/popups/containers/MarketPopupBehaviour.h"
#include "ui/popups/containers/SummaryItemBehaviour.h"
#include "ui/popups/containers/SummaryPopupBehaviour.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"
#include "ui/popups/containers/TrainViewPopupBehaviour.h"
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"

void RegisterUiPopupsContainers() {
  engine::RegisterComponents<ContainerChanceElementBehaviour, MarketPopupBehaviour, SummaryItemBehaviour,
                             SummaryPopupBehaviour, TrainRoulettePopupBehaviour, TrainViewPopupBehaviour,
                             TurntableContainerPopupBehaviour>();
}
