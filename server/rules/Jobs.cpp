#include <map>

#include "model/definitions/JobLineDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobSlotDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/RegionQuestDefinition.h"
#include "model/events/EventsModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobModel.h"
#include "model/trains/TrainModel.h"
#include "model/values/SpecialArticles.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

enum class Kind { Errand, Story, Factory, Journey, Festival };

Kind KindOf(const JobTypeDefinition& type) {
  if (type.HasLine && !type.Repeatable) return Kind::Story;
  if (type.IsSingleExpedition) return Kind::Journey;
  if (type.PopupType == "factory") return Kind::Factory;
  return type.WaitTimeInSeconds > 0 ? Kind::Festival : Kind::Errand;
}

/// Jobs of a job location's line that are done.
std::int32_t& ToldAt(World& game, std::int32_t jobLocationId) {
  return game.Memory("story " + std::to_string(jobLocationId));
}

bool Suits(World& game, const JobLocationDefinition& location, Kind kind) {
  const auto region = game.Definitions().Get<RegionDefinition>(location.RegionId);
  if (region->RegionType == RegionType::Journey) return kind == Kind::Journey;
  if (region->RegionType == RegionType::Event) {
    const Shared<EventData> event = game.Models().Get<EventsModel>()->GetByRegionId(region->Id);
    return kind == Kind::Festival && event && event->Availability().IsPlayable(game.ServerTime());
  }
  const bool isFactory = static_cast<bool>(game.Definitions().Find<RegionQuestDefinition>([&](const auto& quest) {
    return quest.JobLocationId == location.Id && quest.QuestType == RegionQuestType::FactoryJob;
  }));
  if (isFactory || kind == Kind::Factory) return isFactory && kind == Kind::Factory;
  if (kind != Kind::Story) return kind == Kind::Errand;
  const bool hasStory = static_cast<bool>(
      game.Definitions().Find<JobLineDefinition>([&](const auto& line) { return line.JobLocationId == location.Id; }));
  return hasStory && ToldAt(game, location.Id) < location.MaxLevel;
}

bool IsOpen(World& game, const JobLocationDefinition& location) {
  const std::int32_t level = LevelOf(game);
  return location.LevelFrom <= level &&
         game.Definitions().Get<RegionDefinition>(location.RegionId)->LevelRequirement <= level &&
         game.Models().GetReadOnly<IUnlockedContentModel>()->AreUnlocked(location.UnlockedBy());
}

/// A job is for the trains of its region. Where the player has none, it takes those of their latest one.
std::vector<JobRequirementData> RequirementsAt(World& game, const JobLocationDefinition& location) {
  std::int32_t latest = 0;
  for (const Shared<TrainData>& train : game.Models().Get<TrainModel>()->GetTrains()) {
    if (train->Region() == location.RegionId) return {};
    if (train->Region() != TrainModel::EVENT_TRAIN_REGION) latest = std::max(latest, train->Region());
  }
  if (latest == 0) return {};
  return {{"region", latest}};
}

/// The jobs of an event end with it.
std::string ExpiryAt(World& game, const JobLocationDefinition& location) {
  const Shared<EventData> event = game.Models().Get<EventsModel>()->GetByRegionId(location.RegionId);
  return event ? event->Availability().EndsAt.ToText() : Never();
}

struct PlaceInLine {
  std::int32_t JobLevel = 1;
  std::int32_t Sequence = 1;
};

/// A story is told once. The line of a festival starts over, and from the second time on its rounds are counted.
PlaceInLine NextInLine(World& game, const JobLocationDefinition& location, Kind kind) {
  if (kind != Kind::Story && kind != Kind::Festival) return {};
  const std::int32_t done = ToldAt(game, location.Id);
  if (kind == Kind::Story) return {done + 1, done + 1};
  const std::int32_t round = done / location.MaxLevel + 1;
  return {done % location.MaxLevel + 1, round == 1 ? 0 : round};
}

/// The article that each chapter of a story speaks of, by job location; 0 where it names none.
std::int32_t ArticleOfChapter(std::int32_t jobLocationId, std::size_t chaptersTold) {
  enum {
    Timber = 100,
    Herring,
    Salt,
    Coal,
    Wool,
    Barley,
    IronOre,
    Planks = 150,
    SmokedHerring = 152,
    Rope = 154,
    Bread = 156
  };
  static const std::map<std::int32_t, std::vector<std::int32_t>> stories{{1, {Timber, Herring, Timber}},
                                                                         {2, {Herring, Salt, SmokedHerring}},
                                                                         {3, {Planks, Rope, SmokedHerring}},
                                                                         {4, {Coal, Timber}},
                                                                         {6, {Wool, Bread}},
                                                                         {7, {Coal, IronOre}},
                                                                         {8, {Barley, Wool}}};
  const auto story = stories.find(jobLocationId);
  return story != stories.end() && chaptersTold < story->second.size() ? story->second[chaptersTold] : 0;
}

ArticleVO CargoFor(World& game, const JobLocationDefinition& location, Kind kind) {
  if (kind == Kind::Story) return CargoOf(game, ArticleOfChapter(location.Id, ToldAt(game, location.Id)));
  return RandomCargo(game, kind == Kind::Factory ? ArticleType::Product : ArticleType::RawMaterial);
}

json::object NewJob(World& game, const JobSlotDefinition& slot, const JobLocationDefinition& location, Kind kind) {
  const std::int32_t level = LevelOf(game);
  const ArticleVO cargo = CargoFor(game, location, kind);
  const PlaceInLine place = NextInLine(game, location, kind);
  RewardVO reward({Articles(SpecialArticles::Xp, 3 + 2 * level), Articles(SpecialArticles::Gold, 20 + 12 * level)});
  if (kind == Kind::Story) reward.Items->push_back(Articles(SpecialArticles::Gems, 2));
  if (kind == Kind::Journey) reward = RewardVO(Articles(SpecialArticles::TrainBucks, 1));
  if (kind == Kind::Festival) reward.Items->push_back(Articles(SpecialArticles::EventPoint, 5));
  return {{"Id", "job-" + std::to_string(++game.Memory("jobs"))},
          {"JobLocationId", location.Id},
          {"Difficulty", 1},
          {"TravelTime", TimeSpan::FromSeconds(30 + 30 * game.Random(1 + level)).ToText()},
          {"RequiredArticle", Json(cargo)},
          {"UnlockTime", TimeIn(game, -60)},  // open only after this, by a client's clock that may lag
          {"ExpirationTime", ExpiryAt(game, location)},
          {"Requirements", Json(RequirementsAt(game, location))},
          {"Reward", Json(reward)},
          {"Slot", slot.Id},
          {"JobLevel", place.JobLevel},
          {"Sequence", place.Sequence},
          {"CurrentArticleAmount", 0},
          {"CompleteTime", Never()},
          {"Multiplier", 1}};
}

}  // namespace

/// One job for each slot that the player's level opens, each at a place of its own.
void FillJobs(World& game) {
  const json::array jobs = ListOf(game.Section("jobs"), "Jobs");
  const auto isTaken = [&](std::string_view member, std::int32_t id) {
    return std::ranges::any_of(jobs, [&](const json::value& job) { return NumberOf(job, member) == id; });
  };
  std::vector<std::int32_t> used;
  const auto kindOf = [&](const auto& slot) {
    return KindOf(*game.Definitions().Get<JobTypeDefinition>(slot->JobTypeId));
  };
  // There are more slots than places: errands, which never end, would leave none to the stories.
  auto slots = game.Definitions().Get<JobSlotDefinition>();
  std::ranges::stable_partition(slots, [&](const auto& slot) { return kindOf(slot) == Kind::Story; });
  for (const auto& slot : slots) {
    if (slot->LevelFrom > LevelOf(game) || isTaken("Slot", slot->Id)) continue;
    const Kind kind = kindOf(slot);
    const auto places = game.Definitions().Get<JobLocationDefinition>([&](const JobLocationDefinition& location) {
      return !isTaken("JobLocationId", location.Id) && std::ranges::find(used, location.Id) == used.end() &&
             IsOpen(game, location) && Suits(game, location, kind);
    });
    if (places.empty()) continue;
    const auto place = AnyOf(game, places);
    used.push_back(place->Id);
    game.Memory("slot at " + std::to_string(place->Id)) = slot->Id;
    game.Push("Map:NewJob", json::object{{"Job", NewJob(game, *slot, *place, kind)}});
  }
}

void DropExpiredJobs(World& game) {
  const auto jobs = game.Models().Get<JobModel>();
  for (const Shared<JobData>& job : jobs->GetJobs()) {
    if (job->HasExpired(game.Models())) jobs->RemoveJob(job);
  }
}

void FinishJob(const Turn& turn) {
  World& game = turn.Game;
  const std::int32_t place = turn.Number("JobLocationId");
  const std::int32_t slotId = game.Memory("slot at " + std::to_string(place));
  if (const auto slot = game.Definitions().Find<JobSlotDefinition>(slotId)) {
    const Kind kind = KindOf(*game.Definitions().Get<JobTypeDefinition>(slot->JobTypeId));
    if (kind == Kind::Story || kind == Kind::Festival) ++ToldAt(game, place);
    if (kind == Kind::Story) CountJob(game, place, RegionQuestType::StoryJob);
    if (kind == Kind::Factory) CountJob(game, place, RegionQuestType::FactoryJob);
    if (kind == Kind::Festival) CountJob(game, place, RegionQuestType::Job);
  }
  FillJobs(game);
}

void ReplaceJob(const Turn& turn) { FillJobs(turn.Game); }

}  // namespace server
