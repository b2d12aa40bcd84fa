/*
 * Keeps a badge in step with the notification manager. Setting the special identifier or enabling
 * the component asks the manager for the current number, and change events then keep it up to date
 * until the component is disabled. Changes during that pause go unheard, which is why enabling
 * asks again. Every path ends in the overload that takes a number, which alone writes the text and
 * shows or hides the panel.
 */
#include "ui/framework/badges/NotificationBehaviour.h"

#include "app/badges/NotificationManager.h"
#include "app/presentation/PresentationContext.h"

std::string NotificationId::GetNotificationId() const { return GetFieldValue().value_or(""); }

void NotificationBehaviour::Init(NotificationStyle style, NotificationId id, const TextArgument& specialIdentifier) {
  Style = style;
  Identifiers = {std::move(id)};
  SetSpecialIdentifier(specialIdentifier);
}

void NotificationBehaviour::SetSpecialIdentifier(const TextArgument& specialIdentifier) {
  _specialIdentifier = specialIdentifier.Text;
  SetNotification();
}

void NotificationBehaviour::SetNotification() {
  const bool isCumulative = Style == NotificationStyle::WithCumulativeNumber;
  SetNotification(Context()->NotificationManager->Get(Identifiers, _specialIdentifier, isCumulative));
}

// A value of 3 reads "3" or "!", depending on the style, and 0 hides the panel whatever the text.
// The text may be missing, the panel may not.
void NotificationBehaviour::SetNotification(int value) {
  if (NotificationText && Style != NotificationStyle::WithAggregateNumber) {
    NotificationText->Value = Style == NotificationStyle::WithoutNumber ? "!" : std::to_string(value);
    NotificationText->Object().SetActive(true);
  }
  NotificationPanel->SetActive(value > 0);
}

std::vector<std::string> NotificationBehaviour::GetNotificationIds() const {
  std::vector<std::string> merged;
  for (const NotificationId& id : Identifiers) {
    merged.push_back(NotificationManager::MergeIdentifiers(id.GetNotificationId(), _specialIdentifier));
  }
  return merged;
}

void NotificationBehaviour::OnEnable() {
  RegisterEvent<&NotificationBehaviour::OnChanged>();
  if (std::ranges::none_of(GetNotificationIds(), &std::string::empty)) return SetNotification();
  const engine::SceneObject& parent = Object().Parent() != nullptr ? *Object().Parent() : Object();
  Log::Warning("Notification whose parent is " + parent.Name + " has not set identifier!");
}

void NotificationBehaviour::OnDisable() { UnregisterEvent<&NotificationBehaviour::OnChanged>(); }

void NotificationBehaviour::OnChanged(const OnNotificationChanged& change) {
  const std::vector<std::string> ids = GetNotificationIds();
  if (std::ranges::find(ids, change.Identifier) == ids.end()) return;
  // The event carries the value of one identifier, which is the whole number only for a badge with
  // a single one. With several, the manager has to combine them again.
  if (ids.size() == 1) return SetNotification(change.Value);
  SetNotification();
}
