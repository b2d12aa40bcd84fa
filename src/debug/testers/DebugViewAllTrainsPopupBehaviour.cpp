#include "debug/testers/DebugViewAllTrainsPopupBehaviour.h"

#include "app/managers/ScreenManager.h"
#include "debug/Search.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/TransformExtensions.h"
#include "world/turntable/TurntableWorldScreenBehaviour.h"

void DebugViewAllTrainsPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  Init(args.empty() ? engine::Delegate<>() : std::any_cast<engine::Delegate<>>(args.front()));
}

void DebugViewAllTrainsPopupBehaviour::Init(engine::Delegate<> onClose) {
  if (Context()->ScreenManager->ActiveScreen() != ScreenEnum::Turntable) {
    Log::Warning("This popup should be opened from ScreenNavigatorManager!");
  }
  _onClose = std::move(onClose);
}

void TurntableUIDebugTrainButtonBehaviour::Init(const Row<TrainDefinition>& train) {
  InitEmpty(train->AssetName);
  _trainDefinition = train;
}

void TurntableUIDebugTrainButtonBehaviour::Init(const Row<WagonDefinition>& wagon) {
  InitEmpty(wagon->AssetName);
  _wagonDefinition = wagon;
}

void TurntableUIDebugTrainButtonBehaviour::InitEmpty(const std::string& title) {
  ShowTrainButtonTitle->Value = title;
  _trainDefinition = nullptr;
  _wagonDefinition = nullptr;
}

void TurntableUIDebugTrainButtonBehaviour::Start() {
  ShowTrainButton->OnClick.Set(engine::Bind<&TurntableUIDebugTrainButtonBehaviour::OnClick>(this));
}

void TurntableUIDebugTrainButtonBehaviour::OnClick() {
  engine::StateColors colors = *ShowTrainButton->Colors;
  colors.Normal = {0, 1, 0, 1};
  ShowTrainButton->Colors = colors;
  TurntablePrefabBehaviour& stage = TurntableWorldScreenBehaviour::Stage();
  if (_trainDefinition) stage.SwitchToTrain(*_trainDefinition, true, false);
  if (_wagonDefinition) stage.SwitchToWagon(*_wagonDefinition, true, false);
}

void TurntableUIDebugTrainListBehaviour::Start() {
  std::vector<Row<TrainDefinition>> trains = Context()->Definitions().Get<TrainDefinition>();
  std::ranges::stable_sort(trains, {}, [](const auto& train) { return Search::Folded(train->AssetName); });
  TransformExtensions::DestroyChildren(*Content);
  GameObjectUtils::InstantiatePrefab(*Content, ShowTrainButton).InitEmpty("------------ Vehicles ------------");
  for (const auto& train : trains) GameObjectUtils::InstantiatePrefab(*Content, ShowTrainButton).Init(train);
}

void TurntableUIDebugTrainListBehaviour::SearchVehicles(std::string text) {
  for (const auto& button : Content->Object().GetComponentsInChildren<TurntableUIDebugTrainButtonBehaviour>(true)) {
    button->Object().SetActive(button->HasVehicle() && Search::Matches(*button->ShowTrainButtonTitle->Value, text));
  }
}
