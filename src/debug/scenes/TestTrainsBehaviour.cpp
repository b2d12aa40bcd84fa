/*
 * Fills the choice lists first, then lets a TrainTestSceneMaster, if there is one, enable its
 * camera script.
 */
#include "debug/scenes/TestTrainsBehaviour.h"

#include "debug/scenes/TrainTestSceneMaster.h"

void TestTrainsBehaviour::Start() {
  VehicleChoiceBehaviour::Start();
  if (auto* master = dynamic_cast<TrainTestSceneMaster*>(TrainTestScene::Instance.get())) master->AssetsLoaded();
}
