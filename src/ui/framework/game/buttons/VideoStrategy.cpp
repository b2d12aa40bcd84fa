/*
 * Lets a video pay for a purchase. The constructor finds the definition, and Init shows the button
 * as ready or counting down. A tap checks definition, availability and time in that order before
 * it starts the video, and reports through the callback. Once the video has ended or failed, Rest
 * turns the button off and schedules UpdateState to bring it back.
 */
#include "ui/framework/game/buttons/VideoStrategy.h"

#include "app/ads/AdSdkManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"

VideoStrategy::VideoStrategy(const VideoStrategyParameters& parameters)
    : BuyButtonStrategy(parameters.Context),
      _videoDefinition(Context.Definitions().Find<VideoRewardDefinition>(parameters.VideoRewardType)),
      _availableFrom(parameters.AvailableFrom),
      _isDouble(parameters.IsDouble),
      _isAvailable(parameters.IsAvailable) {
  if (_videoDefinition && !_videoDefinition->Placement.empty()) return;
  // An unusable definition becomes none, so the other methods need to test the pointer only.
  _videoDefinition = nullptr;
  const std::string type = std::to_string(static_cast<int>(parameters.VideoRewardType));
  Log::Error("Invalid video reward definition for type '" + type + "'.", "VideoStrategy");
}

DateTime VideoStrategy::AvailableFrom() const { return std::max(_availableFrom, Context.AdManager->NextAdAvailable()); }

void VideoStrategy::Init(BuyButtonBehaviour& button) {
  BuyButtonStrategy::Init(button);
  const bool isWaiting = AvailableFrom() > Context.ServerTime();
  SetEnabled(_videoDefinition && !isWaiting);
  if (!_videoDefinition || !isWaiting) return;
  // Comes after SetEnabled, which sets content of its own and would overwrite the countdown.
  button.SetContent(AvailableFrom());
  Context.Scheduler()->ScheduleOnce(engine::Bind<&VideoStrategy::UpdateState>(this), AvailableFrom());
}

// Passing true is only a request: a failing availability test keeps the button off. Button is
// tested because scheduled runs and video callbacks come late.
void VideoStrategy::SetEnabled(bool enable) {
  if (!Button) return;
  Button->SetContent(_isDouble ? DoubleText : "", Button->VideoSprite());
  Button->SetEnabled(enable && (!_isAvailable || _isAvailable()));
}

void VideoStrategy::UpdateState() {
  // Tests the time again, since the ad manager may have moved it after the run was scheduled.
  if (AvailableFrom() <= Context.ServerTime()) SetEnabled(true);
}

/// Off until the advertising service has another video.
void VideoStrategy::Rest() {
  SetEnabled(false);
  Context.Scheduler()->Schedule(engine::Bind<&VideoStrategy::UpdateState>(this), 0, 1);
}

void VideoStrategy::OnButtonClick(const Outcome& callback) {
  if (!_videoDefinition) {
    callback(false);
    return;
  }
  // Availability may have changed since the button was drawn, so a button that still looks enabled
  // is turned off here and then handled as a disabled one.
  const bool isSoldOut = _isAvailable && !_isAvailable();
  if (isSoldOut) SetEnabled(false);
  if (isSoldOut || !Button->IsEnabled()) {
    callback(true);  // for the action of the disabled button
    return;
  }
  if (AvailableFrom() > Context.ServerTime()) {  // another button has had its video since this one was shown
    Rest();
    callback(false);
    return;
  }
  // Taken before the video starts, so its length does not shift the time of the claim.
  _timeAtClick = Context.ServerTime();
  // The video can outlast this strategy, so both callbacks test self before they call Rest. The
  // outcome is reported either way.
  const engine::Ref<VideoStrategy> self = this;
  const auto onRewarded = [self, callback](bool wasShown) {
    if (!wasShown) FloatingNotificationTextProvider::ShowGoodNews(LocalizationProvider::Translate("GUI647"));
    callback(true);
    if (self) self->Rest();
  };
  const auto onFailed = [self, callback](const std::string& reason) {
    FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI308"));
    Log::Error(reason, "VideoStrategy");
    if (self) self->Rest();
    callback(false);
  };
  Context.AdManager->ShowRewardedVideo(*_videoDefinition, onRewarded, onFailed);
}
