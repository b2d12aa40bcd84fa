#pragma once
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenManager.h"
#include "app/settings/SettingsManager.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

/// Writes the developers' name of the active screen on the text beside it, on a plate that only developers see.
class LocationNameBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::SceneObject> Plate;

  void RefreshLocationName() {
    GetComponent<engine::Text>()->Value = boost::describe::enum_to_string(Context()->ScreenManager->ActiveScreen(), "");
  }

  void Awake() override {
    if (Plate) Plate->SetActive(Context()->SettingsManager->IsDevelopmentMode());
    RegisterEvent<&LocationNameBehaviour::OnScreenChanged>();
    RefreshLocationName();
  }

 private:
  void OnScreenChanged(const OnScreenChangedEvent&) { RefreshLocationName(); }

  BOOST_DESCRIBE_CLASS(LocationNameBehaviour, (), (Plate), (), ())
};
