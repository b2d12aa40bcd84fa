#pragma once
#include "engine/core/Delegate.h"
#include "engine/ui/PointerInputModule.h"

/// The game's input module: it can limit presses to one object, and take presses that a tool makes up.
class GameStandaloneInputModule : public engine::PointerInputModule {
 public:
  /// Asked in each frame. A state that went down or up replaces that of its pointer's button.
  std::function<engine::PointerButtonState()> GenerateMouseInputHandler;

  /// Only this object and those below it take presses; none lifts the filter. The reaction follows each click that
  /// passes.
  void FilterInteraction(const engine::Ref<engine::SceneObject>& object, engine::Delegate<> reaction = {});
  bool IsInteractionFilterActive() const { return _isFiltering; }
  /// None, too, when it is gone: then nothing takes presses until somebody lifts the filter.
  const engine::Ref<engine::SceneObject>& InteractableObject() const { return _interactableObject; }
  /// What the click has hit that the reaction follows.
  const engine::Ref<engine::SceneObject>& ClickedObject() const { return _clickedObject; }
  bool IsObjectInteractable(const engine::Ref<engine::SceneObject>& target) const override;

 protected:
  engine::MouseState GetMousePointerEventData() override;
  void OnClicked(const engine::Ref<engine::SceneObject>& hit) override;

 private:
  bool PassesFilter(const engine::SceneObject& target) const;

  bool _isFiltering = false;
  engine::Ref<engine::SceneObject> _interactableObject;
  engine::Ref<engine::SceneObject> _clickedObject;
  engine::Delegate<> _reactionOnInteractionFilter;

  BOOST_DESCRIBE_CLASS(GameStandaloneInputModule, (engine::PointerInputModule), (), (), ())
};

/// What lies below it takes presses whatever the filter says: the only way out of a game that cannot go on.
class InteractionFilterExemption : public engine::Component {
  BOOST_DESCRIBE_CLASS(InteractionFilterExemption, (), (), (), ())
};
