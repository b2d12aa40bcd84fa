#pragma once
#include <vector>

#include "engine/events/SceneEvent.h"
#include "engine/ui/Selectable.h"

namespace engine {

class Toggle;

/// At most one of its toggles is on.
class ToggleGroup : public Component {
 public:
  /// Lets a tap on the one that is on switch it off.
  bool AllowSwitchOff = false;

  Ref<Toggle> Active() const;

 private:
  friend class Toggle;
  std::vector<Ref<Toggle>> _toggles;
  BOOST_DESCRIBE_CLASS(ToggleGroup, (), (AllowSwitchOff), (), ())
};

class Toggle : public Selectable, public IPointerClickHandler, public ISubmitHandler {
 public:
  void OnSwitched();

  /// Tells the listeners when it changes.
  Property<bool, &Toggle::OnSwitched> IsOn{this, false};
  void SetIsOnWithoutNotify(bool isOn);

  /// Shown while it is on.
  Ref<engine::Graphic> Mark;
  Ref<ToggleGroup> Group;
  SceneEvent<bool> OnValueChanged;

  void Connect() override;
  void Disconnect() override;
  void OnPointerClick(PointerEventData& pointer) override;
  void OnSubmit(EventData& data) override;

 private:
  void ShowMark(float seconds) const;
  void Tap();

  BOOST_DESCRIBE_CLASS(Toggle, (Selectable), (IsOn, Mark, Group, OnValueChanged), (), ())
};

}  // namespace engine
