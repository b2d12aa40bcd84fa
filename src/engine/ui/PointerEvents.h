#pragma once
#include <array>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/input/Input.h"
#include "engine/log/Logger.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Something under the pointer.
struct RaycastResult {
  Ref<SceneObject> Object;
  /// Of world objects: from the camera, the place hit and its normal.
  float Distance = 0;
  Vector3 WorldPosition{0, 0, 0};
  Vector3 WorldNormal{0, 0, 0};
};

/// What all events share. A handler that calls Use keeps the keyboard's later events of this frame away.
struct EventData {
  bool IsUsed = false;
  void Use() { IsUsed = true; }
};

/// One pointer over time: every event of a press, and of the drag that follows, brings the same one.
struct PointerEventData : EventData {
  int PointerId = -1;  ///< -1, -2 and -3 for the left, right and middle button
  MouseButton Button = MouseButton::Left;

  Vector2 Position{0, 0};  ///< in pixels from the bottom left
  Vector2 Delta{0, 0};
  Vector2 PressPosition{0, 0};
  Vector2 ScrollDelta{0, 0};

  RaycastResult CurrentRaycast;  ///< what is under it now
  RaycastResult PressRaycast;
  Ref<SceneObject> PointerEnter;  ///< the object under it that was told so
  Ref<SceneObject> PointerPress;  ///< has the press: its receiver, or else who would have the click
  Ref<SceneObject> RawPointerPress;
  Ref<SceneObject> LastPress;
  Ref<SceneObject> PointerDrag;
  std::vector<Ref<SceneObject>> Hovered;  ///< PointerEnter and all above it

  bool EligibleForClick = false;
  bool Dragging = false;
  bool UseDragThreshold = true;
  int ClickCount = 0;
  float ClickTime = 0;  ///< unscaled

  bool IsPointerMoving() const { return Delta != Vector2(0); }
};

struct AxisEventData : EventData {
  Vector2 MoveVector{0, 0};
};

/// A component hears of an event by implementing its interface. Pointer events go up the tree to the first object that
/// has a handler; the others go to the selected object alone.
#define KELMOOR_EVENT_HANDLER(Interface, Method, Data) \
  class Interface {                                    \
   public:                                             \
    virtual ~Interface() = default;                    \
    virtual void Method(Data& data) = 0;               \
  };
KELMOOR_EVENT_HANDLER(IPointerDownHandler, OnPointerDown, PointerEventData)
KELMOOR_EVENT_HANDLER(IPointerUpHandler, OnPointerUp, PointerEventData)
KELMOOR_EVENT_HANDLER(IPointerClickHandler, OnPointerClick, PointerEventData)
KELMOOR_EVENT_HANDLER(IPointerEnterHandler, OnPointerEnter, PointerEventData)
KELMOOR_EVENT_HANDLER(IPointerExitHandler, OnPointerExit, PointerEventData)
KELMOOR_EVENT_HANDLER(IInitializePotentialDragHandler, OnInitializePotentialDrag, PointerEventData)
KELMOOR_EVENT_HANDLER(IBeginDragHandler, OnBeginDrag, PointerEventData)
KELMOOR_EVENT_HANDLER(IDragHandler, OnDrag, PointerEventData)
KELMOOR_EVENT_HANDLER(IEndDragHandler, OnEndDrag, PointerEventData)
KELMOOR_EVENT_HANDLER(IDropHandler, OnDrop, PointerEventData)
KELMOOR_EVENT_HANDLER(IScrollHandler, OnScroll, PointerEventData)
KELMOOR_EVENT_HANDLER(ISelectHandler, OnSelect, EventData)
KELMOOR_EVENT_HANDLER(IDeselectHandler, OnDeselect, EventData)
KELMOOR_EVENT_HANDLER(IUpdateSelectedHandler, OnUpdateSelected, EventData)
KELMOOR_EVENT_HANDLER(IMoveHandler, OnMove, AxisEventData)
KELMOOR_EVENT_HANDLER(ISubmitHandler, OnSubmit, EventData)
KELMOOR_EVENT_HANDLER(ICancelHandler, OnCancel, EventData)
#undef KELMOOR_EVENT_HANDLER

namespace detail {
template <class Method>
struct HandlerOf;
template <class Handler, class Data>
struct HandlerOf<void (Handler::*)(Data&)> {
  using Interface = Handler;
};
}  // namespace detail

/// Calls the handlers on this object, `Send<&IPointerClickHandler::OnPointerClick>(object, data)`; says whether there
/// was one. Components that are switched off hear nothing.
template <auto Method, class Data>
bool Send(const Ref<SceneObject>& object, Data& data) {
  using Handler = typename detail::HandlerOf<decltype(Method)>::Interface;
  if (!object || !object->IsActive()) return false;
  bool isHandled = false;
  const std::vector<Ref<Component>> components(object->Components().begin(), object->Components().end());
  for (const Ref<Component>& component : components) {
    auto* handler = dynamic_cast<Handler*>(component.get());
    if (handler == nullptr || !component->IsActiveAndEnabled()) continue;
    isHandled = true;
    Guard([&] { return component->Describe(); }, [&] { (handler->*Method)(data); });
  }
  return isHandled;
}

template <class Handler>
bool Handles(const SceneObject& object) {
  for (Component* component : object.Components()) {
    if (component->IsActiveAndEnabled() && dynamic_cast<Handler*>(component) != nullptr) return true;
  }
  return false;
}

/// The object itself or the first one above it with a handler of this kind; none when there is none.
template <class Handler>
Ref<SceneObject> FindHandler(const Ref<SceneObject>& object) {
  for (SceneObject* at = object.get(); at != nullptr; at = at->Parent()) {
    if (Handles<Handler>(*at)) return at;
  }
  return {};
}

/// Calls the handlers of the first object, from this one upwards, that has any; gives that object.
template <auto Method, class Data>
Ref<SceneObject> SendUp(const Ref<SceneObject>& object, Data& data) {
  const Ref<SceneObject> receiver = FindHandler<typename detail::HandlerOf<decltype(Method)>::Interface>(object);
  Send<Method>(receiver, data);
  return receiver;
}

}  // namespace engine
