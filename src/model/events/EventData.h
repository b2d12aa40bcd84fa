#pragma once
#include <optional>
#include <string>
#include <vector>

#include "model/definitions/EventDefinition.h"
#include "model/values/IScheduled.h"

/// What the player has bought from one slot of an event's shop.
struct EventShopData {
  std::int32_t Slot = 0;
  std::int32_t Count = 0;
};
BOOST_DESCRIBE_STRUCT(EventShopData, (), (Slot, Count))

struct EventSessionData {
  std::string UniqueId;
  std::int32_t EventId = 0;
  DateTime ActivatesAt;
  DateTime StartsAt;
  DateTime EndsAt;
  DateTime ExpiresAt;
  std::optional<DateTime> ActivatedAt;  ///< none until the player takes part
  std::vector<Shared<EventShopData>> Shop;
};
BOOST_DESCRIBE_STRUCT(EventSessionData, (),
                      (UniqueId, EventId, ActivatesAt, StartsAt, EndsAt, ExpiresAt, ActivatedAt, Shop))

/// A live event of the player.
struct EventData final : IScheduled {
  EventData(Shared<EventSessionData> session, Row<EventDefinition> definition);

  std::int32_t Id() const { return SessionData->EventId; }
  const std::vector<std::int32_t>& Milestones() const { return Definition->MilestoneIds(); }
  Row<PresentationDefinition> CommonDefinition() const { return Definition->PresentationData(); }
  /// Played in the teams of a community.
  bool IsGlobal() const { return Definition->CommunityId > 0; }
  ::Availability Availability() const override { return _availability; }

  /// Made when the slot is first asked for.
  Shared<EventShopData> GetShopItemData(std::int32_t slot) const;
  void PurchaseShopItem(std::int32_t slot) const { ++GetShopItemData(slot)->Count; }

  const Shared<EventSessionData> SessionData;
  const Row<EventDefinition> Definition;

 private:
  ::Availability _availability;
};
