/*
 * Brings the results of advertising into the game's own frame loop. Callbacks wait in one queue,
 * which Update empties each time; rewards of the offer wall wait in another, which it looks at
 * only once per interval. From there a reward goes to a claim window, and the window's callback
 * sends the command that claims it. Start has to run first, as it connects the ad manager and the
 * cloud service to these queues.
 */
#include "app/ads/AdManagerBehaviour.h"

#include "app/ads/AdSdkManager.h"
#include "app/cloud/CloudServicesManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/window/WindowNotices.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/screens/PopupQueueBehaviour.h"
#include "ui/rewards/ClaimGiftPopupBehaviour.h"
#include "ui/rewards/OfferWallPopupBehaviour.h"

void AdManagerBehaviour::Start() {
  AdSdkManager& ads = *Context()->AdManager;
  ads.Init(engine::Bind<&AdManagerBehaviour::AddCallbackToQueue>(this));
  engine::WindowNotices::Get().PauseChanged.Add(engine::Bind<&AdSdkManager::OnApplicationPause>(&ads));
  Context()->CloudServicesManager().SetOfferWallListener(engine::Bind<&AdManagerBehaviour::EnqueueOfferClaim>(this));
}

void AdManagerBehaviour::Update() {
  while (!_callbacks.empty()) {
    // Taken out of the queue before it is called, because a callback may add another. That one
    // still runs in this same Update, so a callback must not keep adding itself without end.
    const engine::Delegate<> callback = std::move(_callbacks.front());
    _callbacks.pop_front();
    callback();
  }
  const double now = engine::Engine::Get().GameTime();
  // The interval is counted from the last check: after one at 10 seconds, the next comes in the
  // first frame past 12.
  if (now <= _lastCheckForClaimableReward + CheckForClaimableRewardInterval) return;
  _lastCheckForClaimableReward = now;
  TryDequeueRewardClaim();
}

void AdManagerBehaviour::EnqueueOfferClaim(const OfferWallRewardVO& reward) {
  if (Context()->GetModel<IShopModel>()->HasOfferWallBeenClaimed(reward.OfferId)) return;
  _rewardClaims.push_back(reward);
  Log::Debug("Enqueued reward: " + reward.ToString());
}

void AdManagerBehaviour::TryDequeueRewardClaim() {
  // Nothing is lost by returning here: the reward stays in the queue, and the next check tries
  // again.
  if (_rewardClaims.empty() || !Context()->PopupManager->HasActiveBehaviour() || IsClaimInProcess()) return;
  // At the offer wall the player waits for it.
  if (Context()->PopupManager->IsVisible<OfferWallPopupBehaviour>()) return OpenNextClaimWindow();
  PopupQueueBehaviour::Enqueue(engine::Bind<&AdManagerBehaviour::OpenNextClaimWindow>(this));
}

bool AdManagerBehaviour::IsClaimInProcess() { return Context()->PopupManager->IsVisible<ClaimGiftPopupBehaviour>(); }

void AdManagerBehaviour::OpenNextClaimWindow() {
  // The reward is taken only when the window opens. Checks go on while an opening waits in the
  // popup queue, so several may wait for one reward, and the later ones find nothing left.
  if (_rewardClaims.empty()) return;
  const OfferWallRewardVO reward = _rewardClaims.front();
  _rewardClaims.pop_front();
  OpenClaimWindow(reward);
}

void AdManagerBehaviour::OpenClaimWindow(const OfferWallRewardVO& reward) {
  const RewardVO items(ItemVO::FromArticle({reward.ArticleId, reward.ArticleAmount}));
  // The callback holds its own copy of the reward, since the window calls it long after this
  // method has returned.
  Context()->PopupManager->Open<ClaimGiftPopupBehaviour>()->Init(items, LocalizationProvider::Translate("GUI744"),
                                                                 [reward] { ProcessOfferWallClaim(reward); });
}

void AdManagerBehaviour::ProcessOfferWallClaim(const OfferWallRewardVO& reward) {
  Context()->ProcessCommand(ClaimOfferWallRewardInput::Of(reward));
}
