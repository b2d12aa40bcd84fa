#pragma once
#include "backend/login/AccountRecords.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// One account, and the button that chooses it.
class RestorePlayerDataBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Text> Level;
  engine::Ref<engine::Text> Gems;
  engine::Ref<engine::Text> Gold;
  engine::Ref<engine::Button> Action;

  void Init(const RestorePlayerDataContainer& data);

  BOOST_DESCRIBE_CLASS(RestorePlayerDataBehaviour, (), (Level, Gems, Gold, Action), (), ())
};

/// The player chooses between the account of this device and one that the platform knows; then the game restarts.
class RestorePopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> CurrentPIDText;
  engine::Ref<engine::Text> RestoredPIDText;
  engine::Ref<RestorePlayerDataBehaviour> CurrentPlayer;
  engine::Ref<RestorePlayerDataBehaviour> RestoredPlayer;

  void Init(const RestoreResponseData<RestorePlayerDataContainer>& restoreData);

 private:
  engine::Task<> OnActionClick(std::string action);

  RestoreResponseData<RestorePlayerDataContainer> _restoreData;

  BOOST_DESCRIBE_CLASS(RestorePopupBehaviour, (GamePopupBehaviour),
                       (CurrentPIDText, RestoredPIDText, CurrentPlayer, RestoredPlayer), (), ())
};
