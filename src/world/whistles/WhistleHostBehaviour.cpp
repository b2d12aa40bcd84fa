/*
 * Polls the model for the whistles of one category, gives each collectable one a place and a
 * marker, and keeps the three together as an instance. A tap goes through Collect, which checks
 * the time, the room in the warehouse and, for a video, the wait for the next ad; CollectAndRemove
 * then does the work. An instance leaves the list before its command is sent or a hook is called,
 * so a second tap or a late callback finds nothing to act on.
 */
#include "world/whistles/WhistleHostBehaviour.h"

#include <fmt/format.h>

#include <algorithm>

#include "app/ads/AdSdkManager.h"
#include "app/badges/NotificationManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/effects/MarkerManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/core/Random.h"
#include "model/definitions/Definitions.h"
#include "model/warehouse/WarehouseModel.h"
#include "model/whistles/WhistleCommands.h"
#include "ui/framework/game/markers/WhistleMarkerBehaviour.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/rewards/RewardReceivedPopup.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

namespace {

// In seconds.
constexpr float MinSpawnInterval = 3;
constexpr float MaxSpawnInterval = 8;
constexpr float RewardFlightDelay = 1;

void ShowNotice(const std::string& key, const TextArguments& arguments = {}) {
  const std::string text = LocalizationProvider::Translate(key, arguments);
  WhistleHostBehaviour::Context()->NotificationManager->ShowFloatingText(text, 2);
}

}  // namespace

void WhistleHostBehaviour::Update() {
  if (!UpdateState::LowPriorityPrimeUpdate()) return;
  const auto whistles =
      Context()->GetModel<IWhistleModel>()->GetWhistlesByCategory(static_cast<std::int32_t>(Category()));
  // One pass makes one marker at most: the first moves _nextSpawn at least 3 seconds ahead, and
  // that turns the rest away.
  for (const Shared<WhistleData>& whistle : whistles) TryInstantiateWhistle(whistle);
  CancelFirstExpired();
}

std::vector<WhistleHostBehaviour::Instance>::iterator WhistleHostBehaviour::FindInstance(const WhistleData& whistle) {
  // The position alone is the key, so a newer whistle at the same position also matches. Collect
  // and CollectAndRemove therefore compare the whistle itself as well.
  return std::ranges::find(_instances, whistle.PositionId(),
                           [](const Instance& each) { return each.Whistle->PositionId(); });
}

void WhistleHostBehaviour::TryInstantiateWhistle(const Shared<WhistleData>& whistle) {
  const DateTime now = Context()->ServerTime();
  // Nothing is queued for a whistle turned away here, as the next poll offers it again. With a
  // marker made at second 100 and a draw of 5, new ones are refused until second 105.
  if (!whistle->IsCollectable(now) || FindInstance(*whistle) != _instances.end() || now < _nextSpawn) return;
  // Without the interface there would be nothing to tap.
  const Anchor anchor = Context()->MarkerManager->Exists() ? TakePlace() : nullptr;
  if (!anchor) return;

  using Type = WhistleMarkerBehaviour::WhistleType;
  const auto marker = Context()->MarkerManager->CreateMarker<WhistleMarkerBehaviour>(*anchor);
  // The delegates hold their own copies of whistle and anchor, because the instance may have left
  // the list by the time they run.
  marker->Init(whistle->SessionData->IsForVideoReward ? Type::Video : Type::Whistle,
               engine::Delegate<>([this, whistle] { Collect(whistle); }).OwnedBy(this),
               engine::Delegate<>([this, anchor] { DestroyMarker(anchor); }).OwnedBy(this));
  _instances.push_back({whistle, anchor, marker});
  _nextSpawn = now.AddSeconds(engine::Random::Range(MinSpawnInterval, MaxSpawnInterval));
}

void WhistleHostBehaviour::CancelFirstExpired() {
  if (Context()->AdManager->IsVideoOpen()) return;  // it may be for one of these
  // Finds one per pass; others that expired at the same moment go in later passes.
  const auto found = std::ranges::find_if(_instances, [](const Instance& each) {
    const WhistleSessionData& session = *each.Whistle->SessionData;
    return session.IsForVideoReward && session.ExpiresAt <= Context()->ServerTime();
  });
  if (found == _instances.end()) return;
  // Copied because the erase invalidates the iterator, while the place is still needed below.
  const Instance instance = *found;
  _instances.erase(found);
  Context()->ProcessCommand(CancelWhistleInput{instance.Whistle->Category(), instance.Whistle->PositionId()});
  DestroyMarker(instance.Place);
  OnCancelled(instance.Place);
}

void WhistleHostBehaviour::Collect(const Shared<WhistleData>& whistle) {
  const auto instance = FindInstance(*whistle);
  if (instance == _instances.end() || instance->Whistle != whistle) return;
  if (!whistle->IsCollectable(Context()->ServerTime())) {
    return Log::Error(fmt::format("Whistle {} has not been spawned yet", whistle->PositionId()));
  }
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  // All or nothing: a single item without room refuses the whole reward, and the whistle stays
  // where it is.
  if (!std::ranges::all_of(whistle->Reward(),
                           [&](const ItemVO& item) { return warehouse->CanAdd(item.ToArticle()); })) {
    ShowNotice("GUI090");
    return instance->Marker->ShakeOffAnimation();
  }
  if (whistle->SessionData->IsForVideoReward) {
    // With the next ad due at second 130 and the server at second 100, the wait is 30 seconds: the
    // player is told so and the whistle stays. Zero or less opens the video at once.
    const TimeSpan wait = Context()->AdManager->NextAdAvailable() - Context()->ServerTime();
    if (wait <= TimeSpan::Zero()) return CollectAfterVideo(whistle);
    ShowNotice("VIDEO_WAIT", {FormatExtensions::FormatTime(wait)});
    return instance->Marker->ShakeOffAnimation();
  }
  CollectAndRemove(*whistle);
}

void WhistleHostBehaviour::CollectAfterVideo(const Shared<WhistleData>& whistle) {
  // The reward is given whether or not the video was shown; the flag only decides if the good news
  // appears. Should the video fail instead, the whistle keeps its place and can be tapped again.
  AdSdkManager::RewardedCallback rewarded = [this, whistle](bool wasShown) {
    if (!wasShown) FloatingNotificationTextProvider::ShowGoodNews(LocalizationProvider::Translate("GUI647"));
    CollectAndRemove(*whistle);
  };
  Context()->AdManager->ShowRewardedVideo(*Context()->Definitions().Get<VideoRewardDefinition>(Video()),
                                          std::move(rewarded).OwnedBy(this), [](const std::string& reason) {
                                            ShowNotice("GUI308");
                                            Log::Warning(reason, "VideoReward");
                                          });
}

void WhistleHostBehaviour::CollectAndRemove(const WhistleData& whistle) {
  const auto found = FindInstance(whistle);
  // While the video ran, the list may have lost this whistle or received another at its position.
  if (found == _instances.end() || &*found->Whistle != &whistle) return;
  const Instance instance = *found;
  _instances.erase(found);
  Context()->ProcessCommand(CollectWhistleInput{whistle.Category(), whistle.PositionId()});
  ShowReward(whistle);
  if (whistle.SessionData->IsForVideoReward) {
    DestroyMarker(instance.Place);
  } else {
    // This marker is left for the delegate given at Init to remove, so OnCollected can come before
    // OnMarkerGone. For a video whistle the order is the other way round.
    instance.Marker->WhistleAnimation();
  }
  OnCollected(instance.Place);
}

void WhistleHostBehaviour::ShowReward(const WhistleData& whistle) {
  if (whistle.SessionData->IsForVideoReward) {
    return Context()->PopupManager->Open<RewardReceivedPopup>()->Init(LocalizationProvider::Translate("GUI182"),
                                                                      whistle.Reward());
  }
  for (const ItemVO& item : whistle.Reward()) {
    Context()->ArticleAnimatorManager->AnimateCollect(item.ToArticle(), RewardFlightDelay);
  }
}

void WhistleHostBehaviour::DestroyMarker(const Anchor& anchor) {
  if (!anchor) return;  // the scene is being taken down
  Context()->MarkerManager->DestroyMarker(*anchor);
  // Called last, so that a place freed by the hook no longer has its old marker.
  OnMarkerGone(anchor);
}
