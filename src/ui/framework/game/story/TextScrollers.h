#pragma once
#include "engine/core/Delegate.h"
#include "engine/ui/Text.h"

/// Types the text of its object, letter by letter.
class StoryTextScrollerBehaviour : public engine::Component {
 public:
  float WriteSpeed = 50;  ///< letters a second, and at least one a frame

  void Update() override;
  void SetText(const std::string& text);

  BOOST_DESCRIBE_CLASS(StoryTextScrollerBehaviour, (), (WriteSpeed), (), ())
};

/// Fades the letters of its object's text in, one after the other. Times are in seconds.
class TextScroller : public engine::Component {
 public:
  float Delay = 0.5f;
  float DelayPerChar = 0.2f;

  void Update() override;

  void ScrollText(const std::string& text, engine::Delegate<> onComplete) {
    ScrollText(text, Delay, DelayPerChar, std::move(onComplete));
  }
  /// One that still runs is completed first.
  void ScrollText(const std::string& text, float delay, float delayPerChar, engine::Delegate<> onComplete);
  /// Ends the running one with its action.
  void CleanUp();
  /// Ends it without.
  void Cancel();

 private:
  std::optional<std::string> _textToSet;
  std::vector<std::size_t> _letterStarts;  ///< and the end of the last
  double _startTime = 0;
  double _endTime = 0;
  engine::Delegate<> _onComplete;

  BOOST_DESCRIBE_CLASS(TextScroller, (), (Delay, DelayPerChar), (), ())
};
