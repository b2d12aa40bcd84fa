#pragma once

#include <string>
#include <vector>

#include "engine/events/SceneEvent.h"
#include "engine/ui/Image.h"

struct PresentationDefinition;

/// Gives graphics the colour of an event or a contest.
class ColorizerBehaviour : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Graphic>> Colorables;

  void Init(const PresentationDefinition& presentation) const;

  BOOST_DESCRIBE_CLASS(ColorizerBehaviour, (), (Colorables), (), ())
};

/// Shows its sequences of pictures one after another, for ever.
class AnimatedScreenBehaviour : public engine::Component {
 public:
  struct SpriteSequence {
    std::vector<engine::Ref<engine::Sprite>> Sprites;
    float DelayBetweenFrames = 0;

    BOOST_DESCRIBE_CLASS(SpriteSequence, (), (Sprites, DelayBetweenFrames), (), ())
  };

  engine::Ref<engine::Image> Target;
  std::vector<SpriteSequence> Sequences;

  void Update() override;

 private:
  std::size_t _currentSequence = 0;
  std::size_t _currentSprite = 0;
  float _waitTime = 0;

  BOOST_DESCRIBE_CLASS(AnimatedScreenBehaviour, (), (Target, Sequences), (), ())
};

/// Lets the button beside it open a web page that the server announces.
class OpenURLButtonBehaviour : public engine::Component {
 public:
  std::string BackendURLKey;

  void Awake() override;

 private:
  void Open() const;

  BOOST_DESCRIBE_CLASS(OpenURLButtonBehaviour, (), (BackendURLKey), (), ())
};

/// Tells the scene the opposite of the toggle beside it.
class InvertedToggleEvent : public engine::Component {
 public:
  engine::SceneEvent<bool> onValueChangedInverse;

  void Start() override;

 private:
  void OnSwitched(bool isOn) { onValueChangedInverse.Invoke(!isOn); }

  BOOST_DESCRIBE_CLASS(InvertedToggleEvent, (), (onValueChangedInverse), (), ())
};

/// A press on its object does not count for the location of the map that it belongs to.
class IgnoreInteraction : public engine::Component {
  BOOST_DESCRIBE_CLASS(IgnoreInteraction, (), (), (), ())
};

/// Only marks a tooltip in the scenes.
class TooltipBehaviour : public engine::Component {
  BOOST_DESCRIBE_CLASS(TooltipBehaviour, (), (), (), ())
};
