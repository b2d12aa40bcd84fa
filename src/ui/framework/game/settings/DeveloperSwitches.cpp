/*
 * Lets developer buttons flip flags that belong to the ad and settings managers. Start shows the
 * current state, and each click inverts the flag and draws the button again from it.
 */
#include "ui/framework/game/settings/DeveloperSwitches.h"

#include "app/ads/AdSdkManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/settings/SettingsManager.h"
#include "ui/rewards/RedeemGiftCodePopupBehaviour.h"

void DeveloperSwitch::Start() {
  GetComponent<engine::Button>()->OnClick.Set(engine::Bind<&DeveloperSwitch::ToggleButton>(this));
  UpdateButtonState();
}

void DeveloperSwitch::ToggleButton() {
  SetOn(!IsOn());
  // Reads the flag back from its owner, so the button shows what is really set.
  UpdateButtonState();
}

void DeveloperSwitch::UpdateButtonState() {
  GetComponent<engine::Image>()->Color = IsOn() ? engine::Color{0, 1, 0, 1} : engine::Color{1, 1, 1, 1};
  // The label names what a click will do: while the ad flag is on, it reads "Disable Always Fail
  // Ad".
  ButtonText->Value = (IsOn() ? "Disable " : "Enable ") + Subject();
}

bool DebugActivateAdFailBehaviour::IsOn() const { return Context()->AdManager->AlwaysFailAd; }

void DebugActivateAdFailBehaviour::SetOn(bool isOn) { Context()->AdManager->AlwaysFailAd = isOn; }

bool DebugLockedRegionVisitModeBehaviour::IsOn() const { return Context()->SettingsManager->LockedRegionVisitMode(); }

void DebugLockedRegionVisitModeBehaviour::SetOn(bool isOn) {
  Context()->SettingsManager->SetLockedRegionVisitMode(isOn);
}

void OpenRedeemGiftCodeBehaviour::Start() {
  ActionButton->OnClick.Set([] { Context()->PopupManager->Open<RedeemGiftCodePopupBehaviour>(); });
}
