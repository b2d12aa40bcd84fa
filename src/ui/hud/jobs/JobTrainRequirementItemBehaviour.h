#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class JobData;
class PresentationContext;

/// The card of the one train that a job wants, with the power that it needs.
class JobTrainRequirementItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> TrainName;
  engine::Ref<engine::Image> TrainImage;
  engine::Ref<engine::SceneObject> CapacityPanel;
  engine::Ref<engine::Text> CapacityNumber;

  /// Throws when the job asks for no particular train.
  void Init(const JobData& job);

  BOOST_DESCRIBE_CLASS(JobTrainRequirementItemBehaviour, (), (TrainName, TrainImage, CapacityPanel, CapacityNumber), (),
                       ())
};
