/*
 * Gives out jobs, pays for them and counts them. FillJobs pairs each free slot with an open place
 * that suits the kind of its job type, and NewJob draws the cargo first, since pay, travel time
 * and wishes follow from its worth. The slot is noted in memory under its place, and FinishJob
 * later reads the kind of the finished job from there. Counting comes before refilling, because
 * the count of a place decides which chapter or round is next. The remaining functions mend, drop
 * or settle jobs that exist already.
 */
#include "server/rules/Jobs.h"

#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobSlotDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/RegionQuestDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/events/EventsModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobModel.h"
#include "model/jobs/JobRequirementsEvaluator.h"
#include "model/trains/TrainModel.h"
#include "model/trains/TrainStatCalculator.h"
#include "model/values/SpecialArticles.h"
#include "server/rules/Cargo.h"
#include "server/rules/City.h"
#include "server/rules/Progress.h"
#include "server/rules/Stories.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

// Worked out from the job type whenever it is needed. It decides where a job may lie, what it
// carries, what it pays and what is counted when it is done.
enum class Kind { Errand, Story, Factory, Journey, Festival };

// The order of the tests matters, for a type can meet several: a line that does not repeat is a
// story even if it also has a waiting time. What meets none is an errand.
Kind KindOf(const JobTypeDefinition& type) {
  if (type.HasLine && !type.Repeatable) return Kind::Story;
  if (type.IsSingleExpedition) return Kind::Journey;
  if (type.PopupType == JobTypeDefinition::FactoryPopup) return Kind::Factory;
  return type.WaitTimeInSeconds > 0 ? Kind::Festival : Kind::Errand;
}

/// Jobs of a job location's line that are done.
std::int32_t& ToldAt(World& game, std::int32_t jobLocationId) {
  // Stories and festivals share this kind of counter, one for each place. It comes back as a
  // reference, so CountDone raises the stored number itself.
  return game.Memory(StoryMemory + std::to_string(jobLocationId));
}

bool Suits(World& game, const JobLocationDefinition& location, Kind kind) {
  const auto region = game.Definitions().Get<RegionDefinition>(location.RegionId);
  // Journeys go only to regions of their own, and only while a city is growing to take the people
  // in.
  if (region->RegionType == RegionType::Journey) return kind == Kind::Journey && HasGrowingCity(game);
  if (region->RegionType == RegionType::Event) {
    const Shared<EventData> event = game.Models().Get<EventsModel>()->GetByRegionId(region->Id);
    return kind == Kind::Festival && event && event->Availability().IsPlayable(game.ServerTime());
  }
  // A place is a factory if a quest of the regions names it for factory jobs; the location itself
  // does not say so.
  const bool isFactory = static_cast<bool>(game.Definitions().Find<RegionQuestDefinition>([&](const auto& quest) {
    return quest.JobLocationId == location.Id && quest.QuestType == RegionQuestType::FactoryJob;
  }));
  // Works both ways: a factory takes no other kind, and a factory job goes nowhere else.
  if (isFactory || kind == Kind::Factory) return isFactory && kind == Kind::Factory;
  // In a regular region this turns journeys and festivals away.
  if (kind != Kind::Story) return kind == Kind::Errand;
  // Once the last chapter is told there is no cargo, and the place gets no more stories. CargoFor
  // relies on this check when it takes the value without asking.
  return CargoOfChapter(game, location.Id, ToldAt(game, location.Id)).has_value();
}

bool IsOpen(World& game, const JobLocationDefinition& location) {
  const std::int32_t level = LevelOf(game);
  // The place and its region each have a level of their own, and the player must have reached
  // both.
  return location.LevelFrom <= level &&
         game.Definitions().Get<RegionDefinition>(location.RegionId)->LevelRequirement <= level &&
         game.Models().GetReadOnly<IUnlockedContentModel>()->AreUnlocked(location.UnlockedBy());
}

/// Trains are of the region with this number. Events and journeys have none of their own.
std::int32_t RegionOfTrains(const World& game, const JobLocationDefinition& location) {
  const auto region = game.Definitions().Get<RegionDefinition>(location.RegionId);
  return region->RegionType == RegionType::Regular ? region->Ordering : 0;
}

/// A job is for the trains of its region. Where the player has none, it takes those of their latest one.
std::vector<JobRequirementData> RequirementsAt(World& game, const JobLocationDefinition& location) {
  // With trains of regions 1 and 2, a place in region 3 asks for region 2. A first train of region
  // 3 ends that, and its jobs ask for nothing. Event places have the number 0, and so ask for the
  // latest region as well.
  const std::int32_t own = RegionOfTrains(game, location);
  std::int32_t latest = 0;
  for (const Shared<TrainData>& train : game.Models().Get<TrainModel>()->GetTrains()) {
    if (train->Region() == own) return {};
    latest = std::max(latest, train->Region());
  }
  // Without a single train there is no region to name, so nothing is required.
  if (latest == 0) return {};
  return {{JobRequirementType::Region, latest}};
}

/// What was delivered in time can be collected as long as the event can be seen.
std::string ExpiryAt(World& game, const JobLocationDefinition& location) {
  const Shared<EventData> event = game.Models().Get<EventsModel>()->GetByRegionId(location.RegionId);
  return event ? event->Availability().ExpiresAt.ToText() : Never();
}

/// Earlier versions ended the jobs of an event as soon as nothing more could be delivered.
void KeepUntilEventExpires(World& game, const JobData& job) {
  const Shared<EventData> event = game.Models().Get<EventsModel>()->GetByRegionId(job.RegionId());
  // Only a job whose end lies within or after the event's start is prolonged. One that ended
  // before belongs to an earlier time and is left to expire.
  if (event && event->Availability().HasStarted(job.ExpirationTime()))
    job.Session()->ExpirationTime = event->Availability().ExpiresAt;
}

// The values here are for kinds without a line, whose jobs are all the first.
struct PlaceInLine {
  std::int32_t JobLevel = 1;
  std::int32_t Sequence = 1;
};

/// A story is told once. The line of a festival starts over, and from the second time on its rounds are counted.
PlaceInLine NextInLine(World& game, const JobLocationDefinition& location, Kind kind) {
  if (kind != Kind::Story && kind != Kind::Festival) return {};
  const std::int32_t done = ToldAt(game, location.Id);
  // After 4 chapters the next job has level 5 and sequence 5.
  if (kind == Kind::Story) return {done + 1, done + 1};
  // With 10 levels, 9 jobs done lead to level 10 of the first round, whose sequence is 0. 10 done
  // lead to level 1 with sequence 2, and 23 done to level 4 with sequence 3. The division needs a
  // highest level above zero.
  const std::int32_t round = done / location.MaxLevel + 1;
  return {done % location.MaxLevel + 1, round == 1 ? 0 : round};
}

/// No two neighbours ask for the same, nor does one whose story is about to begin.
std::vector<std::int32_t> AskedFor(World& game) {
  std::vector<std::int32_t> articles = GoodsOfComingStories(game);
  for (const Shared<JobData>& job : game.Models().Get<JobModel>()->GetJobs()) {
    // A finished job has its cargo, so the same article may be asked for again.
    if (!job->IsFinished()) articles.push_back(job->AssociatedArticleId());
  }
  return articles;
}

// Relies on Suits having accepted the place for this kind: a story must have a chapter left, and a
// festival must have its event, or there is nothing to read here.
ArticleVO CargoFor(World& game, const JobLocationDefinition& location, Kind kind) {
  if (kind == Kind::Story) return CargoOfChapter(game, location.Id, ToldAt(game, location.Id)).value();
  if (kind == Kind::Journey) return {SpecialArticles::Population, 1};  // as many as the train holds
  if (kind == Kind::Festival)
    return EventCargo(game, game.Models().Get<EventsModel>()->GetByRegionId(location.RegionId)->Id());
  // Only here is the choice free, so only here are the goods of the neighbours avoided. Errands
  // want raw materials, factories products.
  return RandomCargo(game, kind == Kind::Factory ? ArticleType::Product : ArticleType::RawMaterial, AskedFor(game));
}

/// A wish for special trains, and the rarity of the parts that it is paid with.
struct Wish {
  JobRequirementData Requirement;
  Rarity Parts;
};

/// What sets this train apart from others. It alone is asked for only where it need not go back and forth all day.
std::vector<JobRequirementData> TraitsOf(const World& game, const TrainData& train, const ArticleVO& cargo) {
  constexpr std::int32_t MostTrips = 3;
  const TrainDefinition& kind = *train.Definition;
  const std::int32_t power = TrainStatCalculator(game.Models()).GetPower(train);
  // The power is rounded down to tens: a train with 47 is described by 40, which it reaches, and
  // so do others of about its strength.
  std::vector<JobRequirementData> traits{{JobRequirementType::Era, kind.Era},
                                         {JobRequirementType::Power, power / 10 * 10}};
  if (kind.Rarity != Rarity::Common)
    traits.push_back({JobRequirementType::Rarity, static_cast<std::int32_t>(kind.Rarity)});
  // A train with power 60 carries 180 in three trips. For a cargo of 200 it is not asked for by
  // name, nor by its event, as both could leave it to do all the work alone.
  if (cargo.Amount > MostTrips * power) return traits;
  traits.push_back({JobRequirementType::TrainId, kind.Id});
  // The event has to be valid still, and 0 means that the train belongs to none.
  if (kind.EventId != 0 && game.Models().Get<EventsModel>()->IsValid(kind.EventId))
    traits.push_back({JobRequirementType::EventShip, kind.EventId});
  return traits;
}

/// Now and then an errand wants something that one of the player's trains of its region has and another has not.
std::optional<Wish> WishAt(World& game, const JobLocationDefinition& location, const ArticleVO& cargo) {
  constexpr std::int32_t FirstLevel = 7, OneIn = 3;
  // Starts at level 7, and then for one errand in three. Below that level nothing is drawn.
  if (LevelOf(game) < FirstLevel || game.Random(OneIn) != 0) return {};
  const std::int32_t region = RegionOfTrains(game, location);
  TrainList trains = game.Models().Get<TrainModel>()->GetTrains();
  std::erase_if(trains, [&](const auto& train) { return train->Region() != region; });
  if (trains.empty()) return {};
  const TrainData& chosen = *AnyOf(game, trains);
  std::vector<JobRequirementData> traits = TraitsOf(game, chosen, cargo);
  // A trait that all trains of the region share would ask for nothing special. Where powers are 47
  // and 43, "at least 40" fits both and goes. A lone train meets all its own traits, so there is
  // no wish.
  std::erase_if(traits, [&](const JobRequirementData& trait) {
    return std::ranges::all_of(trains, [&](const auto& train) {
      return JobRequirementsEvaluator::CheckRequirements({&trait, 1}, *train, region, game.Models());
    });
  });
  if (traits.empty()) return {};
  // The parts follow the rarity of the train drawn, even if the trait is its era or its power.
  return Wish{AnyOf(game, traits), chosen.Definition->Rarity};
}

/// The rarer they are, the fewer.
ItemVO PartsFor(std::int32_t worth, Rarity rarity) {
  // The rank serves as divisor and as the step from the common parts to those of the rarity, so it
  // must be 1 or more, and the article ids must follow one another in that order. A worth of 40
  // makes 13 parts at rank 1, 6 at rank 2 and 4 at rank 3.
  const auto rank = static_cast<std::int32_t>(rarity);
  return Articles(SpecialArticles::CommonTrainPart + rank - 1, (8 + worth / 8) / rank);
}

RewardVO PayFor(World& game, std::int32_t worth, Kind kind) {
  // A journey pays the same at any level and for any number of travellers.
  if (kind == Kind::Journey) return RewardVO(Articles(SpecialArticles::TrainBucks, 1));
  const std::int32_t level = LevelOf(game);
  const std::int32_t times = kind == Kind::Story && level >= 10 ? 2 : 1;
  // At level 10 a worth of 20 pays 2 + 5 + 6 = 13 experience and 20 + 20 + 30 = 70 gold. A story
  // pays double from that level on: 26 and 140.
  RewardVO reward({Articles(SpecialArticles::Xp, times * (2 + level / 2 + worth / 3)),
                   Articles(SpecialArticles::Gold, times * (20 + 2 * level + 3 * worth / 2))});
  // Gems are not doubled: a story at level 10 brings 2 + 2 = 4.
  if (kind == Kind::Story) reward.Items->push_back(Articles(SpecialArticles::Gems, 2 + level / 5));
  if (kind == Kind::Festival) reward.Items->push_back(LightFor(worth));
  return reward;
}

/// Large orders go further: from half a minute to ten. A journey goes the whole way, however few travel.
TimeSpan TravelTimeFor(std::int32_t worth, Kind kind) {
  constexpr std::int32_t Furthest = 20;
  // A worth of 45 makes 1 + 3 = 4 steps, which is two minutes. From 285 on the limit of 20 steps
  // holds, which is ten minutes.
  return TimeSpan::FromSeconds(30 * (kind == Kind::Journey ? Furthest : std::min(1 + worth / 15, Furthest)));
}

/// On some days people crowd the platform, and each train to the coast takes twice as many.
std::int32_t CrowdFor(World& game, Kind kind) {
  constexpr std::int32_t OneIn = 3;
  // Drawn once for each new journey and then fixed in the job. Other kinds draw nothing.
  return kind == Kind::Journey && game.Random(OneIn) == 0 ? 2 : 1;
}

json::object NewJob(World& game, const JobSlotDefinition& slot, const JobLocationDefinition& location, Kind kind) {
  // The cargo is drawn once and used for everything that follows. A second draw could name another
  // article, and the pay would no longer fit it.
  const ArticleVO cargo = CargoFor(game, location, kind);
  const std::int32_t worth = WorthOf(game, {cargo});
  const PlaceInLine place = NextInLine(game, location, kind);
  RewardVO reward = PayFor(game, worth, kind);
  std::vector<JobRequirementData> requirements = RequirementsAt(game, location);
  // WishAt needs a train of the place's region, and with one RequirementsAt asks for nothing. So
  // the wish is the only requirement of its errand.
  if (const auto wish = kind == Kind::Errand ? WishAt(game, location, cargo) : std::nullopt) {
    requirements.push_back(wish->Requirement);
    reward.Items->push_back(PartsFor(worth, wish->Parts));
  }
  // A running number from the game's memory, so that a later job at the same place gets a
  // different id.
  return {{"Id", "job-" + std::to_string(++game.Memory("jobs"))},
          {"JobLocationId", location.Id},
          {"Difficulty", 1},
          {"TravelTime", TravelTimeFor(worth, kind).ToText()},
          {"RequiredArticle", Json(cargo)},
          {"UnlockTime", TimeIn(game, -60)},  // open only after this, by a client's clock that may lag
          {"ExpirationTime", ExpiryAt(game, location)},
          {"Requirements", Json(requirements)},
          {"Reward", Json(reward)},
          {"Slot", slot.Id},
          {"JobLevel", place.JobLevel},
          {"Sequence", place.Sequence},
          {"CurrentArticleAmount", 0},
          {"CompleteTime", Never()},
          {"Multiplier", CrowdFor(game, kind)}};
}

// Errands and journeys are not counted. A festival moves its own line on and also counts as an
// ordinary job for the quests of its region.
void CountDone(World& game, std::int32_t place, Kind kind) {
  if (kind == Kind::Story || kind == Kind::Festival) ++ToldAt(game, place);
  if (kind == Kind::Story) CountJob(game, place, RegionQuestType::StoryJob);
  if (kind == Kind::Factory) CountJob(game, place, RegionQuestType::FactoryJob);
  if (kind == Kind::Festival) CountJob(game, place, RegionQuestType::Job);
}

void FinishJob(const Turn& turn) {
  World& game = turn.Game;
  const std::int32_t place = turn.Number("JobLocationId");
  // FillJobs wrote this down when it placed the job. The command names only the place, which does
  // not tell the kind.
  const std::int32_t slotId = game.Memory("slot at " + std::to_string(place));
  // If the slot is not known nothing is counted, but the free places are filled all the same.
  if (const auto slot = game.Definitions().Find<JobSlotDefinition>(slotId))
    CountDone(game, place, KindOf(*game.Definitions().Get<JobTypeDefinition>(slot->JobTypeId)));
  FillJobs(game);
}

// Looks at the job that is being given up, so it must run while that job still lies at its place.
void AvoidJob(const Turn& turn) {
  const auto job = turn.Game.Models().Get<JobModel>()->GetJobByJobLocationId(turn.Number("JobLocationId"));
  if (job) AvoidNextTime(turn.Game, {job->RequiredArticle()});
}

void ReplaceJob(const Turn& turn) { FillJobs(turn.Game); }

// A train that was taken apart may have been the only one that an errand could use.
void FollowTrains(const Turn& turn) { ForgiveWishes(turn.Game); }

}  // namespace

void FillJobs(World& game) {
  // The jobs as they are before this run. What the loop adds is not in this list, hence the
  // separate note of places used.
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
  // Stable, so within the stories and within the rest the slots keep their order.
  std::stable_partition(slots.begin(), slots.end(), [&](const auto& slot) { return kindOf(slot) == Kind::Story; });
  for (const auto& slot : slots) {
    // Each slot holds one job at a time, and a slot above the player's level waits.
    if (slot->LevelFrom > LevelOf(game) || isTaken("Slot", slot->Id)) continue;
    const Kind kind = kindOf(slot);
    const auto places = game.Definitions().Get<JobLocationDefinition>([&](const JobLocationDefinition& location) {
      return !isTaken("JobLocationId", location.Id) && std::ranges::find(used, location.Id) == used.end() &&
             IsOpen(game, location) && Suits(game, location, kind);
    });
    // A slot without a fitting place stays empty and is tried again at the next filling.
    if (places.empty()) continue;
    const auto place = AnyOf(game, places);
    used.push_back(place->Id);
    // Has to be kept up with every job placed, or FinishJob would count by the kind of the job
    // before.
    game.Memory("slot at " + std::to_string(place->Id)) = slot->Id;
    game.Push("Map:NewJob", json::object{{"Job", NewJob(game, *slot, *place, kind)}});
  }
}

void ForgiveWishes(World& game) {
  const TrainList trains = game.Models().Get<TrainModel>()->GetTrains();
  for (const Shared<JobData>& job : game.Models().Get<JobModel>()->GetJobs()) {
    const auto isSuitable = [&](const auto& train) { return job->IsTrainSuitable(*train, game.Models()); };
    // Left alone are other kinds, errands that can still be replaced, and those that at least one
    // train can serve.
    if (KindOf(*job->JobType) != Kind::Errand || job->IsReplaceable() || std::ranges::any_of(trains, isSuitable))
      continue;
    // A copy, so that the old requirements are still there to compare with below.
    JobSessionData changed = *job->Session();
    changed.Requirements = RequirementsAt(game, *job->JobLocation);
    // No requirement from RequirementsAt means any train of the place's own region here, and that
    // region is then named outright.
    if (changed.Requirements.empty())
      changed.Requirements = {{JobRequirementType::Region, RegionOfTrains(game, *job->JobLocation)}};
    // An errand that asks for just this already is not pushed again.
    if (changed.Requirements != job->Session()->Requirements)
      game.Push("Job:Update", json::object{{"Job", Json(changed)}});
  }
}

void DropExpiredJobs(World& game) {
  const auto jobs = game.Models().Get<JobModel>();
  for (const Shared<JobData>& job : jobs->GetJobs()) {
    // Must come before the question whether the job has expired, or a reward that can still be
    // collected would be lost.
    KeepUntilEventExpires(game, *job);
    // Journeys carry people to a growing city. When none grows any more, they go even before their
    // time.
    const bool isForNobody = job->JobType->IsSingleExpedition && !HasGrowingCity(game);
    if (job->HasExpired(game.Models()) || isForNobody) jobs->RemoveJob(job);
  }
}

void TakeJobRewards(World& game, std::int32_t regionId, std::vector<ItemVO>& prizes) {
  const auto jobs = game.Models().Get<JobModel>();
  for (const Shared<JobData>& job : jobs->GetJobs()) {
    // Jobs that are still under way stay, as do those of other regions.
    if (job->RegionId() != regionId || !job->IsCollectable(game.ServerTime())) continue;
    // The reward is read before the job is removed.
    std::ranges::copy(job->Reward(), std::back_inserter(prizes));
    jobs->CollectRewardAndRemoveJob(job);
    // Counts as if the player had collected it, so lines and quests move on. Unlike FinishJob it
    // fills no places again.
    CountDone(game, job->JobLocationId(), KindOf(*job->JobType));
  }
}

// Collecting counts and refills, replacing only refills, after the goods of the old job were
// noted. Taking trains apart leads to neither, but to a look at the wishes.
void RegisterJobRules(Rules& rules) {
  rules.Add({
      {"Job:Collect", &FinishJob},
      {"Job:Replace", &ReplaceJob, &AvoidJob},
      {"Job:ReplaceInstantly", &ReplaceJob, &AvoidJob},
      {"Train:Dismantle", &FollowTrains},
      {"TrainFleet:MassDismantle", &FollowTrains},
  });
}

}  // namespace server
