/*
 * Works out the name, description and sprite that stand for a reward item. GetVisuals first looks
 * in its cache and otherwise builds a short-lived Looks, which branches on the item's type and
 * reads the definitions and sprites. Some branches lead into others: unlocked content may end up
 * as a train, a destination or a building, and a container may be shown as a train. Looks that
 * depend on nothing but the item and its definitions may be cached, while a definition that a Find
 * call misses gives a visual whose text says so.
 */
#include "app/presentation/ItemPresenter.h"

#include <fmt/format.h>

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/AvatarDefinition.h"
#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/MilestoneDefinition.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/events/EventsModel.h"

namespace {

/// The others follow amounts or the clock.
bool IsCached(ItemType type) {
  // A type belongs here only if its look stays the same for the same item. A dispatcher's
  // remaining event time, for example, would freeze at its first value.
  return type == ItemType::Container || type == ItemType::CityBuilding || type == ItemType::Train ||
         type == ItemType::UnlockedContent || type == ItemType::GenerateJob;
}

// The message fills both name and description, and the sprite stays empty, so the problem shows up
// wherever the item is displayed.
ItemVisualData Fault(const std::string& text) { return {text, text, {}}; }
ItemVisualData MissingMilestone(std::int32_t id) {
  return Fault(fmt::format("Milestone Definition not found. Id={}", id));
}

/// The look of each kind of item.
class Looks {
 public:
  // Keeps references only, so it must not outlive the context; GetVisuals makes one for a single
  // call.
  explicit Looks(PresentationContext& context)
      : _context(context), _data(context.Definitions()), _assets(*context.AssetManager) {}

  // What Value and Amount mean depends on the type, so they can't be read without looking at Id. A
  // type without a case gives an empty visual.
  ItemVisualData Of(const ItemVO& item) const {
    switch (item.Id) {
      case ItemType::Container: return Container(item.Value);
      case ItemType::CityBuilding: return CityBuilding(item.Value);
      // Amount is a duration in seconds here.
      case ItemType::TemporaryDispatcher: return Dispatcher(item.Value, item.Amount);
      case ItemType::Train: return Train(item.Value);
      case ItemType::DestinationMultiplier: return DestinationMultiplier(item.Value, item.Amount);
      case ItemType::UnlockedContent: return UnlockedContent(*_data.Get<UnlockedContentDefinition>(item.Value));
      // Amount is the id of an event here, and the duration is what remains of that event.
      case ItemType::EventDispatcher: return Dispatcher(item.Value, SecondsLeftOfEvent(item.Amount));
      case ItemType::Article: return Article(item.Value, item.Amount);
      // The location's id comes from Amount, not from Value.
      case ItemType::GenerateJob: return JobLocation(item.Amount);
      case ItemType::FulfillMilestone: {
        // Value names the milestone, but the look is that of the article it collects, with the
        // item's own amount as description.
        const auto milestone = _data.Find<MilestoneDefinition>(item.Value);
        return milestone ? Article(milestone->ArticleIdToCollect, item.Amount) : MissingMilestone(item.Value);
      }
      default: return {};
    }
  }

 private:
  // Chooses by the content's type, with ContentId as the id within that type. These looks carry no
  // amount from the item, which is what allows them to be cached.
  ItemVisualData UnlockedContent(const UnlockedContentDefinition& content) const {
    const std::int32_t id = content.ContentId;
    switch (content.ContentType) {
      case UnlockedContentType::Train: return Train(id);
      case UnlockedContentType::Destination: return Destination(id);
      case UnlockedContentType::CityBuilding: return CityBuilding(id);
      case UnlockedContentType::Factory: {
        const auto factory = _data.Get<FactoryDefinition>(id);
        return {factory->LocaKey, "", _assets.GetSprite(factory->SpriteId)};
      }
      case UnlockedContentType::JobLocation: return JobLocation(id);
      case UnlockedContentType::Milestone: {
        const auto milestone = _data.Find<MilestoneDefinition>(id);
        // The name comes from the unlocked content and the sprite from the milestone, unlike
        // FulfillMilestone, which shows an article.
        return milestone ? ItemVisualData{content.LocaKey, "", _assets.GetSprite(milestone->SpriteId)}
                         : MissingMilestone(id);
      }
      case UnlockedContentType::ShipContractSlot: return ShipContractSlot(content);
      case UnlockedContentType::Avatar: {
        const auto avatar = _data.Find<AvatarDefinition>(id);
        if (!avatar) return Fault(fmt::format("Avatar Definition id={} not found.", id));
        // The same name key serves every avatar; only the sprite tells them apart.
        return {"GUI872", "", _assets.GetSprite(avatar->SpriteName)};
      }
      default: return {};
    }
  }

  ItemVisualData Container(std::int32_t id) const {
    const auto container = _data.Get<ContainerDefinition>(id);
    // A container tied to a train takes the train's look. Ids start at 1 here, so 0 or a negative
    // value means no train and the container's type decides.
    if (container->TrainId >= 1) return Train(container->TrainId);
    const auto type = container->ContainerTypeId();
    return {type->LocaKey, "", _assets.GetSprite(type->SpriteId)};
  }

  ItemVisualData CityBuilding(std::int32_t id) const {
    const auto building = _data.Find<CityBuildingDefinition>(id);
    if (!building) return Fault(fmt::format("Not defined id={}", id));
    // The starting population is used twice: 120 gives the description "+120" and is also passed
    // on to choose the sprite.
    const std::int32_t population = building->StartingPopulationAmount;
    return {building->LocaKey, fmt::format("+{}", population), _assets.GetCityBuildingSprite(*building, population)};
  }

  ItemVisualData Dispatcher(std::int32_t id, std::int32_t seconds) const {
    const auto dispatcher = _data.Get<TemporaryDispatcherDefinition>(id);
    return {dispatcher->NameLocaKey, DispatcherModel::GetFormattedTime(seconds),
            _assets.GetDispatcherSprite(dispatcher->AssetName)};
  }

  // Gives 0 for an event that is unknown or not running now, so the dispatcher is still shown,
  // with no time left.
  std::int32_t SecondsLeftOfEvent(std::int32_t eventId) const {
    const Shared<EventData> event = _context.GetModel<IEventsModel>()->Get(eventId);
    const DateTime now = _context.ServerTime();
    if (!event || !event->Availability().IsValid(now)) return 0;
    const double seconds = event->Availability().GetTimeUntilEnds(now).TotalSeconds();
    // Clamping comes before the cast because converting a double outside the range of int32 is
    // undefined. The cast drops the fraction: 90.7 becomes 90, while 3,000,000,000 becomes
    // 2,147,483,647.
    return static_cast<std::int32_t>(std::clamp<double>(seconds, INT32_MIN, INT32_MAX));
  }

  ItemVisualData Train(std::int32_t id) const {
    const auto train = _data.Get<TrainDefinition>(id);
    return {train->LocaKey, "", _assets.GetTrainSprite(*train)};
  }

  engine::Ref<engine::Sprite> CargoOf(const DestinationDefinition& destination) const {
    return _assets.GetSprite(_data.Get<ArticleDefinition>(destination.ArticleId)->SpriteId);
  }

  ItemVisualData Destination(std::int32_t id) const {
    const auto destination = _data.Get<DestinationDefinition>(id);
    const std::string& own = destination->SpriteId;
    // A destination without a sprite of its own borrows that of the article it delivers.
    return {destination->LocaKey, "", own.empty() ? CargoOf(*destination) : _assets.GetSprite(own)};
  }

  // Uses the cargo's sprite even if the destination has its own; an amount of 3 reads "+3".
  ItemVisualData DestinationMultiplier(std::int32_t id, std::int32_t amount) const {
    const auto destination = _data.Get<DestinationDefinition>(id);
    return {destination->LocaKey, fmt::format("+{}", amount), CargoOf(*destination)};
  }

  ItemVisualData Article(std::int32_t id, std::int32_t amount) const {
    return {_data.Get<ArticleDefinition>(id)->LocaKey, std::to_string(amount), _assets.GetArticleSprite(id)};
  }

  ItemVisualData JobLocation(std::int32_t id) const {
    // An id of 0 stands for no location, so it gives an empty visual instead of a lookup.
    if (id == 0) return {};
    const auto location = _data.Get<JobLocationDefinition>(id);
    return {location->LocationLocaKey, "", _assets.GetContractorSprite(location->ContractorId)};
  }

  ItemVisualData ShipContractSlot(const UnlockedContentDefinition& content) const {
    // The slot is found by the unlocked content that opens it, so the match is on content.Id;
    // ContentId serves only the error text. A slot that is found has a sprite but no name.
    const auto slot = _data.Find<ShipContractSlotDefinition>(
        [&](const ShipContractSlotDefinition& row) { return row.UnlockedBy == content.Id; });
    if (slot) return {"", "", _assets.GetSprite(slot->SpriteName)};
    return Fault(fmt::format("Ship Contract Slot Definition for slot={} unlocked_by={} not found.", content.ContentId,
                             content.Id));
  }

  PresentationContext& _context;
  const Definitions& _data;
  AssetManager& _assets;
};

}  // namespace

ItemVisualData ItemPresenter::GetVisuals(const ItemVO& item) {
  // The amount is part of the key even for types whose look ignores it: the same container with
  // amounts 1 and 2 takes two entries with equal looks.
  const std::tuple key{item.Id, item.Value, item.Amount};
  if (const auto known = _cache.find(key); known != _cache.end()) return known->second;
  const ItemVisualData look = Looks(Context).Of(item);
  // A placeholder sprite is not stored, so the next call asks for the sprite again and can pick up
  // the real one. Once stored, an entry stays until Dispose.
  if (IsCached(item.Id) && !Context.AssetManager->IsPlaceholder(look.Sprite)) _cache[key] = look;
  return look;
}
