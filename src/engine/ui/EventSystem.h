#pragma once
#include <vector>

#include "engine/ui/PointerEvents.h"

namespace engine {

class PointerInputModule;

/// Finds world objects under the pointer. The interface always lies before them.
class IRaycaster {
 public:
  virtual ~IRaycaster() = default;
  virtual void Raycast(Vector2 screen, std::vector<RaycastResult>& hits) = 0;
};

/// Has the selection, and lets the input modules of its object work in the Input stage.
class EventSystem : public Component {
 public:
  /// The one that was switched on last; none when there is none.
  static Ref<EventSystem> Current();
  /// From now until its end.
  static void AddRaycaster(const Ref<IRaycaster>& raycaster);

  Ref<SceneObject> FirstSelected;
  bool SendNavigationEvents = true;
  /// In pixels: a pointer that moves further while it is down drags and clicks nothing.
  float DragThreshold = 10;

  const Ref<SceneObject>& Selected() const { return _selected; }
  const Ref<SceneObject>& LastSelected() const { return _lastSelected; }
  /// None clears the selection. The old object alone hears of its deselection, then the new one of its selection.
  void Select(const Ref<SceneObject>& object);

  /// Everything under a point of the screen, the frontmost first.
  std::vector<RaycastResult> RaycastAll(Vector2 screen) const;

  const Ref<PointerInputModule>& Module() const { return _module; }
  void Process();

  void Connect() override;
  void Disconnect() override;

 private:
  Ref<SceneObject> _selected;
  Ref<SceneObject> _lastSelected;
  Ref<PointerInputModule> _module;
  bool _isSelecting = false;

  BOOST_DESCRIBE_CLASS(EventSystem, (), (FirstSelected, SendNavigationEvents, DragThreshold), (), ())
};

}  // namespace engine
