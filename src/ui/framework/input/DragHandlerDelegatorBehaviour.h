/*
 * Declares a component that takes the four drag events itself and repeats them to a list of other
 * components. The list holds plain components, so a target's type does not tell which events it
 * takes; that is found out anew at each event.
 */
#pragma once
#include "engine/ui/PointerEvents.h"

/// Passes its drags on to those of its targets that take them.
class DragHandlerDelegatorBehaviour : public engine::Component,
                                      public engine::IInitializePotentialDragHandler,
                                      public engine::IBeginDragHandler,
                                      public engine::IDragHandler,
                                      public engine::IEndDragHandler {
 public:
  std::vector<engine::Ref<engine::Component>> Targets;

  void OnInitializePotentialDrag(engine::PointerEventData& pointer) override;
  void OnBeginDrag(engine::PointerEventData& pointer) override;
  void OnDrag(engine::PointerEventData& pointer) override;
  void OnEndDrag(engine::PointerEventData& pointer) override;

 private:
  // The body stands in the source file, so only code there can instantiate it.
  template <class Handler>
  void Forward(void (Handler::*method)(engine::PointerEventData&), engine::PointerEventData& pointer);

  BOOST_DESCRIBE_CLASS(DragHandlerDelegatorBehaviour, (), (Targets), (), ())
};
