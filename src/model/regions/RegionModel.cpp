/*
 * Tracks the player's progress through regions and their quests, pays the rewards and lists the
 * regions on offer. Init indexes the definitions and registers handlers, PostInit builds
 * progressions from the session data, and OnInitialized starts claims that are due. Later the
 * server's Create and Change commands feed CreateRegionProgression and UpdateData. Quests share
 * their session objects with Data, so collecting a milestone changes the stored state directly.
 * Rewards are paid in the collect commands, which the automatic claims also go through; the
 * model's TryCollect methods just record the claim.
 */
#include "model/regions/RegionModel.h"

#include <fmt/format.h>

#include <numeric>

#include "framework/logging/Log.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/RewardUtils.h"
#include "utils/maths/Wrapping.h"

namespace {

constexpr std::int32_t FirstRegionId = 1;  // where everybody begins

// LastMilestone takes the back of the list, so this order is what makes it the highest milestone.
// Rows with equal numbers keep their relative order.
std::vector<Row<RegionQuestMilestoneDefinition>> InOrder(std::vector<Row<RegionQuestMilestoneDefinition>> milestones) {
  std::ranges::stable_sort(milestones, {}, [](const auto& milestone) { return milestone->Milestone; });
  return milestones;
}

}  // namespace

RegionQuestData::RegionQuestData(Shared<RegionQuestSessionData> session, Row<RegionQuestDefinition> definition,
                                 std::vector<Row<RegionQuestMilestoneDefinition>> milestones)
    : Session(std::move(session)),
      Definition(std::move(definition)),
      MilestoneDefinitions(InOrder(std::move(milestones))) {}

Row<RegionQuestMilestoneDefinition> RegionQuestData::LastMilestone() const {
  return MilestoneDefinitions.empty() ? nullptr : MilestoneDefinitions.back();
}

// At least 1, because GetProgress divides by it.
std::int32_t RegionQuestData::MaxProgress() const {
  return MilestoneDefinitions.empty() ? 1 : std::max(1, LastMilestone()->Progress);
}

// The number of the last milestone and not the size of the list: rows numbered 1, 2 and 4 give 4.
std::int32_t RegionQuestData::MilestoneCount() const {
  return MilestoneDefinitions.empty() ? 0 : LastMilestone()->Milestone;
}

// The last milestone is recognised by address, so pass a row from MilestoneDefinitions and not a
// copy. It has to wait for CompleteTime as well as for its progress.
bool RegionQuestData::IsClaimable(const RegionQuestMilestoneDefinition& milestone, DateTime serverTime) const {
  const bool isLast = LastMilestone() == &milestone;
  return milestone.Milestone > Session->Milestone && CurrentProgress() >= milestone.Progress &&
         (!isLast || Session->CompleteTime <= serverTime);
}

// With milestones at progress 10, 20 and 30, the first one collected and progress at 30, this
// gives 1 before CompleteTime, as the last is held back, and 2 from then on.
std::int32_t RegionQuestData::GetClaimableMilestoneCount(DateTime serverTime) const {
  return static_cast<std::int32_t>(std::ranges::count_if(
      MilestoneDefinitions, [&](const auto& milestone) { return IsClaimable(*milestone, serverTime); }));
}

// True for a region without quests, which agrees with GetProgress returning 1 for it.
bool RegionProgressionData::IsFinished() const {
  return std::ranges::all_of(Quests, [](const auto& quest) { return quest->IsClaimed(); });
}

// The mean of the quests' own fractions, so each quest weighs the same whatever its size: 5 of 10
// and 40 of 40 give 0.75.
float RegionProgressionData::GetProgress() const {
  if (Quests.empty()) return 1;
  const float sum = std::accumulate(Quests.begin(), Quests.end(), 0.0f, [](float total, const auto& quest) {
    return total + static_cast<float>(quest->CurrentProgress()) / static_cast<float>(quest->MaxProgress());
  });
  return sum / static_cast<float>(Quests.size());
}

Shared<RegionQuestData> RegionProgressionData::GetQuestById(const QuestId& questId) const {
  return FindFirst(Quests, [&](const RegionQuestData& quest) { return quest.QuestId() == questId; });
}

void RegionModel::Init() {
  for (const auto& region : Context().Definitions().Get<RegionDefinition>()) {
    // Should two Regular regions share an Ordering, the later one replaces the earlier.
    if (region->RegionType == RegionType::Regular) _regionsByOrdering[region->Ordering] = region;
  }
  if (!Data) Data = MakeShared<RegionsSessionData>();
  const auto bus = Context().EventAggregator();
  bus->RegisterOnce(engine::Bind<&RegionModel::OnInitialized>(this));
  bus->RegisterForHandlerLifeTime(engine::Bind<&RegionModel::OnEventActivated>(this));
}

void RegionModel::PostInit() {
  for (const Shared<RegionSessionData>& session : Data->RegionProgressions) {
    // A null result means a null session or an unknown region; it is skipped here but its entry
    // stays in Data.
    if (const auto region = TryAddProgression(session)) Announce(*region);
  }
  AddEventRegions();
  // AddEventRegions appends without sorting, so the order by id is restored here.
  std::ranges::sort(_orderedRegions);
}

// PostInit claims nothing itself; rewards due in the loaded data are claimed from here.
void RegionModel::OnInitialized(const GameModelContext::OnInitialized&) {
  for (const auto& [id, region] : _regionProgressions) AutoClaimAll(*region);
}

// Adds a region sent by the server, or replaces the one with the same id. TryAddProgression comes
// first because it turns away a null session, which the lines below dereference.
void RegionModel::CreateRegionProgression(const Shared<RegionSessionData>& session) {
  const Shared<RegionProgressionData> region = TryAddProgression(session);
  if (!region) return;
  // Removes the earlier entry before appending, so Data keeps one session for this region.
  std::erase_if(Data->RegionProgressions, [&](const auto& earlier) { return earlier->RegionId == session->RegionId; });
  Data->RegionProgressions.push_back(session);
  AutoClaimAll(*region);
  Announce(*region);
}

// Builds the progression and stores it under its region id, replacing an earlier one. Returns
// null, and stores nothing, for a null session or a region without a definition.
Shared<RegionProgressionData> RegionModel::TryAddProgression(const Shared<RegionSessionData>& session) {
  if (!session) return nullptr;
  const std::int32_t regionId = session->RegionId;
  const auto definition = Context().Definitions().Find<RegionProgressionDefinition>(regionId);
  if (!definition) {
    Log::Error(fmt::format("Region progression definition for regionId={} not found!", regionId));
    return nullptr;
  }
  const auto region = MakeShared<RegionProgressionData>(RegionProgressionData{session, definition, {}});
  for (const Shared<RegionQuestSessionData>& questSession : session->Quests) {
    // A quest without a definition is left out while the region is kept, so IsFinished and
    // GetProgress do not count it.
    if (const auto quest = MakeQuest(regionId, questSession)) region->Quests.push_back(quest);
  }
  return _regionProgressions[regionId] = region;
}

void RegionModel::Announce(const RegionProgressionData& region) {
  const std::int32_t regionId = region.RegionId();
  const bool isRegular = Context().Definitions().Get<RegionDefinition>(regionId)->RegionType == RegionType::Regular;
  // Lists a visible Regular region once, even if its progression is created again. Regions of
  // events come in through AddEventRegions instead.
  if (region.Definition->IsVisible && isRegular && std::ranges::count(_orderedRegions, regionId) == 0) {
    _orderedRegions.push_back(regionId);
    std::ranges::sort(_orderedRegions);
  }
  // Triggered for hidden regions and regions already listed too.
  Context().Trigger(OnRegionProgressionCreated{.RegionId = regionId});
}

Shared<RegionQuestData> RegionModel::MakeQuest(std::int32_t regionId,
                                               const Shared<RegionQuestSessionData>& session) const {
  const ::Definitions& definitions = Context().Definitions();
  const QuestId id{regionId, session->RegionQuestType, session->JobLocationId};
  const auto type = static_cast<std::int32_t>(id.QuestType);
  // A quest is identified by region, quest type and job location together, and its milestones are
  // matched by the same three.
  const auto isOfQuest = [&](const auto& row) { return row.QuestId() == id; };
  const auto definition = definitions.Find<RegionQuestDefinition>(isOfQuest);
  if (!definition) {
    Log::Error(fmt::format("The is no quest definition for regionId={} questType={} jobLocationId={}", regionId, type,
                           id.JobLocationId));
    return nullptr;
  }
  auto milestones = definitions.Get<RegionQuestMilestoneDefinition>(isOfQuest);
  // Logged but not refused: such a quest is still built, with MaxProgress 1 and MilestoneCount 0.
  if (milestones.empty()) {
    Log::Error(fmt::format("Region={} QuestType={} has no milestones defined!", regionId, type));
  }
  return MakeShared<RegionQuestData>(session, definition, std::move(milestones));
}

void RegionModel::AddEventRegions() {
  for (const Shared<EventData>& event : Context().Get<EventsModel>()->GetEvents()) {
    const std::int32_t regionId = event->Definition->ContentRegionId;
    // Content region ids start at 1; a lower value means that the event brings no region. Events
    // not running at this moment are passed over too.
    if (regionId < 1 || !event->Availability().IsRunning(Context().ServerTime())) continue;
    const auto definition = Context().Definitions().Get<RegionProgressionDefinition>(regionId);
    if (definition->IsVisible && std::ranges::count(_orderedRegions, regionId) == 0)
      _orderedRegions.push_back(regionId);
  }
}

// Quests go before the region, because the region can be claimed only once its quests are.
void RegionModel::AutoClaimAll(const RegionProgressionData& region) {
  for (const Shared<RegionQuestData>& quest : region.Quests) AutoClaim(region, *quest);
  AutoClaim(region);
}

// Hidden regions alone are claimed automatically; this returns at once for visible ones. A call
// starts one collect command, which moves the quest on by one milestone.
void RegionModel::AutoClaim(const RegionProgressionData& region, const RegionQuestData& quest) {
  if (region.Definition->IsVisible || quest.GetClaimableMilestoneCount(Context().ServerTime()) == 0) return;
  Context().CommandProcessor().Process(CollectRegionQuestInput(quest.QuestId()));
}

void RegionModel::AutoClaim(const RegionProgressionData& region) {
  if (region.Definition->IsVisible || region.IsClaimed() || !region.IsFinished()) return;
  Context().CommandProcessor().Process(CollectRegionProgressionInput{.RegionId = region.RegionId()});
}

// Moves the quest on by one milestone, however many are claimable, and returns false without a
// change if none is. Paying the reward is left to the caller.
bool RegionModel::TryCollectMilestone(const QuestId& questId, DateTime serverTime) {
  const Shared<RegionQuestData> quest = GetQuestById(questId);
  if (!quest || quest->GetClaimableMilestoneCount(serverTime) == 0) return false;
  RegionQuestSessionData& session = *quest->Session;
  ++session.Milestone;
  Context().Trigger(OnRegionQuestUpdated{{{}, questId, session.Milestone, session.Progress}});
  return true;
}

// Stamps the claim with the server time and returns false for an unknown or already claimed
// region. The reward is paid by the calling command.
bool RegionModel::TryCollectRegion(std::int32_t regionId) {
  const Shared<RegionProgressionData> region = GetRegionById(regionId);
  if (!region || region->IsClaimed()) return false;
  region->Session->ClaimedAt = Context().ServerTime();
  Context().Trigger(OnRegionProgressionUpdated{.RegionId = regionId});
  return true;
}

// Merges the server's quest states into a region already known; unknown regions and quests are
// ignored. Only quest sessions are copied, so the region's own ClaimedAt stays as it is.
void RegionModel::UpdateData(const RegionSessionData& changed) {
  const Shared<RegionProgressionData> region = GetRegionById(changed.RegionId);
  if (!region) return;
  for (const Shared<RegionQuestSessionData>& session : changed.Quests) {
    const QuestId id{changed.RegionId, session->RegionQuestType, session->JobLocationId};
    const Shared<RegionQuestData> quest = region->GetQuestById(id);
    if (!quest) continue;
    // The client may have collected further than the server's message knows, so the higher number
    // wins: 3 here and 2 in the message give 3. It must be worked out before the copy below
    // overwrites the session.
    const std::int32_t collected = std::max(quest->CurrentMilestone(), session->Milestone);
    *quest->Session = *session;
    quest->Session->Milestone = collected;
    Context().Trigger(OnRegionQuestUpdated{{{}, id, collected, session->Progress}});
    AutoClaim(*region, *quest);
  }
  // After the loop, so that the quests' new states count when the region is tested for being
  // finished.
  AutoClaim(*region);
  Context().Trigger(OnRegionProgressionUpdated{.RegionId = changed.RegionId});
}

// Null for a region without a progression. The queries below turn that into 0 or false, so they
// can be asked about any id.
Shared<RegionProgressionData> RegionModel::GetRegionById(std::int32_t regionId) const {
  const auto found = _regionProgressions.find(regionId);
  return found == _regionProgressions.end() ? nullptr : found->second;
}

Shared<RegionQuestData> RegionModel::GetQuestById(const QuestId& questId) const {
  const Shared<RegionProgressionData> region = GetRegionById(questId.RegionId);
  return region ? region->GetQuestById(questId) : nullptr;
}

float RegionModel::GetRegionProgress(std::int32_t regionId) const {
  const Shared<RegionProgressionData> region = GetRegionById(regionId);
  // An unknown region gives 0, unlike a known one without quests, which gives 1.
  return region ? region->GetProgress() : 0;
}

std::int32_t RegionModel::GetClaimableMilestoneCount(std::int32_t regionId, DateTime serverTime) const {
  const Shared<RegionProgressionData> region = GetRegionById(regionId);
  std::int32_t count = 0;
  if (!region) return count;
  for (const Shared<RegionQuestData>& quest : region->Quests) count += quest->GetClaimableMilestoneCount(serverTime);
  return count;
}

std::int32_t RegionModel::GetClaimableMilestoneCount(const QuestId& questId, DateTime serverTime) const {
  const Shared<RegionQuestData> quest = GetQuestById(questId);
  return quest ? quest->GetClaimableMilestoneCount(serverTime) : 0;
}

// False can mean either not claimed or not known.
bool RegionModel::IsRewardClaimed(std::int32_t regionId) const {
  const Shared<RegionProgressionData> region = GetRegionById(regionId);
  return region && region->IsClaimed();
}

bool RegionModel::IsFinished(std::int32_t regionId) const {
  const Shared<RegionProgressionData> region = GetRegionById(regionId);
  return region && region->IsFinished();
}

void RegionModel::VisitRegion(std::int32_t regionId) {
  // Keeps VisitedRegions free of duplicates and triggers OnRegionVisited on the first visit alone.
  if (IsVisited(regionId)) return;
  Data->VisitedRegions.push_back(regionId);
  Context().Trigger(OnRegionVisited{.RegionId = regionId});
}

bool RegionModel::IsVisited(std::int32_t regionId) const {
  return std::ranges::count(Data->VisitedRegions, regionId) > 0;
}

bool RegionModel::IsThereAnyNotVisitedRegion() const {
  const auto regions = GetAvailableRegions({.OnlyUnlocked = true, .OnlyStartedEvent = true});
  // The first region is left out, so a new player is not told of an unvisited region for the place
  // they start in.
  return std::ranges::any_of(regions,
                             [&](const auto& region) { return region->Id > FirstRegionId && !IsVisited(region->Id); });
}

std::vector<Row<RegionDefinition>> RegionModel::GetAvailableRegions(const AvailableRegionsOptions& options) const {
  const std::int32_t playerLevel = Context().Get<PlayerModel>()->Level();
  // The stricter limit holds: with MaxLevel 20 and a player at level 8, OnlyUnlocked stops at 8,
  // and without it regions up to 20 are listed.
  const std::int32_t highest = options.OnlyUnlocked ? std::min(options.MaxLevel, playerLevel) : options.MaxLevel;
  // A local list, so the filtering and inserting below leave the definitions untouched.
  std::vector<Row<RegionDefinition>> regions = Context().Definitions().GetRegionDefinitions();
  std::erase_if(regions, [&](const auto& region) {
    return region->RegionType != RegionType::Regular || region->LevelRequirement > highest;
  });
  const auto isReached = [&](const auto& region) { return region->LevelRequirement <= playerLevel; };

  const DateTime now = Context().ServerTime();
  for (const Shared<EventData>& event : Context().Get<EventsModel>()->GetEvents()) {
    const Availability time = event->Availability();
    // An event that is expiring stays in the list only if the player has activated it.
    if (!time.IsValid(now) || (time.IsExpiring(now) && !event->SessionData->ActivatedAt)) continue;
    if ((options.OnlyStartedEvent && !time.HasStarted(now)) || event->Definition->ContentRegionId < 1) continue;
    const auto region = Context().Definitions().Get<RegionDefinition>(event->Definition->ContentRegionId);
    if (options.OnlyUnlocked && !isReached(region)) continue;
    // Places the event's region right behind the last reached region in the list. With
    // requirements 1, 5 and 10 and a player at level 6, it goes between 5 and 10. If none is
    // reached, base() of the reverse end is the beginning, so it goes to the front.
    regions.insert(std::find_if(regions.rbegin(), regions.rend(), isReached).base(), region);
  }
  return regions;
}

Row<RegionDefinition> RegionModel::GetRegionByOrdering(std::int32_t ordering) const {
  const auto found = _regionsByOrdering.find(ordering);
  return found == _regionsByOrdering.end() ? nullptr : found->second;
}

// Claimable milestones come first: the region's own reward counts as 1 only when there are none,
// so the two are not added together.
std::int32_t RegionModel::GetClaimableProgressionRewards(std::int32_t activeRegionId) const {
  const std::int32_t milestones = GetClaimableMilestoneCount(activeRegionId, Context().ServerTime());
  if (milestones > 0) return milestones;
  return IsFinished(activeRegionId) && !IsRewardClaimed(activeRegionId) ? 1 : 0;
}

class CollectRegionQuestCommand : public CommandBase<GameModelContext, CollectRegionQuestInput> {
  const CommandOutput* Execute(const CollectRegionQuestInput& input) override {
    const auto regions = Context().Get<RegionModel>();
    const Shared<RegionQuestData> quest = regions->GetQuestById(input.QuestId());
    if (!quest) return nullptr;
    // The row must be found before TryCollectMilestone, which advances the quest. From milestone 2
    // this finds row 3, the quest then moves to 3, and row 3's reward is paid.
    const auto milestone = FindFirst(quest->MilestoneDefinitions, [&](const RegionQuestMilestoneDefinition& row) {
      return row.Milestone == WrappingAdd(quest->CurrentMilestone(), 1);
    });
    // Without a next row, or with nothing claimable, the command ends with nullptr and has changed
    // nothing.
    if (!milestone || !regions->TryCollectMilestone(input.QuestId(), Context().ServerTime())) return nullptr;
    GameModelExtensions::AddReward(Context(), milestone->Reward());
    Context().Trigger(
        RegionModel::OnRegionClaimed{{{}, input.QuestId(), milestone->Milestone, quest->CurrentProgress()}});
    return CommandOutput::Server();
  }
};

class CollectRegionProgressionCommand : public CommandBase<GameModelContext, CollectRegionProgressionInput> {
  const CommandOutput* Execute(const CollectRegionProgressionInput& input) override {
    const auto regions = Context().Get<RegionModel>();
    if (!regions->TryCollectRegion(input.RegionId)) return nullptr;
    // The lookup cannot be null here, since TryCollectRegion has just found the same region.
    GameModelExtensions::AddReward(Context(), regions->GetRegionById(input.RegionId)->Definition->Reward());
    // A claim of the whole region has no quest, so the event carries an id made from the region
    // alone, with the fixed milestone 1 and progress 0.
    Context().Trigger(RegionModel::OnRegionClaimed{{{}, QuestId{input.RegionId}, 1, 0}});
    return CommandOutput::Server();
  }
};

class VisitRegionCommand : public CommandBase<GameModelContext, VisitRegionInput> {
  const CommandOutput* Execute(const VisitRegionInput& input) override {
    const auto regions = Context().Get<RegionModel>();
    // VisitRegion ignores a repeated visit too but does not report it; the test here lets the
    // command end with nullptr instead of Server().
    if (regions->IsVisited(input.RegionId)) return nullptr;
    regions->VisitRegion(input.RegionId);
    return CommandOutput::Server();
  }
};

void RegisterRegionCommands(Commands& commands) {
  commands.Add<CollectRegionQuestCommand>({.CommandName = "Region:Quest:CollectMilestone"});
  commands.Add<CollectRegionProgressionCommand>({.CommandName = "Region:Progression:Collect"});
  commands.Add<VisitRegionCommand>({.CommandName = "Region:Visit"});
}

struct RegionProgressionCreateData {
  // Shared, because the model keeps this very object in Data and in the progression.
  Shared<RegionSessionData> RegionProgression;
};
BOOST_DESCRIBE_STRUCT(RegionProgressionCreateData, (), (RegionProgression))

class RegionProgressionCreateCommand : public BackendCommandBase<GameModelContext, RegionProgressionCreateData> {
  void Execute(const RegionProgressionCreateData& data) override {
    Context().Get<RegionModel>()->CreateRegionProgression(data.RegionProgression);
  }
};

struct RegionProgressionChangeData {
  // By value, because UpdateData copies from it and keeps no reference to it.
  RegionSessionData RegionProgression;
};
BOOST_DESCRIBE_STRUCT(RegionProgressionChangeData, (), (RegionProgression))

class RegionProgressionChangeCommand : public BackendCommandBase<GameModelContext, RegionProgressionChangeData> {
  void Execute(const RegionProgressionChangeData& data) override {
    Context().Get<RegionModel>()->UpdateData(data.RegionProgression);
  }
};

void RegisterRegionBackendCommands(BackendCommands& commands) {
  commands.Add<RegionProgressionCreateCommand>({.CommandName = "RegionProgress:Create"});
  commands.Add<RegionProgressionChangeCommand>({.CommandName = "RegionProgress:Change"});
}
