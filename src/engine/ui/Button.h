#pragma once
#include "engine/events/SceneEvent.h"
#include "engine/ui/Selectable.h"

namespace engine {

/// Clicked by a press and a release on it, or by the Submit key while it is selected.
class Button : public Selectable, public IPointerClickHandler, public ISubmitHandler {
 public:
  SceneEvent<> OnClick;

  /// As if it were tapped; nothing happens while it is not interactable.
  void Click();

  void OnPointerClick(PointerEventData& pointer) override;
  void OnSubmit(EventData& data) override;
  BOOST_DESCRIBE_CLASS(Button, (Selectable), (OnClick, Click), (), ())
};

}  // namespace engine
