#pragma once
#include <string>
#include <vector>

#include "engine/events/SceneEvent.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/Text.h"

namespace engine {

/// Shows one of several texts; a tap opens the list of all.
///
/// The list is a copy of the template, an inactive object that holds the item, which is a button with a text. The item
/// is repeated once for each option and placed by the layout group around it.
class DropDown : public Selectable, public IPointerClickHandler, public ISubmitHandler, public ICancelHandler {
 public:
  void OnValueSet();

  Ref<engine::Text> Caption;
  Ref<RectTransform> Template;
  Property<std::vector<std::string>, &DropDown::OnValueSet> Options{this};
  /// The number of the option, from 0; tells the listeners when it changes.
  Property<int, &DropDown::OnValueSet> Value{this, 0};
  SceneEvent<int> OnValueChanged;

  void SetValueWithoutNotify(int value);
  void Open();
  void Close();
  bool IsOpen() const { return static_cast<bool>(_list); }

  void Connect() override;
  void Disconnect() override;
  void OnPointerClick(PointerEventData& pointer) override;
  void OnSubmit(EventData& data) override;
  void OnCancel(EventData& data) override;

 private:
  void Choose(int value);

  int _told = 0;
  Ref<SceneObject> _list;
  Ref<SceneObject> _blocker;  ///< takes the taps beside the list

  BOOST_DESCRIBE_CLASS(DropDown, (Selectable), (Caption, Template, Options, Value, OnValueChanged), (), ())
};

}  // namespace engine
