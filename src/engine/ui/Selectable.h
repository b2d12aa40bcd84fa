/*
 * Declares the base that controls share, with the looks it can give to each state. A control has
 * several flags but shows one ControlState, which picks a colour or a sprite from the tables here.
 * The properties are tied to Refresh, and derived controls can override ShowState to show more.
 */
#pragma once
#include "engine/graphics/Sprite.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvents.h"

namespace engine {

// Not flags: State picks a single one. A new value needs a case in both Of methods, which
// otherwise treat it as Normal.
enum class ControlState { Normal, Highlighted, Pressed, Selected, Disabled };

/// Laid over the control's graphic.
struct StateColors {
  Color Normal{1, 1, 1, 1};
  Color Highlighted{0.96f, 0.96f, 0.96f, 1};
  Color Pressed{0.78f, 0.78f, 0.78f, 1};
  // The same as Highlighted, so by default a selected control looks no different under the
  // pointer.
  Color Selected{0.96f, 0.96f, 0.96f, 1};
  // The grey of Pressed; only the alpha sets it apart.
  Color Disabled{0.78f, 0.78f, 0.78f, 0.5f};
  // Used for changes of state while the control is on; the first show after Connect takes no time.
  float FadeSeconds = 0.1f;

  Color Of(ControlState state) const;
  friend bool operator==(const StateColors&, const StateColors&) = default;
};
BOOST_DESCRIBE_STRUCT(StateColors, (), (Normal, Highlighted, Pressed, Selected, Disabled, FadeSeconds))

/// Shown in place of the image's own; none keeps that.
struct StateSprites {
  Ref<Sprite> Highlighted;
  Ref<Sprite> Pressed;
  Ref<Sprite> Selected;
  Ref<Sprite> Disabled;

  // Has no entry for Normal and returns an empty reference for it.
  Ref<Sprite> Of(ControlState state) const;
  friend bool operator==(const StateSprites&, const StateSprites&) = default;
};
BOOST_DESCRIBE_STRUCT(StateSprites, (), (Highlighted, Pressed, Selected, Disabled))

/// Base of the controls: shows its state, and is selected when it is pressed.
class Selectable : public Component,
                   public IPointerDownHandler,
                   public IPointerUpHandler,
                   public IPointerEnterHandler,
                   public IPointerExitHandler,
                   public ISelectHandler,
                   public IDeselectHandler {
 public:
  // None leaves the graphic untouched by ShowState, for controls that show their state in their
  // own way.
  enum class Look { None, Colors, Sprites };

  static void Prepare(SceneObject& object) { RectTransform::Require(object); }
  void Refresh();

  Property<bool, &Selectable::Refresh> Interactable{this, true};
  /// None: the graphic on the same object.
  Property<Ref<Graphic>, &Selectable::Refresh> TargetGraphic{this};
  Property<Look, &Selectable::Refresh> StateLook{this, Look::Colors};
  Property<StateColors, &Selectable::Refresh> Colors{this};
  Property<StateSprites, &Selectable::Refresh> Sprites{this};

  /// Its own switch and those of the groups around it.
  bool IsInteractable() const;
  // Worked out anew at each call from the flags and the groups above, never stored.
  ControlState State() const;
  // Asks the current EventSystem and does nothing without one; the flag changes only when OnSelect
  // arrives.
  void Select();
  RectTransform& GetRect() const { return *GetTransform().AsRect(); }

  void Connect() override;
  void Disconnect() override;
  void OnPointerDown(PointerEventData& pointer) override;
  void OnPointerUp(PointerEventData& pointer) override;
  void OnPointerEnter(PointerEventData& pointer) override;
  void OnPointerExit(PointerEventData& pointer) override;
  void OnSelect(EventData& data) override;
  void OnDeselect(EventData& data) override;

 protected:
  /// After each change of state.
  virtual void ShowState(ControlState state, bool atOnce);

 private:
  // Skips a control that is not active and enabled; Connect shows the state when it comes back.
  void Show(bool atOnce);

  // Kept apart, so that when one ends the next in rank shows: after a release, a selected control
  // falls back to Selected.
  bool _isOver = false;
  bool _isPressed = false;
  bool _isSelected = false;

  BOOST_DESCRIBE_CLASS(Selectable, (), (Interactable, TargetGraphic, StateLook, Colors, Sprites), (), ())
};
BOOST_DESCRIBE_ENUM(Selectable::Look, None, Colors, Sprites)

}  // namespace engine
