#pragma once
#include <string>
#include <vector>

#include "app/presentation/Manager.h"
#include "framework/events/IEvent.h"
#include "reflect/OrderedMap.h"
#include "utils/text/TextPattern.h"

struct OfferContainerDefinition;

/// Comes with the next frame.
struct OnNotificationChanged : IEvent {
  std::string Identifier;
  std::int32_t Value = 0;
};

/// The numbers on badges, by identifier. One that is empty or holds "none" is never stored.
class NotificationManager : public Manager {
 public:
  using Manager::Manager;

  static const char* GetDelimiter() { return ";"; }
  /// "badge;7"; the first alone when the second is blank.
  static std::string MergeIdentifiers(const std::string& identifier1, const TextArgument& identifier2);

  /// 0 for what is not stored.
  std::int32_t Get(const std::string& identifier) const;
  std::int32_t Get(const std::string& identifier1, const TextArgument& identifier2) const {
    return Get(MergeIdentifiers(identifier1, identifier2));
  }
  /// The sum of their values; when not cumulative, how many of them have one.
  template <class NotificationId>
  std::int32_t Get(const std::vector<NotificationId>& ids, const TextArgument& specialIdentifier,
                   bool isCumulative) const {
    std::int32_t sum = 0;
    for (const NotificationId& id : ids) {
      const std::string identifier(id.GetNotificationId());
      if (identifier.empty()) continue;
      const std::int32_t value = Get(identifier, specialIdentifier);
      sum += isCumulative ? value : std::min(value, 1);
    }
    return sum;
  }
  template <class NotificationId>
  std::int32_t Get(const std::vector<NotificationId>& ids, bool isCumulative) const {
    return Get(ids, "", isCumulative);
  }

  /// Announces a change.
  void Set(const std::string& identifier, std::int32_t value);
  void Set(const std::string& identifier1, const TextArgument& identifier2, std::int32_t value) {
    Set(MergeIdentifiers(identifier1, identifier2), value);
  }
  void CacheNotificationWithoutEventTrigger(const std::string& identifier, std::int32_t value);

  void MarkAsSeen(const std::string& identifier) { Set(identifier, 0); }
  /// All whose identifier holds this text.
  void MarkMultipleAsSeen(const std::string& text);
  void MarkAsSeenWithoutNotificationTrigger(const std::string& identifier) {
    CacheNotificationWithoutEventTrigger(identifier, 0);
  }
  bool HasCachedNotification(const std::string& identifier) const { return _cachedValues.contains(identifier); }
  bool HasSeenNotification(const std::string& identifier) const {
    return HasCachedNotification(identifier) && Get(identifier) == 0;
  }
  bool HasSeenOffer(const OfferContainerDefinition& offer) const;
  void MarkOfferAsSeen(const OfferContainerDefinition& offer);

  /// A toast; the duration in seconds.
  void ShowFloatingText(const std::string& text, float duration);

 private:
  reflect::OrderedMap<std::string, std::int32_t> _cachedValues;
};
