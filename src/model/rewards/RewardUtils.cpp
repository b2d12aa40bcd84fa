/*
 * Grants rewards and answers questions about their contents. AddReward walks through the items and
 * passes each to the model for its kind, or announces it by an event, while collecting the kinds
 * as flags. CanAddReward is a separate question that AddReward does not ask, so callers that care
 * about warehouse space must ask it first. The RewardUtils functions just read a reward and change
 * nothing.
 */
#include "model/rewards/RewardUtils.h"

#include "model/city/CityModelEvents.h"
#include "model/destinations/DestinationModel.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/events/EventsModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobModel.h"
#include "model/shop/ContainerModel.h"
#include "model/warehouse/WarehouseModel.h"

RewardContent GameModelExtensions::AddReward(GameModelContext& context, const RewardVO& reward,
                                             VideoReward isVideoReward) {
  RewardContent granted = RewardContent::None;
  bool expectsContainer = false;
  bool expectsBuilding = false;
  for (const ItemVO& item : reward) {
    switch (item.Id) {
      case ItemType::Container:
      // Noted here and announced once after the loop; `continue` skips the flag line at the loop's
      // end, as the flags are set there too.
      case ItemType::Train: expectsContainer = true; continue;
      case ItemType::CityBuilding: expectsBuilding = true; continue;
      case ItemType::TemporaryDispatcher:
        // Amount is a time in seconds for this kind: 3600 extends the dispatcher by an hour.
        context.Get<DispatcherModel>()->ExtendTemporaryDispatcher(item.Value, context.ServerTime(),
                                                                  TimeSpan::FromSeconds(item.Amount));
        break;
      case ItemType::DestinationMultiplier:
        context.Get<DestinationModel>()->ChangeMultiplier(item.Value, item.Amount);
        break;
      case ItemType::UnlockedContent:
        context.Get<UnlockedContentModel>()->UnlockContent(
            {.DefinitionId = item.Value, .UnlockedAt = context.ServerTime()});
        break;
      // Amount is the id of an event here, not a quantity: Value 7 with Amount 12 means dispatcher
      // 7 until event 12 ends.
      case ItemType::EventDispatcher: ExtendEventDispatcher(context, item.Value, item.Amount); break;
      case ItemType::Article:
        context.Get<WarehouseModel>()->Add(item.ToArticle());
        // A second Add doubles the articles, so 50 become 100. The other kinds ignore the video
        // flag.
        if (isVideoReward) context.Get<WarehouseModel>()->Add(item.ToArticle());
        break;
      case ItemType::GenerateJob:
        // The job is not made here but announced, with its type in Value and its location in
        // Amount.
        context.Trigger(JobModel::OnJobRewardedEvent{.JobType = item.Value, .JobLocationId = item.Amount});
        break;
      case ItemType::None:
      // Goes on with the next item, so these kinds leave no flag in the result.
      case ItemType::FulfillMilestone: continue;
    }
    granted |= ContentOf(item.Id);
  }
  if (expectsContainer) {
    // Sent once with the whole reward, however many containers and trains it has. Both flags are
    // set below even if just one of the two kinds occurs.
    context.Trigger(ContainerModel::OnContainerExpected{.Reward = reward});
    granted |= RewardContent::Container | RewardContent::Train;
  }
  if (expectsBuilding) {
    context.Trigger(CityModelEvents::OnCityBuildingExpectedToInventoryEvent{.Reward = reward});
    granted |= RewardContent::CityBuilding;
  }
  return granted;
}

bool GameModelExtensions::CanAddReward(const IGameModelContext& context, const RewardVO& reward) {
  const auto warehouse = context.GetReadOnly<IWarehouseModel>();
  // Items are not summed up: two items of 30 of the same article are asked about as 30 each, not
  // as 60. A reward without articles passes.
  return std::all_of(reward.begin(), reward.end(), [&](const ItemVO& item) {
    return item.Id != ItemType::Article || warehouse->CanAdd(item.ToArticle());
  });
}

void GameModelExtensions::ExtendEventDispatcher(GameModelContext& context, std::int32_t dispatcherId,
                                                std::int32_t eventId) {
  const Shared<EventData> event = context.Get<EventsModel>()->Get(eventId);
  if (!event || !event->Availability().IsRunning(context.ServerTime())) return;
  // The expiry is the event's own end and not a duration, so granting again does not add up time.
  context.Get<DispatcherModel>()->SetTemporaryDispatcherExpirationDate(dispatcherId, event->Availability().EndsAt);
}

RewardContent RewardUtils::GetContent(const RewardVO& reward) {
  RewardContent content = RewardContent::None;
  for (const ItemVO& item : reward) {
    if (item.Id != ItemType::FulfillMilestone) content |= ContentOf(item.Id);
  }
  return content;
}

bool RewardUtils::IsFirstItemOfType(const RewardVO& reward, ItemType itemType) {
  // The empty check must come first, since it guards the access to reward[0].
  return !reward.IsEmpty() && reward[0].Id == itemType;
}

// Duplicates are kept: items with the values 4, 9 and 4 give all three.
std::vector<std::int32_t> RewardUtils::Get(const RewardVO& reward, ItemType category) {
  std::vector<std::int32_t> values;
  for (const ItemVO& item : reward) {
    if (item.Id == category) values.push_back(item.Value);
  }
  return values;
}
