#pragma once
#include "ui/framework/game/story/TextScrollers.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Greets the player at a new place, writes out its name and closes.
class WelcomePopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> WelcomeText;
  engine::Ref<TextScroller> ScrollingText;

  /// The flag counts from the next opening on.
  void Init(const std::string& welcomeLocaKey, const std::string& locaKey, bool disableScreenPanels);

  BOOST_DESCRIBE_CLASS(WelcomePopupBehaviour, (GamePopupBehaviour), (WelcomeText, ScrollingText), (), ())
};
