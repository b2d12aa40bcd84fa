#pragma once
#include "framework/application/VornethBehavior.h"
#include "utils/scene/ReferencableTypes.h"

class PresentationContext;

/// Lets the button beside it open a popup that needs no arguments.
class OpenPopupButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  ReferencablePopup Popup;

  void Start() override;

  BOOST_DESCRIBE_CLASS(OpenPopupButtonBehaviour, (), (Popup), (), ())
};
