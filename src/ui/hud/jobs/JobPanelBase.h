#pragma once
#include "engine/core/Shared.h"
#include "framework/application/VornethBehavior.h"

class JobData;
class PresentationContext;

/// A part of a job's card.
class JobPanelBase : public VornethBehavior<PresentationContext> {
 public:
  virtual void Init(const Shared<JobData>& job) = 0;

 protected:
  /// The player's level is too low for the article that it asks for.
  static bool IsProductLocked(const JobData& job);
  /// The story of its place ends with it.
  static bool IsLastJobFromLine(const JobData& job);
  BOOST_DESCRIBE_CLASS(JobPanelBase, (), (), (), ())
};
