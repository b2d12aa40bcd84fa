/*
 * Builds a list of train buttons under Content and filters it by title. Start makes the buttons; a
 * search only switches them on or off.
 */
#include "debug/testers/TurntableUIDebugTrainListBehaviour.h"

#include "debug/Search.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/TransformExtensions.h"

void TurntableUIDebugTrainListBehaviour::Start() {
  std::vector<Row<TrainDefinition>> trains = Context()->Definitions().Get<TrainDefinition>();
  // Stable, so trains whose folded names are equal keep the order they came in.
  std::ranges::stable_sort(trains, {}, [](const auto& train) { return Search::Folded(train->AssetName); });
  TransformExtensions::DestroyChildren(*Content);
  GameObjectUtils::InstantiatePrefab(*Content, ShowTrainButton).InitEmpty("------------ Vehicles ------------");
  for (const auto& train : trains) GameObjectUtils::InstantiatePrefab(*Content, ShowTrainButton).Init(train);
}

void TurntableUIDebugTrainListBehaviour::SearchVehicles(std::string text) {
  // Hidden buttons must be found too, or a later search could not show them again.
  for (const auto& button : Content->Object().GetComponentsInChildren<TurntableUIDebugTrainButtonBehaviour>(true)) {
    // The heading has no vehicle, so any search hides it.
    button->Object().SetActive(button->HasVehicle() && Search::Matches(*button->ShowTrainButtonTitle->Value, text));
  }
}
