#pragma once
#include "engine/core/Shared.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/TrainDefinition.h"
#include "model/trains/TrainData.h"
#include "ui/framework/texts/ImageTextPair.h"

class PresentationContext;

/// Name, rarity, era and region of a train.
class DepotTrainHeaderBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> TrainNameText;
  engine::Ref<engine::Text> RegionIdText;
  engine::Ref<engine::Text> RegionNameText;
  ImageTextPair RarityPair;
  ImageTextPair EraPair;
  engine::Ref<engine::SceneObject> NewIndicator;
  engine::Ref<engine::SceneObject> EventShipIndicator;  ///< may be none, like its logo
  engine::Ref<engine::Image> EventLogo;

  /// The train, if there is one, counts as seen from now on.
  void Init(const TrainDefinition& definition, const Shared<TrainData>& train);

  BOOST_DESCRIBE_CLASS(DepotTrainHeaderBehaviour, (),
                       (TrainNameText, RegionIdText, RegionNameText, RarityPair, EraPair, NewIndicator,
                        EventShipIndicator, EventLogo),
                       (), ())
};
