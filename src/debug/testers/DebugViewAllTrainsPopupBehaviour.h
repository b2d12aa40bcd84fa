#pragma once
#include "model/definitions/WagonDefinition.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Lists every locomotive of the game data beside the turntable. Its one argument is the close action.
class DebugViewAllTrainsPopupBehaviour : public GamePopupBehaviour {
 public:
  void Init(engine::Delegate<> onClose);
  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override { std::exchange(_onClose, nullptr)(); }
  bool AllowCameraMovement() const override { return true; }

 private:
  engine::Delegate<> _onClose;

  BOOST_DESCRIBE_CLASS(DebugViewAllTrainsPopupBehaviour, (GamePopupBehaviour), (), (), ())
};

/// Puts its vehicle on the turntable, and stays green from then on.
class TurntableUIDebugTrainButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> ShowTrainButton;
  engine::Ref<engine::Text> ShowTrainButtonTitle;

  void Init(const Row<TrainDefinition>& train);
  void Init(const Row<WagonDefinition>& wagon);
  /// As a heading.
  void InitEmpty(const std::string& title);
  bool HasVehicle() const { return _trainDefinition || _wagonDefinition; }
  void Start() override;

 private:
  void OnClick();

  Row<TrainDefinition> _trainDefinition;
  Row<WagonDefinition> _wagonDefinition;

  BOOST_DESCRIBE_CLASS(TurntableUIDebugTrainButtonBehaviour, (), (ShowTrainButton, ShowTrainButtonTitle), (), ())
};

class TurntableUIDebugTrainListBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Transform> Content;
  engine::Ref<TurntableUIDebugTrainButtonBehaviour> ShowTrainButton;

  void Start() override;
  void SearchVehicles(std::string text);

  BOOST_DESCRIBE_CLASS(TurntableUIDebugTrainListBehaviour, (), (Content, ShowTrainButton, SearchVehicles), (), ())
};
