#pragma once
#include <optional>
#include <vector>

#include "app/screens/ScreensBaseBehaviour.h"

/// Shows a screen in the world and in the interface at once, behind a transition if that is asked for.
class ScreenManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  ScreenEnum ActiveScreen = ScreenEnum::Station;

  void Start() override;
  void RegisterBehaviourAdditive(ScreensBaseBehaviour& container) { _screenBehaviours.emplace_back(&container); }
  void ShowScreen(ScreenEnum screen, const ScreenDetails& details);

  template <class T>
  engine::Ref<T> GetSpecificScreen() const {
    for (const engine::Ref<ScreensBaseBehaviour>& container : _screenBehaviours) {
      if (const engine::Ref<T> found = container->GetScreenByType<T>()) return found;
    }
    return {};
  }
  /// At most one of each container.
  template <class T>
  std::vector<engine::Ref<T>> GetActiveScreens() const {
    std::vector<engine::Ref<T>> active;
    for (const engine::Ref<ScreensBaseBehaviour>& container : _screenBehaviours) {
      if (const engine::Ref<T> found = container->GetActiveScreenByType<T>()) active.push_back(found);
    }
    return active;
  }

 private:
  /// The region that the details ask for, unless it is loaded.
  std::optional<std::int32_t> MissingRegion(const ScreenDetails& details) const;
  /// True when the transition has taken the change over.
  bool TryEvaluateScreenInitParameters(ScreenEnum screen, const ScreenDetails& details);
  void ShowScreen_Internal(ScreenEnum screen, const ScreenDetails& details);

  std::vector<engine::Ref<ScreensBaseBehaviour>> _screenBehaviours;

  BOOST_DESCRIBE_CLASS(ScreenManagerBehaviour, (), (), (), ())
};
