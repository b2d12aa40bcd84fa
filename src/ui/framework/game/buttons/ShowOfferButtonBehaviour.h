/*
 * A captioned button whose action comes from Init. Whether it takes taps is set separately, and
 * Init leaves that as it is.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

/// Opens an offer.
class ShowOfferButtonBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Button> ButtonElement;
  engine::Ref<engine::Text> Text;

  void Init(engine::Delegate<> onClick);
  void SetInteractable(bool isInteractable) { ButtonElement->Interactable = isInteractable; }

  BOOST_DESCRIBE_CLASS(ShowOfferButtonBehaviour, (), (ButtonElement, Text), (), ())
};
