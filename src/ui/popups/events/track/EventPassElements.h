#pragma once

#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"
#include "ui/framework/widgets/ImageTextPair.h"
#include "ui/popups/events/track/EventPassScrolling.h"

class ClaimRewardButtonBehaviour;
class VideoRewardButtonBehaviour;
struct PresentationDefinition;

/// The progress at the tip of the bar, with the button of the offer that sells what is missing.
class EventPassMeasureBubbleBehaviour : public engine::Component {
 public:
  ImageTextPair Article;
  engine::Ref<engine::RectTransform> MainTransform;
  std::string ProgressPostfix;
  engine::Ref<engine::SceneObject> OfferPanel;  ///< may be none, as its button
  engine::Ref<engine::Button> OfferButton;

  void Init(engine::Vector3 position, std::int32_t progress, const engine::Ref<engine::Sprite>& sprite) const;
  /// None hides the offer.
  void ShowOffer(engine::Delegate<> onClick) const;

  BOOST_DESCRIBE_CLASS(EventPassMeasureBubbleBehaviour, (),
                       (Article, MainTransform, ProgressPostfix, OfferPanel, OfferButton), (), ())
};

class EventPassProgressBarBehaviour : public engine::Component {
 public:
  float AnimationDuration = 0.4f;
  engine::Ref<engine::RectTransform> ProgressTransform;
  engine::Ref<EventPassMeasureBubbleBehaviour> MeasureBubble;

  void Init(EventPassSegmentCalculator calculator) { _segmentCalculator = std::move(calculator); }
  /// Answers with the width that the bar grows to; the bubble is there at once.
  float AnimateProgress(std::int32_t progress, const engine::Ref<engine::Sprite>& sprite);

 private:
  EventPassSegmentCalculator _segmentCalculator;

  BOOST_DESCRIBE_CLASS(EventPassProgressBarBehaviour, (), (AnimationDuration, ProgressTransform, MeasureBubble), (), ())
};

/// Opens over the tapped reward: claim it, or double it with a video. Its buttons are its direct children.
class EventPassClaimBubbleBehaviour : public VornethBehavior<PresentationContext>, public engine::IDeselectHandler {
 public:
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;
  engine::Ref<ClaimRewardButtonBehaviour> ClaimButton;

  /// The answer is the time of the video, or the smallest time.
  void Init(bool isDoubleClaim, engine::Delegate<DateTime> onRewardClaimed);
  void Hide() { Object().SetActive(false); }
  void OnDeselect(engine::EventData& data) override;

 private:
  engine::Routine HideUnlessInside();

  BOOST_DESCRIBE_CLASS(EventPassClaimBubbleBehaviour, (), (VideoRewardButton, ClaimButton), (), ())
};

/// Tints graphics in the event's colour.
class BackgroundColorizerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::vector<engine::Ref<engine::Graphic>> Colorables;

  void Init(const PresentationDefinition& presentation) const;

  BOOST_DESCRIBE_CLASS(BackgroundColorizerBehaviour, (), (Colorables), (), ())
};
