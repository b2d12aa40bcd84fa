/*
 * Creates the panel that suits the container under this object and passes the parameters on to it.
 * Init destroys the previous panel first, so there is at most one at a time.
 */
#include "ui/hud/containers/ContainerInfoPanelProxy.h"

#include "app/presentation/PresentationContext.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/hud/containers/ContainerInfoPanelBehaviour.h"

void ContainerInfoPanelProxy::Init(const ContainerPanelParameters& parameters) {
  EnsurePanelInstance(*parameters.Definition->ContainerTypeId());
  _panel->Init(parameters);
}

void ContainerInfoPanelProxy::EnsurePanelInstance(const ContainerTypeDefinition& type) {
  Clear();
  _panel = &engine::Instantiate(type.IsLucky() ? LuckyContainer : DefaultContainer, &Object());
}

void ContainerInfoPanelProxy::Clear() {
  // The member is emptied before the destruction, so a second Clear does nothing.
  if (_panel) std::exchange(_panel, nullptr)->Object().Destroy();
}

engine::Ref<BuyButtonPrefabBehaviour> ContainerInfoPanelProxy::BuyButton() const {
  return _panel ? _panel->BuyButton : nullptr;
}
