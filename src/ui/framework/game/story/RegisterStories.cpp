/*
 * Makes the story popup, its speech bubble, both text scrollers and the intro popup known to the
 * engine.
 */
#include "ui/framework/game/story/RegisterStories.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/game/story/IntroPopup.h"
#include "ui/framework/game/story/StoryPopupBehaviour.h"

void RegisterStories() {
  engine::RegisterComponents<StoryPopupBehaviour, SpeechBubbleBehavior, StoryTextScrollerBehaviour, TextScroller,
                             IntroPopup>();
}
