/*
 * Pairs a text with a public refresh. The private handler template ignores the event's content and
 * calls that refresh, so one body serves every subscribed type.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

/// Busy trains and train slots: "2/3".
class DispatcherCountBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> AmountText;

  void UpdateValues();
  void Start() override;

 private:
  template <class E>
  void OnChange(const E&) {
    UpdateValues();
  }

  BOOST_DESCRIBE_CLASS(DispatcherCountBehaviour, (), (AmountText), (), ())
};
