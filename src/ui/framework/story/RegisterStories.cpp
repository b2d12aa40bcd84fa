/*
 * Registers the story popup, its text and bubble components and the intro popup with the engine in
 * one call.
 */
#include "ui/framework/story/RegisterStories.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/story/IntroPopup.h"
#include "ui/framework/story/StoryPopupBehaviour.h"

void RegisterStories() {
  engine::RegisterComponents<StoryPopupBehaviour, SpeechBubbleBehavior, StoryTextScrollerBehaviour, TextScroller,
                             IntroPopup>();
}
