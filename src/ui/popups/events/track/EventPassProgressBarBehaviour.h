#pragma once
#include "engine/ui/Button.h"
#include "ui/framework/texts/ImageTextPair.h"
#include "ui/popups/events/track/EventPassSegmentCalculator.h"

/// The progress at the tip of the bar, with the button of the offer that sells what is missing.
class EventPassMeasureBubbleBehaviour : public engine::Component {
 public:
  ImageTextPair Article;
  engine::Ref<engine::RectTransform> MainTransform;
  std::string ProgressPostfix;
  engine::Ref<engine::SceneObject> OfferPanel;  ///< may be none, as its button
  engine::Ref<engine::Button> OfferButton;

  void Init(engine::Vector3 position, std::int32_t progress, const engine::Ref<engine::Sprite>& sprite) const;
  /// For a season, which sells no progress.
  void InitPrestige(engine::Vector3 position, std::int32_t progress, const engine::Ref<engine::Sprite>& sprite) const;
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
