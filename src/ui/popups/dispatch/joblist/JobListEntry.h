/*
 * Gives the elements of the job list a common base and defines the heading among them. IsHandled
 * accepts an entry by its filled Divider, which Init then reads without a test of its own.
 */
#pragma once
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "ui/framework/lists/VisualsHandler.h"
#include "ui/popups/dispatch/joblist/JobListEntryData.h"

class PresentationContext;

class JobListEntry : public VornethBehavior<PresentationContext>, public IVirtualLayoutElement<JobListEntryData> {
  BOOST_DESCRIBE_CLASS(JobListEntry, (), (), (), ())
};

class JobListDivider : public JobListEntry {
 public:
  void Init(const JobListEntryData& data) override;
  bool IsHandled(const JobListEntryData& data) const override { return static_cast<bool>(data.Divider); }

 private:
  engine::Ref<engine::Text> _titleText;
  BOOST_DESCRIBE_CLASS(JobListDivider, (JobListEntry), (), (), (_titleText))
};
