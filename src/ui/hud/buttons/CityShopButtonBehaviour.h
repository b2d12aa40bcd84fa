#pragma once
#include <string>

#include "engine/ui/Image.h"
#include "model/city/CityModelEvents.h"
#include "model/player/PlayerModel.h"
#include "ui/hud/buttons/FixedButtonBehaviour.h"

/// Locked until the first city building can be had.
class CityShopButtonBehaviour : public FixedButtonBehaviour {
 public:
  engine::Ref<engine::Animator> MainAnimator;
  /// Plays when the button is back after a building went to the inventory.
  std::string AnimBuildingToStorage;
  engine::Ref<engine::Image> ButtonIcon;
  engine::Ref<engine::Sprite> ButtonEnabled;
  engine::Ref<engine::Sprite> ButtonDisabled;

  void Start() override;
  void OnEnable() override;

 private:
  void OnClicked() override;
  void OnLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { UpdateButton(); }
  void OnBuildingStored(const CityModelEvents::OnCityBuildingMovedToInventoryEvent&) { _animateMoveToInventory = true; }
  void UpdateButton();
  bool IsLocked() const;

  bool _animateMoveToInventory = false;

  BOOST_DESCRIBE_CLASS(CityShopButtonBehaviour, (FixedButtonBehaviour),
                       (MainAnimator, AnimBuildingToStorage, ButtonIcon, ButtonEnabled, ButtonDisabled), (), ())
};
