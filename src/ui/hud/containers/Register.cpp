#include "ui/hud/containers/ContainerInfoPanelBehaviour.h"
#include "ui/hud/containers/ContainerInfoPanelProxy.h"
#include "ui/hud/containers/RarityDropChancePanelBehaviour.h"
#include "ui/hud/containers/TrainCardUiInstanceBehaviour.h"
#include "ui/hud/containers/TrainLuckyRoulettePanelBehaviour.h"
#include "ui/hud/containers/TrainRouletteArticlesElementBehaviour.h"
#include "ui/hud/containers/TrainRoulettePanelBehaviour.h"
#include "ui/hud/containers/TrainRouletteTrainElementBehaviour.h"
#include "ui/hud/containers/TurntableArticlesPanelBehaviour.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "ui/hud/containers/TurntableUIContainerListBehaviour.h"
#include "ui/hud/containers/TurntableUIScreenBehaviour.h"

void RegisterUiHudContainers() {
  engine::RegisterComponents<
      ContainerInfoPanelBehaviour, ContainerInfoPanelProxy, RarityDropChancePanelBehaviour,
      TrainCardUiInstanceBehaviour, TrainCardsRegionUiInstanceBehaviour, TrainLuckyRoulettePanelBehaviour,
      TrainRouletteArticlesElementBehaviour, TrainRoulettePanelBehaviour, TrainRouletteTrainElementBehaviour,
      TurntableArticlesPanelBehaviour, TurntableInfoPanelBehaviour, TurntableUIContainerListBehaviour,
      TurntableUIContainerListElementBehaviour, TurntableUIScreenBehaviour>();
}
