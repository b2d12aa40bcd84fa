#include "engine/services/local/LocalRewardedAds.h"

#include "engine/core/Identity.h"
#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "reflect/Json.h"

namespace engine {
namespace {

constexpr double VideoSeconds = 3;

struct OfferReward {
  std::int32_t article_id = 2;  // gems
  std::int32_t amount = 5;
};
BOOST_DESCRIBE_STRUCT(OfferReward, (), (article_id, amount))

/// Lies over the game and takes its touches, as a real advertisement does.
class Cover {
 public:
  Cover() {
    const auto card = Engine::Get().GetResources().Load<SceneObject>("templates/phone/Advertisement");
    if (card) _shown = &Instantiate(*card);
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
  _isStarted = true;
  PostToMain(Delegate<>([this] { VideoAvailabilityChanged.Call(true); }).OwnedBy(this));
}

Task<> LocalRewardedAds::PlayVideo(std::string placement) {
  const Task<> opening = Delay(0);
  co_await opening;
  const Cover cover;
  VideoOpened.Call();
  ImpressionReported.Call({"Local", "rewarded_video", placement, {}});
  const Task<> watching = Delay(VideoSeconds);
  co_await watching;
  VideoRewarded.Call(placement);
  VideoClosed.Call();
}

Task<> LocalRewardedAds::PlayOfferWall() {
  const Task<> opening = Delay(0);
  co_await opening;
  const Cover cover;
  OfferWallOpened.Call();
  const Task<> choosing = Delay(VideoSeconds);
  co_await choosing;
  const std::string user = _cloud->UserId();
  if (!user.empty()) {
    const OfferReward reward;
    _documents->Write("player/" + user + "/offer_wall/" + NewId(), reflect::WriteJson(reward));
    OfferWallCredited.Call(reward.amount);
  }
  OfferWallClosed.Call();
}

}  // namespace engine
