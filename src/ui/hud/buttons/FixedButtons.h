/*
 * Declares the HUD buttons that share one click binding, and a city shop button that adds state to
 * it. The base binds the click in Awake, and the subclasses answer it in OnClicked. The city shop
 * button also listens to two model events: a level up redraws its icon at once, while a stored
 * building is merely noted until the button is next enabled.
 */
#pragma once

#include <string>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "model/city/CityModelEvents.h"
#include "model/player/PlayerModel.h"
#include "ui/hud/PanelBehaviourBase.h"

/// Base of the buttons that have their place on the screen: it answers the button on its own object.
class FixedButtonBehaviour : public PanelBehaviourBase {
 public:
  // Does the binding for the subclasses, so an override has to call it.
  void Awake() override;

 protected:
  // Called on a click; the subclass decides where it leads.
  virtual void OnClicked() = 0;

  BOOST_DESCRIBE_CLASS(FixedButtonBehaviour, (PanelBehaviourBase), (), (), ())
};

class SettingsButtonBehaviour : public FixedButtonBehaviour {
  // Being private doesn't hinder the click, which is dispatched through the base.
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

/// Locked until the first city building can be had.
class CityShopButtonBehaviour : public FixedButtonBehaviour {
 public:
  engine::Ref<engine::Animator> MainAnimator;
  /// Plays when the button is back after a building went to the inventory.
  std::string AnimBuildingToStorage;
  // Shows ButtonEnabled or ButtonDisabled, as UpdateButton chooses by the player's level.
  engine::Ref<engine::Image> ButtonIcon;
  engine::Ref<engine::Sprite> ButtonEnabled;
  engine::Ref<engine::Sprite> ButtonDisabled;

  void Start() override;
  void OnEnable() override;

 private:
  void OnClicked() override;
  // The level decides the lock, so the icon is chosen anew.
  void OnLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { UpdateButton(); }
  // Nothing is played here. The flag waits for OnEnable, which plays the animation when the button
  // comes back into view.
  void OnBuildingStored(const CityModelEvents::OnCityBuildingMovedToInventoryEvent&) { _animateMoveToInventory = true; }
  void UpdateButton();
  bool IsLocked() const;

  // Set by OnBuildingStored and taken back by OnEnable; a bool, so several stored buildings count
  // as one.
  bool _animateMoveToInventory = false;

  BOOST_DESCRIBE_CLASS(CityShopButtonBehaviour, (FixedButtonBehaviour),
                       (MainAnimator, AnimBuildingToStorage, ButtonIcon, ButtonEnabled, ButtonDisabled), (), ())
};
