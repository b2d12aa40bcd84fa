/*
 * Declares the factory marker, which draws from a snapshot of the production rather than from the
 * factory itself. UpdateData renews the snapshot and the pictures, and UpdateProgress draws only
 * what changes with time.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/factories/FactoryProductsInfo.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

struct FactoryData;

/// What a factory makes and has made. Arguments: the factory's id, the click action.
class FactoryMarkerBehaviour : public MarkerBehaviour {
 public:
  // Must be renewed through UpdateData before the widgets are drawn, or they show the old
  // products.
  FactoryProductsInfo FactoryInfo;

  void Init(const MarkerArgs& args) override;
  /// What was finished while it was hidden does not ring.
  void OnEnable() override;
  void Update() override;

 private:
  template <class E>
  void OnFactoryChanged(const E& event);
  // The event's content does not matter, since EvaluateOffer asks the models again.
  template <class E>
  void OnOffersChanged(const E&) {
    EvaluateOffer();
  }
  void EvaluateOffer();
  void UpdateData();
  void UpdateProgress();

  engine::Ref<engine::SceneObject> InprogressArticleHolder, FinishedArticleHolder, OfferMarkerHolder;
  engine::Ref<engine::Image> InProgressArticleImage, ProgressSliderImage;
  engine::Ref<engine::Image> FinishedArticleImage, FinishedArticleMultipleImage;
  engine::Ref<engine::Text> RemainingTime;
  engine::Ref<engine::Sprite> ExclamationMarkSprite;
  // Null until Init finds the factory, and still null if the id is unknown.
  Shared<FactoryData> _factoryData;

  BOOST_DESCRIBE_CLASS(FactoryMarkerBehaviour, (MarkerBehaviour), (), (),
                       (InprogressArticleHolder, FinishedArticleHolder, OfferMarkerHolder, InProgressArticleImage,
                        ProgressSliderImage, FinishedArticleImage, FinishedArticleMultipleImage, RemainingTime,
                        ExclamationMarkSprite))
};
