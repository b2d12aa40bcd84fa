/*
 * Claims for the player what expired events, seasons and competitions still owe. For each that is
 * over, the game clock goes back to its last second, and the prizes are collected as if claimed
 * then, in one list for events and one for seasons. Afterwards the clock returns to the present,
 * and each list that still holds something becomes one gift. The clock is shared by all these
 * steps, so their order matters.
 */
#include "server/rules/Endings.h"

#include "model/communities/CommunityModel.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/GiftModel.h"
#include "model/shop/ShopModel.h"
#include "server/rules/Boards.h"
#include "server/rules/Jobs.h"
#include "server/rules/Progress.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

using Items = std::vector<ItemVO>;

/// Whether it is over. Then all is read as it stood when the player could last claim.
bool GoToLastMoment(World& game, DateTime end, DateTime now) {
  // MinValue() stands for no end at all. An end that equals now is already over.
  if (end == DateTime::MinValue() || end > now) return false;
  // Changes the clock of the whole game, since claims are judged by ServerTime. The caller has to
  // set it back.
  game.SetTime(end.AddSeconds(-1));
  return true;
}

void TakeSteps(World& game, const std::vector<std::int32_t>& tracks, Items& prizes) {
  const auto milestones = game.Models().Get<MilestoneModel>();
  for (const std::int32_t id : tracks) {
    // The count is read once before the loop, because every round claims a step and would change
    // it.
    for (std::int32_t left = milestones->GetUnclaimedMilestonesCount(id); left > 0; --left) {
      const Shared<MilestoneData> track = milestones->GetOrCreateMilestone(id);
      // Comes before the lookup, which takes its number from LastClaimedMilestone and so finds the
      // step being claimed. A step without a definition counts as claimed and brings nothing.
      track->IncrementMilestone();
      const auto step = game.Definitions().GetMilestoneRewardDefinition(id, track->SessionData->LastClaimedMilestone);
      if (step)
        std::ranges::copy(game.Models().Get<ShopModel>()->ScaleRewardArticlesByPlayerRegion(step->Reward()),
                          std::back_inserter(prizes));
    }
  }
}

/// Goods and helpers of an event leave with it.
bool IsOfEvent(const World& game, const ItemVO& item) {
  // Besides articles with an EventId, two kinds of item serve an event alone.
  if (item.Id != ItemType::Article)
    return item.Id == ItemType::EventDispatcher || item.Id == ItemType::FulfillMilestone;
  return game.Definitions().Get<ArticleDefinition>(item.Value)->EventId != 0;
}

/// With the region's own prize for all of them.
void TakeGoals(World& game, std::int32_t regionId, Items& prizes) {
  const auto regions = game.Models().Get<RegionModel>();
  const Shared<RegionProgressionData> region = regions->GetRegionById(regionId);
  if (!region) return;
  for (const Shared<RegionQuestData>& quest : region->Quests) {
    for (const auto& goal : quest->MilestoneDefinitions) {
      // TryCollectMilestone is told the quest but not the goal, so IsClaimable has to pick the
      // goal first; otherwise the reward copied here could belong to another one.
      if (quest->IsClaimable(*goal, game.ServerTime()) &&
          regions->TryCollectMilestone(quest->QuestId(), game.ServerTime()))
        std::ranges::copy(goal->Reward(), std::back_inserter(prizes));
    }
  }
  // Asked after the goals, so that those just collected are taken into account.
  if (region->IsFinished() && regions->TryCollectRegion(regionId))
    std::ranges::copy(region->Definition->Reward(), std::back_inserter(prizes));
}

/// Light leaves with its event, but not without moving its track.
void TakeRegionPrizes(World& game, std::int32_t regionId, Items& prizes) {
  // A list of its own, because prizes may already hold items of earlier events, which would be
  // counted again here.
  Items ofRegion;
  TakeJobRewards(game, regionId, ofRegion);
  TakeGoals(game, regionId, ofRegion);
  for (const ItemVO& item : ofRegion) {
    // Has to happen before TakeSteps, since the tracks that this moves may gain steps to claim.
    // Give drops the articles themselves later.
    if (item.Id == ItemType::Article && IsOfEvent(game, item)) CountArticle(game, item.Value, item.Amount);
  }
  std::ranges::copy(ofRegion, std::back_inserter(prizes));
}

/// A train comes with the permission to have it, which the window of a gift would show as a second train.
void UnlockTrains(World& game, Items& prizes) {
  const auto isPermission = [&](const ItemVO& item) {
    return item.Id == ItemType::UnlockedContent &&
           game.Definitions().Get<UnlockedContentDefinition>(item.Value)->ContentType == UnlockedContentType::Train;
  };
  for (const ItemVO& item : prizes) {
    // The permission takes effect at once and is then taken out of the list. Permissions for
    // anything but trains stay in the gift.
    if (isPermission(item)) game.Models().Get<UnlockedContentModel>()->UnlockContent({item.Value, game.ServerTime()});
  }
  std::erase_if(prizes, isPermission);
}

/// The window of a gift shows no number for containers: each lies there by itself.
RewardVO Pack(Items prizes) {
  Items items;
  for (const ItemVO& item : RewardVO(std::move(prizes)).Normalize()) {
    const bool isContainer = item.Id == ItemType::Container;
    // A container item with amount 3 becomes three entries of amount 1; other items stay one entry
    // with their number.
    items.insert(items.end(), isContainer ? static_cast<std::size_t>(item.Amount) : 1,
                 isContainer ? ItemVO{item.Id, item.Value, 1} : item);
  }
  return RewardVO(std::move(items));
}

void Give(World& game, GiftType type, Items prizes) {
  // Event goods and train permissions go first, so that the check for an empty list sees what the
  // gift would really show. A list of nothing else makes no gift.
  std::erase_if(prizes, [&](const ItemVO& item) { return IsOfEvent(game, item); });
  UnlockTrains(game, prizes);
  if (prizes.empty()) return;
  // The counter lives in the memory of the game, so the ids run on from one call to the next:
  // prizes-1, prizes-2.
  const std::string id = "prizes-" + std::to_string(++game.Memory("prizes"));
  const GiftSessionData gift{id, Pack(std::move(prizes)), type};
  game.Push("Gift:Add", json::object{{"Gift", Json(gift)}});
}

}  // namespace

void HandOverPrizes(World& game, DateTime now) {
  RecountSteps(game);
  Items ofEvents;
  Items ofSeasons;
  for (const Shared<EventData>& event : game.Models().Get<EventsModel>()->GetEvents()) {
    // Whatever is still running is skipped and leaves the clock as it is.
    if (!GoToLastMoment(game, event->Availability().ExpiresAt, now)) continue;
    TellSharedTracks(game);
    // The region comes before the milestones, because its articles can move the tracks that
    // TakeSteps then claims.
    TakeRegionPrizes(game, event->Definition->ContentRegionId, ofEvents);
    TakeSteps(game, event->Milestones(), ofEvents);
    TakeCommunityPrizes(game, event->Definition->CommunityId, ofEvents);
  }
  for (const Shared<PrestigeSessionData>& season : *game.Models().Get<PrestigeModel>()->Data) {
    if (!GoToLastMoment(game, season->ExpirationDate, now)) continue;
    TakeSteps(game, game.Definitions().Get<PrestigeDefinition>(season->DefinitionId)->MilestoneIds(), ofSeasons);
  }
  for (const Shared<CompetitionData>& competition : game.Models().Get<CompetitionModel>()->Competitions()) {
    if (!GoToLastMoment(game, competition->Availability.ExpiresAt, now)) continue;
    // Prizes of Prestige competitions go into the gift of the season, all others into that of the
    // events.
    const bool isOfSeason = competition->CompetitionType() == CompetitionType::Prestige;
    TakeCompetitionPrize(game, *competition, isOfSeason ? ofSeasons : ofEvents);
  }
  // Needed before the gifts, since UnlockTrains stamps its permissions with ServerTime, which may
  // still stand at the end of the last expired one.
  game.SetTime(now);
  Give(game, GiftType::Event, std::move(ofEvents));
  Give(game, GiftType::Prestige, std::move(ofSeasons));
}

}  // namespace server
