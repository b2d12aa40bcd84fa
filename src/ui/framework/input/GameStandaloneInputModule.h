#pragma once
#include <limits>

#include "engine/core/Delegate.h"
#include "engine/ui/PointerInputModule.h"

class PopupBehaviour;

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
  /// Two clicks in one place, too quick for the second to mean what the first has left there.
  bool IsSecondOfTwoClicks() const;
  /// Something that the player may not have seen yet came under the resting pointer. What was clicked last is known.
  /// Told only while payments come without a question.
  bool HasJustArrived() const;

 protected:
  engine::MouseState GetMousePointerEventData() override;
  void OnClicked(const engine::Ref<engine::SceneObject>& hit) override;

 private:
  bool PassesFilter(const engine::SceneObject& target) const;
  /// The pointer's place at some time.
  struct Moment {
    double Time = -std::numeric_limits<double>::infinity();
    engine::Vector2 Place{0, 0};
  };
  /// What a click would reach, and how it stands there.
  struct Target {
    engine::Ref<engine::SceneObject> Control;
    engine::Vector2 Place{0, 0};
    std::size_t ShownParts = 0;
    std::string Words;  ///< without the figures of a countdown: a button that is free says so
  };
  bool IsSame(const Target& one, const Target& other) const;
  Target FindTarget(const engine::Ref<engine::SceneObject>& hit) const;
  void WatchArrivals(const engine::PointerEventData& pointer);
  Moment Now() const;
  /// Whether the pointer has rested there since, and for less than so many seconds.
  bool IsRecent(const Moment& moment, double seconds, float scatter = 1) const;
  /// One tap too many on its last page is not meant for what lies behind.
  bool IsForPagesThatAreOver() const;

  bool _isFiltering = false;
  engine::Ref<engine::SceneObject> _interactableObject;
  engine::Ref<engine::SceneObject> _clickedObject;
  engine::Ref<PopupBehaviour> _clickedPopup;
  engine::Delegate<> _reactionOnInteractionFilter;

  Target _target;
  Target _clickedTarget;
  Moment _lastArrival;
  Moment _lastClick;

  BOOST_DESCRIBE_CLASS(GameStandaloneInputModule, (engine::PointerInputModule), (), (), ())
};

/// What lies below it takes presses whatever the filter says: the only way out of a game that cannot go on.
class InteractionFilterExemption : public engine::Component {
  BOOST_DESCRIBE_CLASS(InteractionFilterExemption, (), (), (), ())
};
