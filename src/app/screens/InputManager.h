#pragma once
#include "app/presentation/Manager.h"
#include "engine/core/Delegate.h"
#include "engine/input/Input.h"
#include "engine/ui/PointerEvents.h"

class InputManagerBehaviour;

/// What the world and its cameras ask before they react to a touch; and the way to limit touches to one object.
class InputManager : public Manager {
 public:
  /// Of the screen's width: a pointer that moved this far did not tap.
  static constexpr float ClickTresholdPercent = 0.02f;

  using Manager::Manager;

  void RegisterBehaviour(InputManagerBehaviour& behaviour);

  /// Only this object and those below it take presses, and the reaction follows each click on them. It replaces any
  /// earlier filter; none lifts it.
  void FilterInteraction(const engine::Ref<engine::SceneObject>& object, engine::Delegate<> reaction = {});
  /// Lifts the filter unless somebody has set another one meanwhile. An object that is gone filters until then.
  void LiftFilter(const engine::Ref<engine::SceneObject>& object);
  void DisableUserInteractions();
  /// Undoes DisableUserInteractions; a filter that was set since then stays.
  void EnableUserInteractions();
  bool IsInteractionFilterActive() const;
  /// For a reaction: what the click has hit. None when it is gone since.
  engine::Ref<engine::SceneObject> ClickedObject() const;

  /// The game reads its keys here and nowhere else. One that is struck acts in this frame, unless it was struck into a
  /// text field, which takes it away.
  bool IsStruck(engine::Key key) const;
  /// For a key that acts on something on the screen: it reaches what a finger could reach.
  bool IsStruckFor(engine::SceneObject& object, engine::Key key) const;
  bool IsHeld(engine::Key key) const;
  /// Those that let the camera move do not count, nor does one that closes.
  bool IsBehindPopup(const engine::SceneObject& object) const;

  float ClickTreshold() const;
  bool IsTouchActiveAndMoved(int index) const;
  bool IsTouchJustBegan() const;
  bool IsTouchJustEnded() const;
  /// Only in the frame in which the touch begins.
  bool IsTouchOverUi() const;
  /// Only in the frame in which it ends, and only when it has selected a control: markers are none.
  bool IsReleaseOverUi() const;

  bool IsWorldObjectSelectable(const engine::PointerEventData& pointer) const;
  bool IsWorldObjectSelectable() const;
  bool IsCameraMovable() const;
  bool IsCinematicPlaying() const;
  /// Popups that let the camera move do not count.
  bool IsAllPopupsClosed() const;

  /// Everything under the mouse, the frontmost first.
  static std::vector<engine::RaycastResult> RaycastPointer();

  engine::Ref<InputManagerBehaviour> ActiveBehaviour;

 private:
  bool IsInReach(engine::SceneObject& object) const;
};
