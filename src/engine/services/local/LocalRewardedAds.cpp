/*
 * Plays the part of an advertising service with two coroutines, one for videos and one for the
 * offer wall, which cover the screen for three seconds and raise their events in order. Rewards
 * from the wall are documents in the local store, under a path made of the user, the local date
 * and a number. Those documents are also the daily count, so no separate counter is kept. Start
 * has to run first, because availability depends on the flag it sets.
 */
#include "engine/services/local/LocalRewardedAds.h"

#include <fmt/chrono.h>

#include <cmath>
#include <ctime>

#include "engine/frame/Engine.h"
#include "engine/input/Keystrokes.h"
#include "engine/resources/Resources.h"
#include "engine/ui/EventSystem.h"
#include "reflect/Json.h"

namespace engine {
namespace {

constexpr double VideoSeconds = 3;

struct OfferReward {
  std::int32_t article_id = 2;  // gems
  std::int32_t amount = 5;
};
BOOST_DESCRIBE_STRUCT(OfferReward, (), (article_id, amount))

void TakeKeysAndWheel() {
  Keystrokes::Get().Take();
  Input::Get().Scroll = {0, 0};
}

/// Lies over the game and takes its touches, keys and wheel, as a real advertisement does.
class Cover {
 public:
  Cover() {
    const auto card = Engine::Get().GetResources().Load<SceneObject>("templates/phone/Advertisement");
    // Without the card nothing is covered, yet the advertisement still runs its course and pays.
    if (!card) return;
    _shown = &Instantiate(*card);
    // Keys go to the selected control before anybody can take them.
    if (const Ref<EventSystem> events = EventSystem::Current()) events->Select(nullptr);
    Engine::Get().OnStage(FrameStage::Input, Delegate<>(&TakeKeysAndWheel).OwnedBy(_shown.get()));
  }
  Cover(const Cover&) = delete;
  ~Cover() {
    if (!_shown) return;
    _shown->SetActive(false);
    _shown->Destroy();
  }

 private:
  Ref<SceneObject> _shown;
};

}  // namespace

void LocalRewardedAds::Start(AdSettings) {
  constexpr std::size_t KeptRewards = 30;  // the game's server remembers the claims of more
  // Without a user the path would name no player, so there is nothing to trim.
  if (!_cloud->UserId().empty()) _documents->KeepLatest(Rewards(), KeptRewards);
  _isStarted = true;
  PostToMain(Delegate<>([this] { VideoAvailabilityChanged.Call(true); }).OwnedBy(this));
}

Task<> LocalRewardedAds::PlayVideo(std::string placement) {
  // Even a zero delay goes through the main-thread queue, so the events come after ShowVideo has
  // returned.
  const Task<> opening = Delay(0);
  co_await opening;
  // Lives until the coroutine ends, so it still covers the game while the reward and closing
  // events run, and it also goes when the coroutine is cancelled.
  const Cover cover;
  VideoOpened.Call();
  ImpressionReported.Call({"Local", "rewarded_video", placement, {}});
  const Task<> watching = Delay(VideoSeconds);
  co_await watching;
  VideoRewarded.Call(placement);
  VideoClosed.Call();
}

/// The documents count themselves, so that a new start brings no more.
std::string LocalRewardedAds::NextReward() const {
  constexpr int RewardsADay = 3;
  if (_cloud->UserId().empty()) return {};
  const std::string today = fmt::format("{:%Y-%m-%d}", fmt::localtime(std::time(nullptr)));
  // With today's "-1" and "-2" present the answer ends in "-3"; with all three it is empty.
  for (int i = 1; i <= RewardsADay; ++i) {
    const std::string path = Rewards() + "/" + today + "-" + std::to_string(i);
    if (!_documents->Has(path)) return path;
  }
  return {};
}

Task<> LocalRewardedAds::PlayOfferWall(float multiplier) {
  const Task<> opening = Delay(0);
  co_await opening;
  if (NextReward().empty()) {
    constexpr std::int32_t NothingToShow = 520;
    OfferWallFailed.Call(NothingToShow, "No offers are left for today");
    co_return;
  }
  const Cover cover;
  OfferWallOpened.Call();
  const Task<> choosing = Delay(VideoSeconds);
  co_await choosing;
  // Looked up again after the wait: midnight, a sign-out or another wall may have changed the
  // answer meanwhile.
  const std::string path = NextReward();
  if (!path.empty()) {
    OfferReward reward;
    // Rounds to the nearest whole, halves away from zero: 5 at a multiplier of 1.5 is 7.5 and pays
    // 8.
    reward.amount = static_cast<std::int32_t>(std::lround(static_cast<float>(reward.amount) * multiplier));
    _documents->Write(path, reflect::WriteJson(reward));
    OfferWallCredited.Call(reward.amount);
  }
  OfferWallClosed.Call();
}

}  // namespace engine
