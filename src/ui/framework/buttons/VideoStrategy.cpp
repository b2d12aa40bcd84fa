/*
 * Lets the player pay for a buy button with a rewarded video. The constructor resolves the video
 * definition, Init shows either the video look or a countdown, and a tap asks the ad manager for
 * the video and reports the result through the callback. Late results can arrive after the button
 * has moved on to another strategy, so they test what they use.
 */
#include "ui/framework/buttons/VideoStrategy.h"

#include "app/managers/AdSdkManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "ui/framework/widgets/FloatingNotificationTextBehaviour.h"

VideoStrategy::VideoStrategy(const VideoStrategyParameters& parameters)
    : BuyButtonStrategy(parameters.Context),
      _videoDefinition(Context.Definitions().Find<VideoRewardDefinition>(parameters.VideoRewardType)),
      _availableFrom(parameters.AvailableFrom),
      _isDouble(parameters.IsDouble),
      _isAvailable(parameters.IsAvailable) {
  if (_videoDefinition && !_videoDefinition->Placement.empty()) return;
  // A definition without a placement counts as missing, so the other methods need only one null
  // test.
  _videoDefinition = nullptr;
  const std::string type = std::to_string(static_cast<int>(parameters.VideoRewardType));
  Log::Error("Invalid video reward definition for type '" + type + "'.", "VideoStrategy");
}

// The later time wins: with 12:00 from the parameters and 12:05 from the ad manager, the button
// waits until 12:05.
DateTime VideoStrategy::AvailableFrom() const { return std::max(_availableFrom, Context.AdManager->NextAdAvailable()); }

void VideoStrategy::Init(BuyButtonBehaviour& button) {
  BuyButtonStrategy::Init(button);
  const bool isWaiting = AvailableFrom() > Context.ServerTime();
  // This puts in the video content and hides the countdown, so it has to run before the countdown
  // is set below.
  SetEnabled(_videoDefinition && !isWaiting);
  if (!_videoDefinition || !isWaiting) return;
  button.SetContent(AvailableFrom());
  Context.Scheduler()->ScheduleOnce(engine::Bind<&VideoStrategy::UpdateState>(this), AvailableFrom());
}

void VideoStrategy::SetEnabled(bool enable) {
  // Button is null once the strategy is disposed.
  if (!Button) return;
  Button->SetContent(_isDouble ? DoubleText : "", Button->VideoSprite());
  Button->SetEnabled(enable && (!_isAvailable || _isAvailable()));
}

void VideoStrategy::UpdateState() {
  // The ad manager's time may have moved on since this call was scheduled, so it is compared
  // again.
  if (AvailableFrom() <= Context.ServerTime()) SetEnabled(true);
}

void VideoStrategy::OnButtonClick(const Outcome& callback) {
  if (!_videoDefinition) {
    callback(false);
    return;
  }
  if (_isAvailable && !_isAvailable()) {
    SetEnabled(false);
    callback(true);  // for the action of the disabled button
    return;
  }
  _timeAtClick = Context.ServerTime();
  const engine::Ref<VideoStrategy> self = this;
  const auto onRewarded = [self, callback](bool wasShown) {
    // A video that wasn't shown brings up a notice but still counts as granted.
    if (!wasShown) FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI647"));
    callback(true);
    // The callback may replace this strategy, so self is tested after it and not before.
    if (!self) return;
    self->SetEnabled(false);
    self->Context.Scheduler()->Schedule(engine::Bind<&VideoStrategy::UpdateState>(self.get()), 0, 1);
  };
  const auto onFailed = [self, callback](const std::string& reason) {
    FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI308"));
    Log::Error(reason, "VideoStrategy");
    if (self) self->SetEnabled(false);
    callback(false);
  };
  Context.AdManager->ShowRewardedVideo(*_videoDefinition, onRewarded, onFailed);
}
