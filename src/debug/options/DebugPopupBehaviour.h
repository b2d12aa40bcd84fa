#pragma once
#include "model/player/PlayerFeatureModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Says which game data is loaded, and holds the developers' controls.
class DebugPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> DefinitionsVersionText;
  engine::Ref<engine::Text> ApplicationAbsoluteUrl;

  /// In place of all other popups.
  static void Open();
  /// "data-7.sqlite" of "https://host/files/data-7.sqlite?key=1".
  static std::string LastPathSegment(const std::string& url);
  void Start() override;

  BOOST_DESCRIBE_CLASS(DebugPopupBehaviour, (GamePopupBehaviour), (DefinitionsVersionText, ApplicationAbsoluteUrl), (),
                       ())
};

/// Opens the debug popup from the tenth click on.
class SecretDeveloperOptionsButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> MainButton;

  void Start() override;
  void OnDisable() override { _clickCounter = 0; }

 private:
  static constexpr std::int32_t ClicksToOpen = 10;

  void OnClick();

  std::int32_t _clickCounter = 0;

  BOOST_DESCRIBE_CLASS(SecretDeveloperOptionsButtonBehaviour, (), (MainButton), (), ())
};

/// Switches one feature of the player's account.
class DebugToggle : public VornethBehavior<PresentationContext> {
 public:
  std::string HideOnEnviroment = "prod";
  std::string Feature;
  engine::Ref<engine::Button> Button;
  engine::Ref<engine::Text> Text;

  void Start() override;

 private:
  void Toggle();
  void OnFeatureToggled(const PlayerFeatureModel::OnFeatureToggled& event);
  void ShowState(bool isOn);

  BOOST_DESCRIBE_CLASS(DebugToggle, (), (HideOnEnviroment, Feature, Button, Text), (), ())
};
