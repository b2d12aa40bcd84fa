/*
 * Asks for a confirmation and then sends the command that replaces a building's upgrade task.
 */
#pragma once
#include "model/city/CityBuildingCommands.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Asks whether a city building should get another upgrade task.
class CancelUpgradeTaskPopupBehaviour : public GamePopupBehaviour {
 public:
  // Has to run before the popup is used: until then the id is 0 and the button lacks this handler.
  void Init(std::int32_t buildingId) {
    _buildingId = buildingId;
    ConfirmButton->OnClick.Set(engine::Bind<&CancelUpgradeTaskPopupBehaviour::OnConfirmButtonClicked>(this));
  }

  void OnConfirmButtonClicked() {
    Context()->ProcessCommand(UpgradeTaskReplaceCityBuildingInput{{_buildingId}});
    OnClosePopup();
  }

 private:
  engine::Ref<engine::Button> ConfirmButton;
  std::int32_t _buildingId = 0;

  BOOST_DESCRIBE_CLASS(CancelUpgradeTaskPopupBehaviour, (GamePopupBehaviour), (), (), (ConfirmButton))
};
