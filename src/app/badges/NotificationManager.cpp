/*
 * Stores badge numbers by identifier and announces changes through the event aggregator. Set is
 * the path with an event; the caching method and MarkOfferAsSeen write to the same map silently.
 * The map is also the memory of what was seen: an entry of 0 means seen, a missing one means not
 * stored yet, though Get gives 0 for both.
 */
#include "app/badges/NotificationManager.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "ui/framework/badges/NotificationConstants.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"

namespace {

// The None text is searched for anywhere, so a merged identifier with it in one half is refused
// too.
bool CanStore(const std::string& identifier) {
  return !identifier.empty() && identifier.find(NotificationConstants::None) == std::string::npos;
}

}  // namespace

std::string NotificationManager::MergeIdentifiers(const std::string& identifier1, const TextArgument& identifier2) {
  if (identifier2.Text.find_first_not_of(" \t\r\n") == std::string::npos) return identifier1;
  return identifier1 + GetDelimiter() + identifier2.Text;
}

std::int32_t NotificationManager::Get(const std::string& identifier) const {
  return _cachedValues.contains(identifier) ? _cachedValues.at(identifier) : 0;
}

void NotificationManager::Set(const std::string& identifier, std::int32_t value) {
  if (!CanStore(identifier)) return;
  // A new entry starts at 0, so a first Set to 0 stores the identifier as seen without an event.
  // Likewise 3 after 3 is silent, while 3 after 0 is announced.
  if (std::exchange(_cachedValues[identifier], value) == value) return;
  Context().EventAggregator()->TriggerAsync(OnNotificationChanged{{}, identifier, value});
}

void NotificationManager::CacheNotificationWithoutEventTrigger(const std::string& identifier, std::int32_t value) {
  if (CanStore(identifier)) _cachedValues[identifier] = value;
}

void NotificationManager::MarkMultipleAsSeen(const std::string& text) {
  // MarkAsSeen writes to a key that is already there, so the map does not grow during the loop.
  for (const auto& [identifier, value] : _cachedValues) {
    if (identifier.find(text) != std::string::npos) MarkAsSeen(identifier);
  }
}

bool NotificationManager::HasSeenOffer(const OfferContainerDefinition& offer) const {
  return HasCachedNotification(std::to_string(offer.Key()));
}

void NotificationManager::MarkOfferAsSeen(const OfferContainerDefinition& offer) {
  // The entry itself is the mark: HasSeenOffer asks whether it exists and not for its value.
  _cachedValues[std::to_string(offer.Key())] = 0;
}

void NotificationManager::ShowFloatingText(const std::string& text, float duration) {
  FloatingNotificationTextProvider::ShowText(text, duration);
}
