#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"

/// Opens the debug popup from the tenth click on.
class SecretDeveloperOptionsButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> MainButton;

  void Start() override;
  void OnDisable() override { _clickCounter = 0; }

 private:
  static constexpr std::int32_t ClicksToOpen = 10;

  void OnClick();

  std::int32_t _clickCounter = 0;

  BOOST_DESCRIBE_CLASS(SecretDeveloperOptionsButtonBehaviour, (), (MainButton), (), ())
};
