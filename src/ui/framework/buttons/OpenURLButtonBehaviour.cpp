/*
 * Asks the backend for the address at each tap and not at Awake, so a later change of it counts.
 * An empty address opens nothing.
 */
#include "ui/framework/buttons/OpenURLButtonBehaviour.h"

#include "app/main/MainContext.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"

void OpenURLButtonBehaviour::Awake() {
  GetComponent<engine::Button>()->OnClick.Set(engine::Bind<&OpenURLButtonBehaviour::Open>(this));
}

void OpenURLButtonBehaviour::Open() const {
  const std::string address = VornethBehavior<MainContext>::Context()->Backend->GetUrl(BackendURLKey);
  if (!address.empty()) engine::Engine::Get().GetDevice().OpenUrl(address);
}
