/*
 * Declares the developer buttons of the settings. DeveloperSwitch handles the click, colour and
 * label, while its subclasses say which flag is meant and how to read and write it. The gift code
 * button stands apart, as it opens a popup and has no flag.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// A button of the settings that flips one flag, and is green while that is on.
class DeveloperSwitch : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> ButtonText;

  // Sets the click handler and the first look; a subclass that overrides it must call it.
  void Start() override;

 protected:
  // Follows "Enable " or "Disable " in the label.
  virtual std::string Subject() const = 0;
  virtual bool IsOn() const = 0;
  virtual void SetOn(bool isOn) = 0;

 private:
  void ToggleButton();
  void UpdateButtonState();

  BOOST_DESCRIBE_CLASS(DeveloperSwitch, (), (ButtonText), (), ())
};

class DebugActivateAdFailBehaviour : public DeveloperSwitch {
  std::string Subject() const override { return "Always Fail Ad"; }
  bool IsOn() const override;
  void SetOn(bool isOn) override;

  BOOST_DESCRIBE_CLASS(DebugActivateAdFailBehaviour, (DeveloperSwitch), (), (), ())
};

class DebugLockedRegionVisitModeBehaviour : public DeveloperSwitch {
  std::string Subject() const override { return "Locked Region Mode"; }
  bool IsOn() const override;
  void SetOn(bool isOn) override;

  BOOST_DESCRIBE_CLASS(DebugLockedRegionVisitModeBehaviour, (DeveloperSwitch), (), (), ())
};

class OpenRedeemGiftCodeBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> ActionButton;

  void Start() override;

  BOOST_DESCRIBE_CLASS(OpenRedeemGiftCodeBehaviour, (), (ActionButton), (), ())
};
