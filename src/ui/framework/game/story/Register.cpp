/*
 * Registers the intro and story popups, the speech bubble and both text scrollers as engine
 * components in one call.
 */
#include "graph/runtime/OstrelController.h"
#include "ui/framework/game/story/IntroPopup.h"
#include "ui/framework/game/story/StoryPopupBehaviour.h"
#include "ui/framework/game/story/TextScrollers.h"

void RegisterUiFrameworkGameStory() {
  engine::RegisterComponents<IntroPopup, SpeechBubbleBehavior, StoryPopupBehaviour, StoryTextScrollerBehaviour,
                             TextScroller>();
}
