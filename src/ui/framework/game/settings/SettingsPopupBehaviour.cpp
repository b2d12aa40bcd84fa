/*
 * Fills the settings popup each time it opens and ties its controls to the managers behind them.
 * Toggles write straight to SettingsManager, so there is nothing to confirm or save on closing.
 * The buttons lead on to other popups or to support.
 */
#include "ui/framework/game/settings/SettingsPopupBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/screens/PopupManager.h"
#include "app/settings/SettingsManager.h"
#include "app/startup/GameApplication.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/rewards/MessageBoardPopupBehaviour.h"
#include "ui/social/PlayerNamePopupBehaviour.h"

namespace {

GameApplication& Application() { return GameApplication::Of(*PopupBehaviour::Context()); }

// Shows the stored value without notifying, so that opening the popup neither writes the setting
// back nor plays the click. The handler keeps its own copy of the delegate, as it outlives this
// call.
void Tie(engine::Toggle& toggle, bool isOn, engine::Delegate<bool> onChanged) {
  toggle.SetIsOnWithoutNotify(isOn);
  toggle.OnValueChanged.Set([onChanged](bool value) {
    // The setting changes before the sound is asked for, also when the toggle is the one for
    // sound.
    onChanged(value);
    PopupBehaviour::Context()->SoundManager->PlayAudioClip(GenericAudioClip::ok_clicked);
  });
}

}  // namespace

void SettingsPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  const AppConfig& config = Application().AppConfig;
  PlayerIdText->Value = LocalizationProvider::Translate("GUI092") + " " + Context()->GetModel<IPlayerModel>()->Id() +
                        " (" + Context()->Definitions().Version + ")";
  VersionText->Value = LocalizationProvider::Translate("GUI091") + " " + config.GetClientVersion();
  DevButtonsPanel->SetActive(config.GetCurrentEnv().DevelopmentMode);
  InitToggles();
  // With false the button only shows the language; the next line makes a click open the list
  // instead of changing it.
  LanguageButton->SetLanguage(LocalizationProvider::GetCurrentLanguageFilePath(), false);
  LanguageButton->SetOnClickListener(engine::Bind<&SettingsPopupBehaviour::OnLanguageClick>(this));
  PlayerNameButton->OnClick.Set(engine::Bind<&SettingsPopupBehaviour::OnPlayerNameClick>(this));
  SupportButton->OnClick.Set(engine::Bind<&SettingsPopupBehaviour::OnSupportClick>(this));
  OpenMessageBoardButton->OnClick.Set(engine::Bind<&SettingsPopupBehaviour::OnOpenMessageBoardPopup>(this));
  // Hidden while the popup is open and shown again by OnClose; a scene may leave them out.
  if (TUTORIAL_PlaceHolders) TUTORIAL_PlaceHolders->SetActive(false);
}

void SettingsPopupBehaviour::OnClose() {
  if (TUTORIAL_PlaceHolders) TUTORIAL_PlaceHolders->SetActive(true);
}

void SettingsPopupBehaviour::InitToggles() {
  // The toggles keep this bare pointer in their handlers, so the manager must live as long as they
  // can be clicked.
  SettingsManager* settings = Context()->SettingsManager.get();
  Tie(*ConfirmGemButton, settings->PaymentGemConfirmationEnabled(),
      engine::Bind<&SettingsManager::SetPaymentGemConfirmationOn>(settings));
  Tie(*MusicButton, settings->IsMusicOn(), engine::Bind<&SettingsManager::SetMusic>(settings));
  Tie(*SoundButton, settings->IsSoundOn(), engine::Bind<&SettingsManager::SetSound>(settings));
  Tie(*BatterySaverButton, settings->IsBatterySaverOn(), engine::Bind<&SettingsManager::SetBatterySaver>(settings));
}

void SettingsPopupBehaviour::OnPlayerNameClick() { Context()->PopupManager->Open<PlayerNamePopupBehaviour>(); }

// Choosing a language there opens this popup again, which translates its texts anew.
void SettingsPopupBehaviour::OnLanguageClick() { Context()->PopupManager->Open<SettingsLanguagePopupBehaviour>(); }

// Nothing here waits for the result.
void SettingsPopupBehaviour::OnSupportClick() { Application().OpenSupport().Forget(); }

void SettingsPopupBehaviour::OnOpenMessageBoardPopup() {
  // Without messages a short notice appears and the settings stay open; otherwise they close
  // before the board opens.
  if (Context()->GetModel<IMessageBoardModel>()->GetMessages().empty()) {
    return FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI372"));
  }
  OnClosePopup();
  Context()->PopupManager->Open<MessageBoardPopupBehaviour>();
}
