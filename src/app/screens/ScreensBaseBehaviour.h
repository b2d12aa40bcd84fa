#pragma once
#include <vector>

#include "app/screens/ScreenBaseBehaviour.h"

/// Holds one screen of each kind among its descendants, and shows one of them at a time.
class ScreensBaseBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Start() override;

  virtual void ShowScreen(ScreenEnum screen, const ScreenDetails& details);
  /// Throws when there is none.
  ScreenBaseBehaviour& GetFirstScreenByEnum(ScreenEnum screen) const;
  void DisableAllExcept(const ScreenBaseBehaviour& value);

  template <class T>
  engine::Ref<T> GetScreenByType() const {
    for (const engine::Ref<ScreenBaseBehaviour>& screen : screens) {
      if (T* found = dynamic_cast<T*>(screen.get())) return found;
    }
    return {};
  }
  template <class T>
  engine::Ref<T> GetActiveScreenByType() const {
    for (const engine::Ref<ScreenBaseBehaviour>& screen : screens) {
      if (T* found = dynamic_cast<T*>(screen.get()); found && screen->IsActiveAndEnabled()) return found;
    }
    return {};
  }

 protected:
  std::vector<engine::Ref<ScreenBaseBehaviour>> screens;
};

class WorldScreensBehaviour : public ScreensBaseBehaviour {
  BOOST_DESCRIBE_CLASS(WorldScreensBehaviour, (), (), (), ())
};
