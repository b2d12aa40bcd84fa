#pragma once
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenManager.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

/// Writes the developers' name of the active screen on the text beside it.
class LocationNameBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void RefreshLocationName() {
    GetComponent<engine::Text>()->Value = boost::describe::enum_to_string(Context()->ScreenManager->ActiveScreen(), "");
  }

  void Awake() override {
    RegisterEvent<&LocationNameBehaviour::OnScreenChanged>();
    RefreshLocationName();
  }

 private:
  void OnScreenChanged(const OnScreenChangedEvent&) { RefreshLocationName(); }

  BOOST_DESCRIBE_CLASS(LocationNameBehaviour, (), (), (), ())
};
