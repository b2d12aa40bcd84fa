/*
 * Declares a family of HUD buttons that differ in nothing but what a click does. The base hooks
 * itself to the button in Awake and leaves OnClicked open, and each subclass fills it in. A new
 * button of this kind needs an OnClicked override and no binding code.
 */
#pragma once
#include "ui/hud/PanelBehaviourBase.h"

/// Base of the buttons that have their place on the screen: it answers the button on its own object.
class FixedButtonBehaviour : public PanelBehaviourBase {
 public:
  // Binds the click. A subclass that overrides this must call it, or its button stays dead.
  void Awake() override;

 protected:
  // Pure virtual, so the base can't be created by itself.
  virtual void OnClicked() = 0;

  BOOST_DESCRIBE_CLASS(FixedButtonBehaviour, (PanelBehaviourBase), (), (), ())
};

class SettingsButtonBehaviour : public FixedButtonBehaviour {
  // Private here, yet still reached, since the click comes in through the base's virtual method.
  void OnClicked() override;
  BOOST_DESCRIBE_CLASS(SettingsButtonBehaviour, (FixedButtonBehaviour), (), (), ())
};

class DepotButtonBehaviour : public FixedButtonBehaviour {
  void OnClicked() override;
  BOOST_DESCRIBE_CLASS(DepotButtonBehaviour, (FixedButtonBehaviour), (), (), ())
};

class JobListButtonBehaviour : public FixedButtonBehaviour {
  void OnClicked() override;
  BOOST_DESCRIBE_CLASS(JobListButtonBehaviour, (FixedButtonBehaviour), (), (), ())
};

class WarehouseButtonBehaviour : public FixedButtonBehaviour {
  void OnClicked() override;
  BOOST_DESCRIBE_CLASS(WarehouseButtonBehaviour, (FixedButtonBehaviour), (), (), ())
};

/// Opens the map of all regions.
class LocalMapButtonPanelBehaviour : public FixedButtonBehaviour {
  void OnClicked() override;
  BOOST_DESCRIBE_CLASS(LocalMapButtonPanelBehaviour, (FixedButtonBehaviour), (), (), ())
};

class ShopButtonPanelBehaviour : public FixedButtonBehaviour {
  void OnClicked() override;
  BOOST_DESCRIBE_CLASS(ShopButtonPanelBehaviour, (FixedButtonBehaviour), (), (), ())
};

class BackToStationButtonBehaviour : public FixedButtonBehaviour {
  void OnClicked() override;
  BOOST_DESCRIBE_CLASS(BackToStationButtonBehaviour, (FixedButtonBehaviour), (), (), ())
};
