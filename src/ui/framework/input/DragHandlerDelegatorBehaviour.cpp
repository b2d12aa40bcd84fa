/*
 * Each of the four drag events goes through one template, which casts every target to the handler
 * interface of that event and calls it at once, in list order. The receivers share the same
 * pointer data by reference, so what one changes the next one sees.
 */
#include "ui/framework/input/DragHandlerDelegatorBehaviour.h"

template <class Handler>
void DragHandlerDelegatorBehaviour::Forward(void (Handler::*method)(engine::PointerEventData&),
                                            engine::PointerEventData& pointer) {
  for (const engine::Ref<engine::Component>& target : Targets) {
    // A target may take some of the events and not others. The cast gives null for those it lacks,
    // and for an empty entry, and both are skipped.
    if (auto* handler = dynamic_cast<Handler*>(target.get())) (handler->*method)(pointer);
  }
}

void DragHandlerDelegatorBehaviour::OnInitializePotentialDrag(engine::PointerEventData& pointer) {
  Forward(&IInitializePotentialDragHandler::OnInitializePotentialDrag, pointer);
}

void DragHandlerDelegatorBehaviour::OnBeginDrag(engine::PointerEventData& pointer) {
  Forward(&IBeginDragHandler::OnBeginDrag, pointer);
}

void DragHandlerDelegatorBehaviour::OnDrag(engine::PointerEventData& pointer) {
  Forward(&IDragHandler::OnDrag, pointer);
}

void DragHandlerDelegatorBehaviour::OnEndDrag(engine::PointerEventData& pointer) {
  Forward(&IEndDragHandler::OnEndDrag, pointer);
}
