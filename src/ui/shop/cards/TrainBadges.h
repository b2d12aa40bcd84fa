#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainModel.h"

class PresentationContext;
struct ContainerDefinition;

/// The region that all trains of a container come from; empty when there is no such one.
class RegionBadgeBehaviour : public VornethBehavior<PresentationContext> {
 public:
  static constexpr std::int32_t EventTrainRegion = TrainModel::EVENT_TRAIN_REGION;

  void Init(const ContainerDefinition& container);

 private:
  bool TrySetRegion(std::int32_t region);

  engine::Ref<engine::Text> _regionText;

  BOOST_DESCRIBE_CLASS(RegionBadgeBehaviour, (), (), (), (_regionText))
};

/// "5", or "5/8" for trains that can grow.
class CapacityBadgeBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const ContainerDefinition& container);

 private:
  engine::Ref<engine::Text> _capacityText;
  bool _displayLabel = false;
  engine::Ref<engine::Text> _capacityLabel;  ///< may be none

  BOOST_DESCRIBE_CLASS(CapacityBadgeBehaviour, (), (), (), (_capacityText, _displayLabel, _capacityLabel))
};

/// Of the train that stands for a container; hidden when there is none.
class RarityBadgeBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const ContainerDefinition& container);

 private:
  engine::Ref<engine::Image> _rarityImage;
  engine::Ref<engine::Text> _rarityLabel;

  BOOST_DESCRIBE_CLASS(RarityBadgeBehaviour, (), (), (), (_rarityImage, _rarityLabel))
};
