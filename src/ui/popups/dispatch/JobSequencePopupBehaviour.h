/*
 * Declares a popup whose Init turns a job into a contractor's figure and a line of text.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/jobs/JobData.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Greets a new round of a contractor's jobs.
class JobSequencePopupBehaviour : public GamePopupBehaviour {
 public:
  // The job must not be null, as its location and session are read at once.
  void Init(const Shared<JobData>& job);

 private:
  engine::Ref<engine::Image> ContractorImage;
  engine::Ref<engine::Text> SequenceText;
  engine::Ref<ContractorSkeletonBehaviour> Skeleton;
  // Members are described by name, so a renamed field must be changed here too.
  BOOST_DESCRIBE_CLASS(JobSequencePopupBehaviour, (GamePopupBehaviour), (), (),
                       (Skeleton, ContractorImage, SequenceText))
};
