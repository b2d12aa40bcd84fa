#pragma once
#include "app/settings/SettingsManager.h"
#include "engine/ui/Toggle.h"
#include "ui/framework/game/settings/SettingsLanguagePopupBehaviour.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Sound, power and payment switches, the language, and the ways to support and the message board.
class SettingsPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Button> PlayerNameButton;
  engine::Ref<engine::Button> SupportButton;
  engine::Ref<engine::Button> OpenMessageBoardButton;
  engine::Ref<engine::Toggle> ConfirmGemButton;
  engine::Ref<engine::Toggle> MusicButton;
  engine::Ref<engine::Toggle> SoundButton;
  engine::Ref<engine::Toggle> BatterySaverButton;
  engine::Ref<SettingsLanguageButtonBehaviour> LanguageButton;
  engine::Ref<engine::Text> VersionText;
  engine::Ref<engine::Text> PlayerIdText;
  engine::Ref<engine::SceneObject> DevButtonsPanel;
  /// May be none. The tutorial points at it while the popup is closed.
  engine::Ref<engine::SceneObject> TUTORIAL_PlaceHolders;

  void OnOpenPopup(const PopupArgs& args) override;
  /// The music has a key, too.
  void Update() override { MusicButton->SetIsOnWithoutNotify(Context()->SettingsManager->IsMusicOn()); }
  void OnClose() override;

 private:
  void InitToggles();
  void OnPlayerNameClick();
  void OnLanguageClick();
  void OnSupportClick();
  void OnOpenMessageBoardPopup();

  BOOST_DESCRIBE_CLASS(SettingsPopupBehaviour, (GamePopupBehaviour),
                       (PlayerNameButton, SupportButton, OpenMessageBoardButton, ConfirmGemButton, MusicButton,
                        SoundButton, BatterySaverButton, LanguageButton, VersionText, PlayerIdText, DevButtonsPanel,
                        TUTORIAL_PlaceHolders),
                       (), ())
};
