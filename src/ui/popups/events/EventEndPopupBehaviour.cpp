/*
 * Fills the popup for an ended event with banner, timer and a button to the event's info tab. Init
 * also sets the flag that keeps EventManagerBehaviour from finding an end to tell again.
 */
#include "ui/popups/events/EventEndPopupBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/popups/events/EventPopupTab.h"

void EventEndPopupBehaviour::Init(const Shared<EventData>& event) {
  BannerImage->Sprite = Context()->AssetManager->GetSprite(event->CommonDefinition()->BannerSpriteId);
  Timer->Init(event);
  InfoButton->OnClick.Set([event] { Context()->ScreenNavigatorManager->NavigateToEvent(event, EventPopupTabs::Info); });
  Context()->PlayerPrefsManager->SetBool(PlayerPrefsManager::EVENT_END_SEEN, true);
}
