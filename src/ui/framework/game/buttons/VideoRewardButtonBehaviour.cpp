/*
 * Drives a button that pays a reward for a video. Init looks up the definition, and
 * UpdateTimeState then chooses between claim and countdown, at once and on each low-priority tick.
 * A tap fixes the time, the definition and the callbacks and hands them to the ad manager, which
 * answers through one of two lambdas. A pause or a missing definition stops the refresh.
 */
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"

#include "app/ads/AdSdkManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/settings/TrackingAuthorizationManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void VideoRewardButtonBehaviour::Init(Type type, VideoRewardType videoRewardType, DateTime availableFrom,
                                      Callback onRewarded) {
  _type = type;
  _pauseUpdate = false;
  _availableFrom = availableFrom;
  _rewardedAction = std::move(onRewarded);
  _video = Context()->Definitions().Find<VideoRewardDefinition>(videoRewardType);
  // A definition without a placement counts as missing. The button then shows the claim state but
  // stays off, because clearing _video keeps later refreshes from turning it on.
  if (!_video || _video->Placement.empty()) {
    const std::string name(reflect::TypeOf<VideoRewardType>().NameOf(static_cast<std::int64_t>(videoRewardType)));
    Log::Error("Invalid video reward definition for video reward type: " + name);
    _video = nullptr;
    StateMachine->SetState(StateClaim);
    VideoRewardButton->Interactable = false;
    return;
  }
  SetActive(true);
  VideoRewardButton->OnClick.Set(engine::Bind<&VideoRewardButtonBehaviour::OnClick>(this));
  UpdateTimeState();
}

void VideoRewardButtonBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) UpdateTimeState();
}

void VideoRewardButtonBehaviour::UpdateTimeState() {
  // OnEnable can come before Init, when there is no _video yet.
  if (_pauseUpdate || !_video) return;
  // The later time counts: a reward due at 12:00 with the next ad at 12:05 waits until 12:05.
  const DateTime from = std::max(_availableFrom, Context()->AdManager->NextAdAvailable());
  const DateTime now = Context()->ServerTime();
  VideoRewardButton->Interactable = from < now;
  if (from < now) return StateMachine->CheckAndSetState(_type == Type::ClaimDouble ? StateClaimDouble : StateClaim);
  StateMachine->CheckAndSetState(StateWaitTime);
  WaitTimeText->Value = FormatExtensions::FormatTime(from - now);
}

void VideoRewardButtonBehaviour::DisableButtonAndPauseUpdate() {
  _pauseUpdate = true;
  VideoRewardButton->Interactable = false;
}

void VideoRewardButtonBehaviour::EnableButtonAndResumeUpdate() {
  _pauseUpdate = false;
  // Refreshes now, so the right state does not have to wait for the next tick.
  UpdateTimeState();
}

void VideoRewardButtonBehaviour::OnClick() {
  Context()->TrackingAuthorizationManager->CheckTrackingAuthorization();
  VideoRewardButton->Interactable = false;
  const DateTime clickTime = Context()->ServerTime();
  // The video pays for what was tapped, whatever the button shows by its end.
  const Shared<const VideoRewardDefinition> video = _video;
  // Holds copies and not the component, so the outcome still arrives when Init has set another
  // action by then. The reward is given even if no video was shown, with a notice.
  const auto onRewarded = [clickTime, rewarded = _rewardedAction](bool wasShown) {
    if (!wasShown) FloatingNotificationTextProvider::ShowGoodNews(LocalizationProvider::Translate("GUI647"));
    rewarded(clickTime);
  };
  const auto onFailed = [clickTime, failed = _rewardedVideoFailedAction](const std::string& reason) {
    failed(clickTime);
    FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI308"));
    Log::Warning(reason, "VideoReward");
  };
  // Runs before the video is requested, and on a copy, so the action may replace the member while
  // it runs.
  Callback{_showRewardedVideoAction}(clickTime);
  Context()->AdManager->ShowRewardedVideo(*video, onRewarded, onFailed);
}
