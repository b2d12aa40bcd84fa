#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

class DebugDataHacker : public VornethBehavior<PresentationContext> {
 public:
  std::vector<std::string> Items;
  engine::Ref<engine::SceneObject> InteractionLock;

  /// Writes AudioLibrary.h into the data folder: `POPUP_OPEN = "PopupOpen"` for each item.
  void Generate();
  void LockInteractionToObject();

  BOOST_DESCRIBE_CLASS(DebugDataHacker, (), (Items, InteractionLock, Generate, LockInteractionToObject), (), ())
};
