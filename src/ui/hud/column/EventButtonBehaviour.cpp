/*
 * Ties one HUD button to one event, with its picture, badge and timer. Init has to come first;
 * from then on the periodic refresh rewrites the timer and shows the button while the event is
 * valid.
 */
#include "ui/hud/column/EventButtonBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/events/EventData.h"
#include "ui/framework/badges/NotificationBehaviour.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "utils/time/UpdateState.h"

void EventButtonBehaviour::Init(Shared<EventData> event) {
  _event = std::move(event);
  BindClick();
  Notification->SetSpecialIdentifier(_event->Id());
  if (ArticleAnimatorTarget) ArticleAnimatorTarget->EventId = _event->Id();
  const std::string& spriteId = _event->CommonDefinition()->HudSpriteId;
  // An event without a sprite id keeps the picture of the prefab.
  if (!spriteId.empty()) EventImage->Sprite = Context()->AssetManager->GetSprite(spriteId);

  // Expiring without ever having been activated means the player missed it. Returning here
  // matters, as Refresh goes by validity alone.
  const bool wasMissed =
      _event->Availability().IsExpiring(Context()->ServerTime()) && !_event->SessionData->ActivatedAt;
  if (wasMissed) return SetShown(Object(), false);
  Refresh();
}

void EventButtonBehaviour::Update() {
  // Until Init has run there is no event to read.
  if (_event && UpdateState::LowPriorityPrimeUpdate()) Refresh();
}

void EventButtonBehaviour::Refresh() {
  const DateTime now = Context()->ServerTime();
  Timer->Value = TimerText(_event->Availability());
  SetShown(Object(), _event->Availability().IsValid(now));
}

void EventButtonBehaviour::OnClicked() { Context()->ScreenNavigatorManager->NavigateToEvent(_event, ""); }
