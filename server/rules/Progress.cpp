/*
 * Turns what the player does into progress. CountAction serves achievements, tasks and company
 * stats, CountArticle serves milestones, competitions and communities, and CountJob the quests of
 * a region. The counting helpers here read the present state, work out the new total and push that
 * total, not the gain. Milestones of the community type are kept apart: they follow what the teams
 * have together, through TellSharedTracks, which also runs with each heartbeat. OpenFreeVideos and
 * RecountSteps instead change the loaded session data in place and push nothing.
 */
#include "server/rules/Progress.h"

#include "model/communities/CommunityModel.h"
#include "model/definitions/AchievementDefinition.h"
#include "model/definitions/CompanyStatDefinition.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/MilestoneDefinition.h"
#include "model/definitions/PresentationDefinition.h"
#include "model/definitions/PrestigeDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/RegionProgressionDefinition.h"
#include "model/definitions/RegionQuestDefinition.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "server/rules/Boards.h"
#include "server/rules/Jobs.h"
#include "server/rules/Offers.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

// An action that is no achievement is ignored. One that the player has no record of yet starts
// from level 0 and progress 0, so the first push creates it with the amount alone.
void CountForAchievement(World& game, std::string_view action, std::int32_t amount) {
  if (!game.Definitions().Find<AchievementDefinition>(action)) return;
  std::int32_t level = 0;
  std::int32_t progress = 0;
  for (const json::value& achievement : ListOf(game.Section("achievements"))) {
    if (TextOf(achievement, "AchievementId") != action) continue;
    level = NumberOf(achievement, "Level");
    progress = NumberOf(achievement, "Progress");
  }
  game.Push("Achievement:Change",
            json::object{{"Achievement",
                          json::object{{"AchievementId", action}, {"Level", level}, {"Progress", progress + amount}}}});
}

// Counts for every unfinished task of this type, in all lists, so one action can advance several
// tasks at once.
void CountForTasks(World& game, std::string_view action, std::int32_t amount) {
  for (const json::value& list : ListOf(game.Section("task_lists"))) {
    for (const json::value& task : ListOf(list, "Tasks")) {
      const std::int32_t required = NumberOf(task, "RequiredProgress");
      const std::int32_t progress = NumberOf(task, "Progress");
      if (TextOf(task, "Type") != action || progress >= required) continue;
      // The progress stops at what is required: 8 of 10 with an amount of 5 becomes 10.
      game.Push("Task:Update",
                json::object{{"Progress", json::object{{"TaskListId", TextOf(list, "TaskListId")},
                                                       {"Id", TextOf(task, "Id")},
                                                       {"Progress", std::min(progress + amount, required)},
                                                       {"RequiredProgress", required},
                                                       {"Type", action}}}});
    }
  }
}

// Raises two numbers: the stat's own progress by the amount, and the company's value by the amount
// times the stat's UnitScore. Three actions with a UnitScore of 5 add 3 to the one and 15 to the
// other.
void CountForCompany(World& game, std::string_view action, std::int32_t amount) {
  const auto definition = game.Definitions().Find<CompanyStatDefinition>(
      [&](const CompanyStatDefinition& stat) { return stat.StatType == action; });
  if (!definition) return;
  const CompanySessionData& company = *game.Models().GetReadOnly<IPlayerModel>()->GetPlayer().SessionData->Company;
  // Starts from the gain, so a stat that the company does not have yet needs no case of its own.
  std::int32_t progress = amount;
  for (const CompanyStatSessionData& stat : company.Stats) {
    if (stat.Type == action) progress += stat.Progress;
  }
  // Worked out before the pushes, because `company` refers to the session data itself and not to a
  // copy.
  const std::int32_t value = company.Value + amount * definition->UnitScore;
  game.Push("PlayerCompany:Stats:Change",
            json::object{{"Stats", json::object{{"Type", action}, {"Progress", progress}}}});
  game.Push("PlayerCompany:ChangeValue", json::object{{"Value", value}});
}

// The start belongs to the span and the end does not, so of two periods that meet in one instant
// only the later one runs. A date that cannot be read counts as not running.
bool IsNowBetween(const World& game, const json::value& record, std::string_view start, std::string_view end) {
  DateTime from;
  DateTime to;
  return DateTime::FromText(TextOf(record, start), from) && DateTime::FromText(TextOf(record, end), to) &&
         from <= game.ServerTime() && game.ServerTime() < to;
}

/// The tracks of the events and prestige periods that run now and that the player's level reaches.
std::vector<std::int32_t> RunningMilestones(const World& game) {
  std::vector<std::int32_t> ids;
  // A generic lambda, since the definitions of events and prestige periods are different types
  // that both have LevelFrom and MilestoneIds.
  const auto add = [&](const auto& definition) {
    if (definition->LevelFrom <= LevelOf(game)) std::ranges::copy(definition->MilestoneIds(), std::back_inserter(ids));
  };
  for (const json::value& event : ListOf(game.Section("events"), "Events")) {
    // What was begun in time can be finished after the end, and pays as before.
    if (IsNowBetween(game, event, "StartsAt", "ExpiresAt"))
      add(game.Definitions().Get<EventDefinition>(NumberOf(event, "EventId")));
  }
  for (const json::value& period : ListOf(game.Section("prestige"))) {
    if (IsNowBetween(game, period, "StartDate", "EndDate"))
      add(game.Definitions().Get<PrestigeDefinition>(NumberOf(period, "DefinitionId")));
  }
  return ids;
}

std::int32_t ProgressOf(const World& game, std::int32_t milestoneId) {
  return game.Models().Get<MilestoneModel>()->GetOrCreateMilestone(milestoneId)->Progress();
}

// Takes the new total. Callers have to add the gain to ProgressOf themselves.
void PushProgress(World& game, std::int32_t milestoneId, std::int32_t progress) {
  game.Push(
      "Milestone:Change",
      json::object{{"MilestoneId", milestoneId}, {"MilestoneProgress", progress}, {"NextFreeVideoRewardAt", Never()}});
}

bool IsShared(const World& game, std::int32_t milestoneId) {
  return game.Definitions().Get<MilestoneDefinition>(milestoneId)->Type() == MilestoneType::Community;
}

// Shared tracks are left out, because TellSharedTracks sets them to the teams' total and a gain
// added here would be counted on top of it.
void CountForMilestones(World& game, std::int32_t articleId, std::int32_t amount) {
  for (const std::int32_t id : RunningMilestones(game)) {
    if (game.Definitions().Get<MilestoneDefinition>(id)->ArticleIdToCollect != articleId || IsShared(game, id))
      continue;
    const std::int32_t progress = ProgressOf(game, id) + amount;
    PushProgress(game, id, progress);
    // Gets the same total that was just pushed, so the offer fits what is still missing after this
    // gain.
    OfferRestOfTrack(game, id, progress);
  }
}

void CountForCompetitions(World& game, std::int32_t articleId, std::int32_t amount) {
  for (const json::value& competition : ListOf(game.Section("competitions"))) {
    const json::value* entry = competition.as_object().if_contains("Progress");
    // A competition without a progress record for the player is passed over; none is created here.
    if (entry == nullptr || entry->is_null() || !IsNowBetween(game, competition, "StartsAt", "FinishesAt")) continue;
    // The competition itself does not name the article it counts; its presentation does.
    const auto presentation =
        game.Definitions().Get<PresentationDefinition>(NumberOf(competition, "PresentationDataId"));
    if (presentation->ArticleId != articleId) continue;
    json::object progress = entry->as_object();
    // The JSON number may be stored as an integer or as a floating one, and to_number accepts
    // both. The other fields of the record are sent back unchanged.
    progress["Progress"] = progress["Progress"].to_number<double>() + amount;
    progress["LastUpdate"] = TimeIn(game, 0);
    game.Push("LeaderBoard:UpdatePlayerProgress",
              json::object{{"LeaderBoardId", TextOf(competition, "CompetitionId")}, {"ProgressData", progress}});
  }
}

/// A milestone may have opened a place.
void OpenPlaces(const Turn& turn) { FillJobs(turn.Game); }

// Puts the next free video four hours ahead, 4 * 3600 seconds. The message carries the progress as
// well, so the present value is sent along to keep it.
void SetNextFreeVideo(const Turn& turn) {
  const std::int32_t id = turn.Number("MilestoneId");
  for (const json::value& milestone : ListOf(turn.Game.Section("milestones"), "Milestones")) {
    if (NumberOf(milestone, "MilestoneId") != id) continue;
    turn.Game.Push("Milestone:Change", json::object{{"MilestoneId", id},
                                                    {"MilestoneProgress", NumberOf(milestone, "MilestoneProgress")},
                                                    {"NextFreeVideoRewardAt", TimeIn(turn.Game, 4 * 3600)}});
  }
}

// Lets the shared tracks catch up while the player collects nothing.
void FollowTeams(const Turn& turn) { TellSharedTracks(turn.Game); }

}  // namespace

// The same action name is looked up in three places, and each ignores a name it does not know.
void CountAction(World& game, std::string_view action, std::int32_t amount) {
  CountForAchievement(game, action, amount);
  CountForTasks(game, action, amount);
  CountForCompany(game, action, amount);
}

// TellSharedTracks comes last, so that the shared tracks are compared with the teams' total after
// this article was counted for the communities.
void CountArticle(World& game, std::int32_t articleId, std::int32_t amount) {
  CountForMilestones(game, articleId, amount);
  CountForCompetitions(game, articleId, amount);
  CountForCommunities(game, articleId, amount);
  TellSharedTracks(game);
}

// Raises the community tracks of running events to what the teams have together, if the player has
// joined a team there.
void TellSharedTracks(World& game) {
  for (const Shared<EventData>& event : game.Models().Get<EventsModel>()->GetEvents()) {
    const std::int32_t community = event->Definition->CommunityId;
    if (!event->Availability().IsRunning(game.ServerTime()) ||
        !game.Models().Get<CommunityModel>()->HasPlayerJoinedTeam(community))
      continue;
    const std::int32_t together = CatchOfAllTeams(game, community);
    for (const std::int32_t id : event->Milestones()) {
      // Pushes only if the track lags behind, so repeated calls stay silent and progress does not
      // fall. With 40 on the track and 55 together, 55 is pushed; the next call finds them equal.
      if (IsShared(game, id) && ProgressOf(game, id) < together) PushProgress(game, id, together);
    }
  }
}

// Adds one to the quests with this job location and type. If the location's region is not open
// yet, nothing is counted.
void CountJob(World& game, std::int32_t jobLocationId, RegionQuestType type) {
  const std::int32_t regionId = game.Definitions().Get<JobLocationDefinition>(jobLocationId)->RegionId;
  const auto isCounted = [&](const json::value& quest) {
    return NumberOf(quest, "JobLocationId") == jobLocationId &&
           NumberOf(quest, "RegionQuestType") == static_cast<std::int32_t>(type);
  };
  for (const json::value& region : ListOf(game.Section("regions"), "RegionProgressions")) {
    if (NumberOf(region, "RegionId") != regionId) continue;
    // The changes are made on a copy of the region, which is then pushed as a whole with its other
    // quests untouched.
    json::object changed = region.as_object();
    for (json::value& quest : changed["Quests"].as_array()) {
      if (!isCounted(quest)) continue;
      quest.as_object()["Progress"] = NumberOf(quest, "Progress") + 1;
      quest.as_object()["CompleteTime"] = TimeIn(game, 0);
    }
    return game.Push("RegionProgress:Change", json::object{{"RegionProgression", changed}});
  }
}

// Sets the flag for tracks that have a reward of their own, creating the player's record where
// there is none yet.
void OpenFreeVideos(World& game) {
  for (const auto& track : game.Definitions().Get<MilestoneDefinition>()) {
    if (track->Reward().IsEmpty()) continue;
    game.Models()
        .Get<MilestoneModel>()
        ->GetOrCreateMilestone(track->MilestoneId)
        ->SessionData->isFreeVideoRewardAvailable = true;
  }
}

// Takes back one claimed step from finished tracks of an event in which the claims have run ahead
// of what the player has. A track that is not finished is left as it is.
void RecountSteps(World& game) {
  const auto isMissing = [contents = game.Models().Get<UnlockedContentModel>()](const ItemVO& item) {
    return item.Id == ItemType::UnlockedContent && !contents->IsUnlocked(item.Value);
  };
  const auto isAhead = [&](const Shared<MilestoneData>& track) {
    const std::int32_t last = track->LastMilestoneClaimIndex();
    // A negative index means that nothing was claimed, so the track cannot be ahead.
    if (last < 0) return false;
    // Has to come before the index is used below. cmp_greater_equal compares the signed index with
    // the unsigned size without converting it.
    if (std::cmp_greater_equal(last, track->RewardDefinitions.size())) return true;
    const MilestoneRewardDefinition& step = *track->RewardDefinitions[static_cast<std::size_t>(last)];
    // The last claimed step is ahead if it asks for more than the present progress, as one at 500
    // does with a progress of 450, or if content it should have unlocked is still locked.
    return step.MilestoneMarkAmount > track->Progress() || std::ranges::any_of(step.Reward(), isMissing);
  };
  for (const Shared<EventData>& event : game.Models().Get<EventsModel>()->GetEvents()) {
    const auto tracks = game.Models().Get<MilestoneModel>()->GetMilestonesByIds(event->Milestones());
    // One track that is ahead is enough for the whole event: the finished ones among its other
    // tracks go back a step too.
    if (std::ranges::none_of(tracks, isAhead)) continue;
    for (const Shared<MilestoneData>& track : tracks) {
      if (track->IsAllRewardsClaimed()) --track->SessionData->LastClaimedMilestone;
    }
  }
}

// Opens the regions whose level requirement the player meets, with their quests at zero. Several
// can open in one call.
void OpenRegions(World& game) {
  const json::array open = ListOf(game.Section("regions"), "RegionProgressions");
  for (const auto& progression : game.Definitions().Get<RegionProgressionDefinition>()) {
    const std::int32_t id = progression->RegionId;
    // Without this test a region already in play would be created again, and its quests would lose
    // their progress.
    const bool isOpen =
        std::ranges::any_of(open, [&](const json::value& region) { return NumberOf(region, "RegionId") == id; });
    if (isOpen || game.Definitions().Get<RegionDefinition>(id)->LevelRequirement > LevelOf(game)) continue;
    json::array quests;
    for (const auto& quest : game.Definitions().Get<RegionQuestDefinition>()) {
      if (quest->RegionId != id) continue;
      quests.push_back(json::object{{"RegionQuestType", static_cast<std::int32_t>(quest->QuestType)},
                                    {"JobLocationId", quest->JobLocationId},
                                    {"Milestone", 0},
                                    {"Progress", 0},
                                    {"CompleteTime", Never()}});
    }
    game.Push("RegionProgress:Create",
              json::object{{"RegionProgression", json::object{{"RegionId", id}, {"Quests", std::move(quests)}}}});
  }
}

// The collect commands that use this are refused when the track has no reached step left to claim.
bool IsStepReached(const Turn& turn) {
  return turn.Game.Models().Get<MilestoneModel>()->GetUnclaimedMilestonesCount(turn.Number("MilestoneId")) > 0;
}

void RegisterProgressRules(Rules& rules) {
  rules.Add({
      {CommandData::Heartbeat, &FollowTeams},
      {"Region:Quest:CollectMilestone", &OpenPlaces},
      {"Milestone:Collect", nullptr, &Require<IsStepReached>},
      {"Milestone:CollectDouble", nullptr, &Require<IsStepReached>},
      {"Milestone:CollectWithVideoReward", nullptr, &Require<IsStepReached>},
      {"Milestone:CollectFreeVideoReward", &SetNextFreeVideo},
  });
}

}  // namespace server
