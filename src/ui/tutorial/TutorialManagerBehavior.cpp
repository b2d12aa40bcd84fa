/*
 * Registers the tutorial's root with the TutorialManager and switches on the first sequence that
 * the game data names.
 */
#include "ui/tutorial/TutorialManagerBehavior.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/TutorialManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/GameSettingDefinition.h"

using namespace GameSettingConst;

void TutorialManagerBehavior::Awake() { Context()->TutorialManager->RegisterBehaviour(*this); }

void TutorialABTestBehaviour::Awake() {
  const Row<GameSettingDefinition> setting =
      Context()->Definitions().GetGameSettingDefinition(MODULE_TUTORIAL, FIRST_SEQUENCE);
  if (!setting) return;
  for (engine::SceneObject* variant : Object().Children()) {
    // Other children are not switched off here, so they have to be inactive beforehand. Without a
    // matching name nothing changes.
    if (variant->Name == setting->Value) variant->SetActive(true);
  }
}
