#pragma once
#include <array>
#include <string>

#include "engine/ui/EventSystem.h"

namespace engine {

/// A mouse button in this frame and its pointer.
struct PointerButtonState {
  bool WentDown = false;
  bool WentUp = false;
  PointerEventData* Data = nullptr;
};

using MouseState = std::array<PointerButtonState, 3>;

/// Turns the mouse, which is the first finger on phones, into pointer events, and the keys into events for the selected
/// object. Stands on the event system's object.
class PointerInputModule : public Component {
 public:
  std::string HorizontalAxis = "Horizontal";
  std::string VerticalAxis = "Vertical";
  std::string SubmitButton = "Submit";
  std::string CancelButton = "Cancel";
  float InputActionsPerSecond = 10;
  bool AllowActivationOnMobileDevice = false;

  virtual bool IsModuleSupported() const;
  virtual bool ShouldActivateModule() const;
  virtual void ActivateModule();
  virtual void DeactivateModule();
  /// In each frame, whether it is the active one or not.
  virtual void UpdateModule() {}
  virtual void Process();

  /// The pointer of a button as it is after the last Process.
  const PointerEventData& Pointer(MouseButton button = MouseButton::Left) const;

 protected:
  /// What the buttons do in this frame and what is under the pointer.
  virtual MouseState GetMousePointerEventData();
  /// Whether presses and releases over this object count; there may be none.
  virtual bool IsObjectInteractable(const Ref<SceneObject>& object) const;
  /// After the click's handlers.
  virtual void OnClicked(const Ref<SceneObject>& hit);

 private:
  /// Keys press and write only where a finger could.
  bool IsInReach(const Ref<SceneObject>& control) const;
  bool SendUpdateToSelected();
  bool SendMoveToSelected();
  void SendSubmitAndCancel();
  void ProcessMouse();
  void ProcessPress(const PointerButtonState& button);
  void Press(PointerEventData& pointer);
  void Release(PointerEventData& pointer);
  void ProcessMove(PointerEventData& pointer);
  void ProcessDrag(PointerEventData& pointer);

  EventSystem& System() const { return *GetComponent<EventSystem>(); }

  std::array<PointerEventData, 3> _pointers;
  float _nextAction = 0;

  BOOST_DESCRIBE_CLASS(PointerInputModule, (),
                       (HorizontalAxis, VerticalAxis, SubmitButton, CancelButton, InputActionsPerSecond,
                        AllowActivationOnMobileDevice),
                       (), ())
};

}  // namespace engine
