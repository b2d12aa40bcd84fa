#include "server/rules/Beginnings.h"

#include "model/definitions/PlayerLevelDefinition.h"
#include "model/definitions/RegionQuestMilestoneDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/destinations/DestinationModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/TutorialModel.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/GiftModel.h"
#include "model/trains/TrainModel.h"
#include "server/rules/Boards.h"
#include "server/rules/City.h"
#include "server/rules/Containers.h"
#include "server/rules/Goals.h"
#include "server/rules/Harbour.h"
#include "server/rules/Jobs.h"
#include "server/rules/Letters.h"
#include "server/rules/Offers.h"
#include "server/rules/Progress.h"
#include "server/rules/Social.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

/// What the claimed steps of all quests give today.
std::vector<ItemVO> ItemsOfPassedSteps(World& game) {
  std::vector<ItemVO> items;
  const auto regions = game.Models().Get<RegionModel>();
  for (const auto& step : game.Definitions().Get<RegionQuestMilestoneDefinition>()) {
    const Shared<RegionQuestData> quest = regions->GetQuestById(step->QuestId());
    if (!quest || quest->CurrentMilestone() < step->Milestone) continue;
    std::ranges::copy(step->Reward(), std::back_inserter(items));
  }
  return items;
}

/// Whether a level or a quest has given it.
std::int32_t& TrainOfLevels(World& game, std::int32_t definitionId) {
  return game.Memory("train of levels " + std::to_string(definitionId));
}

/// A new level may open regions, job slots and offers. The models grant only the articles of its reward.
void OpenLevel(const Turn& turn) {
  World& game = turn.Game;
  for (const ItemVO& item : game.Models().Get<PlayerModel>()->GetPlayer().CurrentLevelDefinition->Reward()) {
    Deliver(game, item);
    if (item.Id == ItemType::Train) TrainOfLevels(game, item.Value) = 1;
  }
  OpenRegions(game);
  FillJobs(game);
  OpenDailyOffer(game);
  MakeLevelOffer(game);
}

/// A player may have passed a level before the game data gave it something to unlock.
void UnlockPassedLevels(World& game) {
  const auto contents = game.Models().Get<UnlockedContentModel>();
  for (const auto& level : game.Definitions().Get<PlayerLevelDefinition>()) {
    if (level->Level > LevelOf(game)) continue;
    for (const ItemVO& item : level->Reward()) {
      if (item.Id == ItemType::UnlockedContent && !contents->IsUnlocked(item.Value))
        contents->UnlockContent({.DefinitionId = item.Value});
    }
  }
}

void NoteTrainsOfQuests(const Turn& turn) {
  for (const ItemVO& item : ItemsOfPassedSteps(turn.Game)) {
    if (item.Id == ItemType::Train) TrainOfLevels(turn.Game, item.Value) = 1;
  }
}

/// For somebody who has passed a level or a quest's step before it gave a train, nothing to come holds that train.
void GivePassedTrains(World& game) {
  const bool isFirstSession = game.Memory("jobs") == 0;
  std::vector<ItemVO> missed;
  const auto giveOnce = [&](const ItemVO& train) {
    const bool isKnown = std::exchange(TrainOfLevels(game, train.Value), 1) != 0;
    if (!isKnown && !isFirstSession && game.Models().Get<TrainModel>()->GetByDefinitionId(train.Value).empty())
      missed.push_back(train);
  };
  for (const auto& level : game.Definitions().Get<PlayerLevelDefinition>()) {
    if (level->Level > LevelOf(game)) continue;
    for (const ItemVO& item : level->Reward()) {
      if (item.Id == ItemType::Train && game.Definitions().Get<TrainDefinition>(item.Value)->IsReward()) giveOnce(item);
    }
  }
  for (const ItemVO& item : ItemsOfPassedSteps(game)) {
    if (item.Id == ItemType::Train) giveOnce(item);
  }
  if (missed.empty()) return;
  const GiftSessionData gift{"trains-of-levels-" + std::to_string(LevelOf(game)), RewardVO(std::move(missed))};
  game.Push("Gift:Add", json::object{{"Gift", Json(gift)}});
}

void OpenEvent(const Turn& turn) {
  OfferEventPass(turn.Game, turn.Number("EventId"));
  FillShipContracts(turn.Game);
  FillJobs(turn.Game);
  TellSharedTracks(turn.Game);
}

/// The same of the steps of quests that raise for good what a place yields.
void RaisePassedPlaces(World& game) {
  for (const ItemVO& item : ItemsOfPassedSteps(game)) {
    if (item.Id == ItemType::DestinationMultiplier)
      game.Models().Get<DestinationModel>()->ChangeMultiplier(item.Value, item.Amount);
  }
}

/// The lesson of the second region comes with a train for it, once.
void RewardLesson(const Turn& turn) {
  constexpr std::int32_t FernholtGift = 1001;
  const std::string lesson = turn.Text("Group");
  if (std::ranges::count(TutorialModel::TRIGGER_REGION2_UNLOCK, lesson) == 0) return;
  if (turn.Game.Memory("second region gift")++ == 0) OpenContainers(turn.Game, FernholtGift, 1);
}

}  // namespace

void BeginSession(World& game) {
  RecountSteps(game);
  UnlockPassedLevels(game);
  RaisePassedPlaces(game);
  GivePassedTrains(game);
  OpenRegions(game);
  DropExpiredJobs(game);
  ForgiveWishes(game);
  FillJobs(game);
  FillLoopTasks(game);
  FillHarbour(game);
  FillShipContracts(game);
  FillDailyOffer(game);
  RestateBargains(game);
  EndOffersWithEvents(game);
  RepeatLevelOffer(game);
  FillTaskListRewards(game);
  OpenFreeVideos(game);
  TellSharedTracks(game);
  WriteLetter(game);
  RankPlayer(game);
  NoteWinners(game);
  ForgetGiftCode(game);
  RememberOwnGuild(game);
}

void RegisterBeginningRules(Rules& rules) {
  rules.Add({
      {"Player:LevelUp", &OpenLevel},
      {"Region:Quest:CollectMilestone", &NoteTrainsOfQuests},
      {"Tutorial:Complete", &RewardLesson},
      {"Event:Activate", &OpenEvent},
      {"Event:ActivateForTeam", &OpenEvent},
  });
}

}  // namespace server
