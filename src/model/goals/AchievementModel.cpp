/*
 * Pairs achievement definitions with the player's session data and answers queries from those
 * pairs. Init has to run first, since it creates Data when there is none and fills _achievements,
 * where lookups search. Progress comes in through the backend command and UpdateAchievement, while
 * the level rises through the collect commands, which grant the reward and then call
 * CollectReward. Session objects are shared between Data and _achievements, so a change made
 * through one is seen through the other.
 */
#include "model/goals/AchievementModel.h"

#include "framework/logging/Log.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/definitions/Definitions.h"
#include "model/goals/ContractListModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/TaskListModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/RewardUtils.h"

float AchievementData::GetProgressPercentage() const {
  const std::int32_t target = NextLevelProgress();
  // The check avoids a division by zero, and the casts keep the fraction: 30 of 40 gives 75. The
  // result is not capped, so 50 of 40 gives 125.
  return target == 0 ? 0 : static_cast<float>(SessionData->Progress) / static_cast<float>(target) * 100;
}

void AchievementModel::Init() {
  if (!Data) Data = MakeShared<SessionData>();
  for (const auto& definition : Context().Definitions().Get<AchievementDefinition>()) {
    auto session = std::ranges::find_if(*Data, [&](const auto& item) { return item->AchievementId == definition->Id; });
    if (session == Data->end()) {
      // An achievement with ShowLevel 0 gets no entry of its own here; it appears only if session
      // data for it exists or arrives later through UpdateAchievement.
      if (definition->ShowLevel == 0) continue;
      // The insert may move the vector's storage, so the iterator it returns has to replace the
      // old one before it is read below.
      session = Data->insert(
          session, MakeShared<AchievementSessionData>(AchievementSessionData{.AchievementId = definition->Id}));
    }
    _achievements.push_back(MakeShared<AchievementData>(AchievementData{*session, definition}));
  }
}

Shared<AchievementData> AchievementModel::GetAchievementById(const std::string& id) const {
  return FindFirst(_achievements, [&](const AchievementData& achievement) { return achievement.Id() == id; });
}

void AchievementModel::CollectReward(const std::string& id, bool isVideoReward) {
  const Shared<AchievementData> achievement = GetAchievementById(id);
  if (!achievement || !achievement->IsCollectable()) return;
  // Read before the level goes up, because Reward() looks up the current level and would give the
  // next level's reward afterwards.
  const RewardVO reward = achievement->Reward();
  ++achievement->SessionData->Level;
  // The doubled amount here only tells listeners what was won; nothing is added to the player's
  // stock in this method.
  Context().Trigger(OnAchievementRewardCollectedEvent{
      {.AchievementId = id}, achievement, isVideoReward ? reward.Multiply(2) : reward});
}

void AchievementModel::UpdateAchievement(const Shared<AchievementSessionData>& session) {
  if (const Shared<AchievementData> known = GetAchievementById(session->AchievementId)) {
    // The values are copied into the known session instead of replacing the pointer, so Data and
    // _achievements keep sharing one object.
    known->SessionData->Progress = session->Progress;
    known->SessionData->Level = std::max(known->Level(), session->Level);
    Context().Trigger(OnAchievementUpdatedEvent{{.AchievementId = session->AchievementId}});
    return;
  }
  const auto definition = Context().Definitions().Find<AchievementDefinition>(session->AchievementId);
  // A session without a definition is dropped, as the progress and reward queries read the
  // definition without checking it.
  if (!definition) return;
  Data->push_back(session);
  _achievements.push_back(MakeShared<AchievementData>(AchievementData{session, definition}));
}

IAchievementModel::List AchievementModel::GetSortedAchievements(std::int32_t playerLevel) const {
  List sorted;
  std::ranges::copy_if(_achievements, std::back_inserter(sorted), [&](const auto& item) {
    return !item->IsCompleted() && item->Definition->ShowLevel <= playerLevel;
  });
  // Sorting comes before the completed ones are appended, which keeps those at the end. Being
  // stable, it leaves equal percentages in the order of _achievements.
  std::ranges::stable_sort(sorted, std::greater(), [](const auto& item) { return item->GetProgressPercentage(); });
  std::ranges::copy_if(_achievements, std::back_inserter(sorted), [](const auto& item) { return item->IsCompleted(); });
  return sorted;
}

std::int32_t AchievementModel::GetCollectableAchievementsCount(std::int32_t playerLevel) const {
  return static_cast<std::int32_t>(std::ranges::count_if(_achievements, [&](const auto& item) {
    return item->IsCollectable() && item->Definition->ShowLevel <= playerLevel;
  }));
}

std::int32_t AchievementModel::CountFinishedAchievements() const {
  // Despite the name, this counts achievements with a level ready to collect at the player's
  // current level, not the completed ones.
  return GetCollectableAchievementsCount(Context().Get<PlayerModel>()->Level());
}

// Both collect commands share this body; they differ in their input type and in whether the reward
// is granted as a video reward.
template <class TInput, VideoReward IsVideoReward>
class CollectAchievementCommand : public CommandBase<GameModelContext, TInput> {
  const CommandOutput* Execute(const TInput& input) override {
    const auto achievements = this->Context().template Get<AchievementModel>();
    const Shared<AchievementData> achievement = achievements->GetAchievementById(input.AchievementId);
    // CollectReward makes the same check but returns silently, so testing here first prevents a
    // reward from being granted without the level going up.
    if (!achievement || !achievement->IsCollectable()) {
      Log::Error("Trying to collect achievement which cannot be collected! achievementId=" + input.AchievementId);
      return nullptr;
    }
    // Has to come before CollectReward, which raises the level that Reward() depends on.
    GameModelExtensions::AddReward(this->Context(), achievement->Reward(), IsVideoReward);
    achievements->CollectReward(input.AchievementId, IsVideoReward);
    return CommandOutput::Server();
  }
};
class CollectAchievementRewardCommand : public CollectAchievementCommand<CollectAchievementRewardInput, NoVideo> {};
class CollectAchievementRewardWithVideoCommand
    : public CollectAchievementCommand<CollectAchievementRewardWithVideoInput, WithVideo> {};

void RegisterAchievementCommands(Commands& commands) {
  commands.Add<CollectAchievementRewardCommand>({.CommandName = "Achievement:Collect"});
  commands.Add<CollectAchievementRewardWithVideoCommand>({.CommandName = "Achievement:CollectWithVideoReward"});
}

struct ChangeAchievementReceivedData {
  Shared<AchievementSessionData> Achievement;
};
BOOST_DESCRIBE_STRUCT(ChangeAchievementReceivedData, (), (Achievement))

class ChangeAchievementReceivedCommand : public BackendCommandBase<GameModelContext, ChangeAchievementReceivedData> {
  void Execute(const ChangeAchievementReceivedData& data) override {
    Context().Get<AchievementModel>()->UpdateAchievement(data.Achievement);
  }
};

void RegisterAchievementBackendCommands(BackendCommands& commands) {
  commands.Add<ChangeAchievementReceivedCommand>({.CommandName = "Achievement:Change"});
}
