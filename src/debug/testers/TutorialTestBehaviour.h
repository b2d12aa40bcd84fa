#pragma once
#include "framework/application/VornethBehavior.h"
#include "utils/scene/ReferencableGameObject.h"
#include "utils/scene/ReferencableTypes.h"

class PresentationContext;

/// Tries out what tutorial steps do. Shift+Q opens its popup.
class TutorialTestBehaviour : public VornethBehavior<PresentationContext> {
 public:
  ReferencableGameObject TestObject;
  std::vector<ReferencableGameObject> TestObjects;
  ReferencablePopup Popup;

  void Update() override;
  void OpenPopup();
  /// Flips each of the test objects on or off.
  void TestMethod();
  /// The call stack.
  void LogSomething();
  void SetInteractionMask();
  void ClearInteractionMask();

  BOOST_DESCRIBE_CLASS(TutorialTestBehaviour, (),
                       (TestObject, TestObjects, Popup, OpenPopup, TestMethod, LogSomething, SetInteractionMask,
                        ClearInteractionMask),
                       (), ())
};
