/*
 * Keeps the player's milestone progress and pays out the rewards. Each MilestoneData joins a
 * session record to its definition and its reward rows, sorted by level; Init builds them from the
 * received data and StoreData writes the records back. GetOrCreateMilestone adds a milestone when
 * its id is first asked for, even from const questions. The collect commands take the reward one
 * level above the last claimed one, while the backend command brings in new progress or the time
 * of the next free video.
 */
#include "model/events/MilestoneModel.h"

#include <cmath>

#include "framework/logging/Log.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/definitions/Definitions.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/shop/ShopModel.h"
#include "utils/maths/Wrapping.h"

reflect::OrderedMap<std::int32_t, Row<MilestoneRewardDefinition>>
MilestoneData::GetMilestoneRewardDefinitionDictionary() const {
  reflect::OrderedMap<std::int32_t, Row<MilestoneRewardDefinition>> byMark;
  // If two rewards share a mark, the later row replaces the earlier one.
  for (const auto& reward : RewardDefinitions) byMark[reward->MilestoneMarkAmount] = reward;
  return byMark;
}

// Lays all marks out in one row, with SpaceBefore evenly spread steps ahead of each reward's own
// mark. lastClaimIndex starts as an index among the rewards and is moved to the matching place in
// that row.
std::vector<std::int32_t> MilestoneData::GetMilestonesArray(std::int32_t& lastClaimIndex) const {
  lastClaimIndex = LastMilestoneClaimIndex();
  std::vector<std::int32_t> marks;
  std::int32_t previous = 0;
  for (std::int32_t i = 0; std::cmp_less(i, RewardDefinitions.size()); ++i) {
    const MilestoneRewardDefinition& reward = *RewardDefinitions[static_cast<std::size_t>(i)];
    const auto step = static_cast<float>(reward.MilestoneMarkAmount - previous);
    for (std::int32_t space = 1; space <= reward.SpaceBefore; ++space) {
      // Dividing by one more than the number of steps keeps them strictly between the two marks.
      // From 10 to 50 with SpaceBefore 3 the parts are 1/4, 2/4 and 3/4, which gives 20, 30 and 40
      // before the 50 itself.
      const float part = static_cast<float>(space) / static_cast<float>(reward.SpaceBefore + 1);
      // In the default rounding mode halves go to the even neighbour: one step between 0 and 5
      // lies at 2.5 and becomes 2.
      marks.push_back(static_cast<std::int32_t>(std::nearbyint(static_cast<float>(previous) + step * part)));
    }
    previous = reward.MilestoneMarkAmount;
    marks.push_back(previous);
    // The steps ahead of each claimed reward push the index along. With SpaceBefore 1 and 2 and
    // both rewards claimed, a start index of 1 becomes 1 + 1 + 2 = 4, the place of the second
    // reward in the row of five.
    if (SessionData->LastClaimedMilestone >= i) lastClaimIndex += reward.SpaceBefore;
  }
  return marks;
}

std::vector<RewardVO> MilestoneData::GetMilestoneRewardsArray(const IShopModel& shop) const {
  std::vector<RewardVO> rewards;
  for (const auto& reward : RewardDefinitions) {
    // Empty rewards fill the places of the steps, so that an index into GetMilestonesArray fits
    // here too. The lower bound of 0 matters because a negative number would turn into a huge size
    // in the cast.
    rewards.resize(rewards.size() + static_cast<std::size_t>(std::max(0, reward->SpaceBefore)));
    rewards.push_back(shop.ScaleRewardArticlesByPlayerRegion(reward->Reward()));
  }
  return rewards;
}

void MilestoneModel::Init() {
  if (!Data) {
    Log::Debug("No milestone data received from server", "MilestoneModel");
    // An empty record stands in for missing data, so that the loop below and StoreData have
    // something to work on.
    Data = MakeShared<SessionData>();
  }
  for (const Shared<MilestoneSessionData>& session : Data->Milestones) AddMilestoneCollection(session);
}

void MilestoneModel::StoreData() {
  // Rebuilt from the working list, so milestones first made during the run are stored as well.
  Data->Milestones.clear();
  for (const Shared<MilestoneData>& milestone : _milestones) Data->Milestones.push_back(milestone->SessionData);
}

Shared<MilestoneData> MilestoneModel::AddMilestoneCollection(const Shared<MilestoneSessionData>& session) const {
  const std::int32_t id = session->MilestoneId;
  const ::Definitions& definitions = Context().Definitions();
  auto rewards = definitions.Get<MilestoneRewardDefinition>([&](const auto& row) { return row.MilestoneId == id; });
  // The order matters, since IsMilestoneCollectAllowed and GetMilestonesArray use positions in
  // this list as claim order. Rows of equal level keep the order of the definitions.
  std::ranges::stable_sort(rewards, {}, [](const auto& reward) { return reward->MilestoneLevel; });
  return _milestones.emplace_back(
      MakeShared<MilestoneData>(MilestoneData{session, definitions.Get<MilestoneDefinition>(id), std::move(rewards)}));
}

Shared<MilestoneData> MilestoneModel::Find(std::int32_t id) const {
  return FindFirst(_milestones, [&](const MilestoneData& milestone) { return milestone.Id() == id; });
}

Shared<MilestoneData> MilestoneModel::GetOrCreateMilestone(std::int32_t id) const {
  if (const Shared<MilestoneData> known = Find(id)) return known;
  // The new record carries nothing but the id; its other fields keep their defaults.
  return AddMilestoneCollection(MakeShared<MilestoneSessionData>(MilestoneSessionData{.MilestoneId = id}));
}

void MilestoneModel::UpdateMilestoneProgress(std::int32_t id, std::int32_t progress) {
  const Shared<MilestoneData> milestone = GetOrCreateMilestone(id);
  // Set before the notice is queued, so that its handlers read the new progress.
  milestone->SetMilestoneProgress(progress);
  Context().EventAggregator()->TriggerAsync(OnMilestoneProgressChangedEvent{.MilestoneData = milestone});
}

std::vector<Shared<MilestoneData>> MilestoneModel::GetMilestonesByIds(std::span<const std::int32_t> ids) const {
  std::vector<Shared<MilestoneData>> milestones;
  for (const std::int32_t id : ids) milestones.push_back(GetOrCreateMilestone(id));
  return milestones;
}

bool MilestoneModel::IsMilestoneLocked(const MilestoneData& milestone) const {
  const std::int32_t unlockedBy = milestone.Definition->UnlockedById;
  // An id of 0 or less means that nothing has to be unlocked first.
  return unlockedBy > 0 && !Context().Get<UnlockedContentModel>()->IsUnlocked(unlockedBy);
}

bool MilestoneModel::HasLockableMilestones(std::span<const std::int32_t> ids) const {
  // Asks whether a lock is defined at all, not whether it is still closed.
  return std::ranges::any_of(ids,
                             [&](std::int32_t id) { return GetOrCreateMilestone(id)->Definition->UnlockedById > 0; });
}

// Checks only the tie to another milestone, not whether the reward's own mark has been reached.
// requiredAmount tells the caller what that other milestone must show: if the next reward needs 5
// and its progress is 3, the result is false with requiredAmount 5.
bool MilestoneModel::IsMilestoneCollectAllowed(const MilestoneData& milestone, std::int32_t& requiredAmount) const {
  requiredAmount = 0;
  const std::int32_t next = milestone.NextMilestoneClaimIndex();
  // With no tie or nothing left to claim there is no condition, and requiredAmount stays 0. This
  // also keeps a negative index away from the list access below.
  if (milestone.Definition->ReferencedByMilestone <= 0 || next < 0 || milestone.IsAllRewardsClaimed()) return true;
  requiredAmount = milestone.RewardDefinitions[static_cast<std::size_t>(next)]->ReferencedByMilestoneCount;
  return GetOrCreateMilestone(milestone.Definition->ReferencedByMilestone)->Progress() >= requiredAmount;
}

std::int32_t MilestoneModel::GetUnclaimedMilestonesCount(std::int32_t id) const {
  if (id < 0) return 0;
  const Shared<MilestoneData> milestone = GetOrCreateMilestone(id);
  if (IsMilestoneLocked(*milestone)) return 0;
  const std::int32_t referenced = milestone->Definition->ReferencedByMilestone;
  const std::int32_t referencedProgress = referenced > 0 ? GetOrCreateMilestone(referenced)->Progress() : 0;
  // Counts rewards above the last claimed level whose mark has been reached, the exact mark
  // included. With level 1 claimed, progress 100 and levels 2, 3 and 4 at 80, 100 and 150, the
  // result is 2. If level 3 also needs 10 from a referenced milestone that stands at 8, only level
  // 2 is left and the result is 1.
  return static_cast<std::int32_t>(std::ranges::count_if(milestone->RewardDefinitions, [&](const auto& reward) {
    return reward->MilestoneLevel > milestone->SessionData->LastClaimedMilestone &&
           reward->MilestoneMarkAmount <= milestone->Progress() &&
           (referenced <= 0 || reward->ReferencedByMilestoneCount <= referencedProgress);
  }));
}

DateTime MilestoneModel::GetFreeRewardAvailableTime(std::int32_t id) const {
  // Find cannot give null here, because the check before it has just found the same milestone.
  return HasMilestoneFreeVideoReward(id) ? Find(id)->NextFreeVideoAd() : DateTime::MinValue();
}

bool MilestoneModel::HasMilestoneFreeVideoReward(std::int32_t id) const {
  // Uses Find so that merely asking does not add a milestone to the list.
  const Shared<MilestoneData> milestone = Find(id);
  return milestone && milestone->IsFreeVideoRewardAvailable();
}

/// The screens offer a reward only when it has been reached, and the server has the last word.
template <class TInput, VideoReward IsVideoReward>
class CollectMilestoneCommandBase : public CommandBase<GameModelContext, TInput> {
  const CommandOutput* Execute(const TInput& input) override {
    GameModelContext& context = this->Context();
    const Shared<MilestoneData> milestone = context.Get<MilestoneModel>()->GetOrCreateMilestone(input.MilestoneId);
    // The next reward is looked up by level: after level 2 was claimed, level 3 is asked for. When
    // there is none, the command ends before anything is changed.
    const auto reward = context.Definitions().GetMilestoneRewardDefinition(
        input.MilestoneId, WrappingAdd(milestone->SessionData->LastClaimedMilestone, 1));
    if (!reward) return nullptr;
    const RewardVO scaled = context.Get<ShopModel>()->ScaleRewardArticlesByPlayerRegion(reward->Reward());
    // The claim moves on before the reward is added and the event triggered, so handlers find the
    // milestone already advanced. The reward row was fetched above, as a lookup from here on would
    // start from the new level.
    milestone->IncrementMilestone();
    GameModelExtensions::AddReward(context, scaled, IsVideoReward);
    context.Trigger(MilestoneModel::OnMilestoneCollectedEvent{
        .MilestoneData = milestone, .RewardDef = reward, .DoubleReward = IsVideoReward});
    return CommandOutput::Server();
  }
};
class CollectMilestoneCommand : public CollectMilestoneCommandBase<CollectMilestoneCommandInput, NoVideo> {};
// Differs from the plain command in its input type and in the video flag, which goes to AddReward
// and comes back as DoubleReward in the event. The next command uses the same flag under another
// name.
class CollectMilestoneDoubleCommand
    : public CollectMilestoneCommandBase<CollectMilestoneDoubleCommandInput, WithVideo> {};
class CollectMilestoneViaVideoCommand
    : public CollectMilestoneCommandBase<CollectMilestoneViaVideoCommandInput, WithVideo> {};

/// The server answers with the time of the next one.
class CollectMilestoneFreeVideoRewardCommand
    : public CommandBase<GameModelContext, CollectMilestoneFreeVideoRewardCommandInput> {
  const CommandOutput* Execute(const CollectMilestoneFreeVideoRewardCommandInput& input) override {
    // Checked before GetOrCreateMilestone, so an id without a definition does not leave a new
    // milestone behind.
    const auto definition = Context().Definitions().Find<MilestoneDefinition>(input.MilestoneId);
    if (!definition) return nullptr;
    // Pays the reward of the milestone itself, not that of a level, and leaves the last claimed
    // level alone.
    GameModelExtensions::AddReward(Context(),
                                   Context().Get<ShopModel>()->ScaleRewardArticlesByPlayerRegion(definition->Reward()));
    // The next time is not known on this side; it arrives as NextFreeVideoRewardAt in the
    // milestone change message.
    Context().Get<MilestoneModel>()->GetOrCreateMilestone(input.MilestoneId)->IsNextFreeVideoUnknown = true;
    return CommandOutput::Server();
  }
};

void RegisterMilestoneCommands(Commands& commands) {
  commands.Add<CollectMilestoneCommand>({.CommandName = "Milestone:Collect"});
  commands.Add<CollectMilestoneDoubleCommand>({.CommandName = "Milestone:CollectDouble"});
  commands.Add<CollectMilestoneViaVideoCommand>({.CommandName = "Milestone:CollectWithVideoReward"});
  commands.Add<CollectMilestoneFreeVideoRewardCommand>({.CommandName = "Milestone:CollectFreeVideoReward"});
}

struct ChangeMilestoneProgressReceivedData {
  std::int32_t MilestoneId = 0;
  std::int32_t MilestoneProgress = 0;
  DateTime NextFreeVideoRewardAt;
};
BOOST_DESCRIBE_STRUCT(ChangeMilestoneProgressReceivedData, (), (MilestoneId, MilestoneProgress, NextFreeVideoRewardAt))

/// Tells either of new progress or of the next free video, never of both.
class ChangeMilestoneProgressReceivedCommand
    : public BackendCommandBase<GameModelContext, ChangeMilestoneProgressReceivedData> {
  void Execute(const ChangeMilestoneProgressReceivedData& data) override {
    const auto milestones = Context().Get<MilestoneModel>();
    const Shared<MilestoneData> milestone = milestones->GetOrCreateMilestone(data.MilestoneId);
    // A difference in progress decides how the message is read. With 40 stored, a message with 55
    // updates the progress and its time is ignored; one with 40 goes on to the free video below.
    if (milestone->Progress() != data.MilestoneProgress) {
      return milestones->UpdateMilestoneProgress(data.MilestoneId, data.MilestoneProgress);
    }
    // Without an available free video reward the time has no use here, and the message ends
    // without a notice.
    if (!milestone->IsFreeVideoRewardAvailable()) return;
    milestone->SetMilestoneFreeVideoRewardTime(data.NextFreeVideoRewardAt);
    Context().EventAggregator()->TriggerAsync(MilestoneModel::OnMilestoneNewAvailableFromTimeReceivedEvent{
        .MilestoneId = data.MilestoneId, .AvailableFrom = data.NextFreeVideoRewardAt});
  }
};

void RegisterMilestoneBackendCommands(BackendCommands& commands) {
  commands.Add<ChangeMilestoneProgressReceivedCommand>({.CommandName = "Milestone:Change"});
}
