/*
 * Declares one widget class for each kind of demand, or group of kinds, that a job card can show.
 * A caller picks the template that fits the requirement's type and passes the requirement to Init,
 * while IsHandled tells which types a class accepts. The widgets keep no copy of the requirement,
 * only the texts and images they write to, so a changed requirement needs another Init.
 * BOOST_DESCRIBE_CLASS opens the private fields to reflection; a new field has to be listed there
 * to be found that way.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/JobRequirementData.h"
#include "ui/framework/lists/VisualsHandler.h"

// Used here only by reference, so the declaration is enough and the job model stays out of this
// header.
class JobData;
class PresentationContext;

/// Base of what a job card shows for one demand on its trains. A requirement that it does not handle changes nothing.
class JobRequirementBehaviour : public VornethBehavior<PresentationContext>,
                                public IVirtualLayoutElement<JobRequirementData> {
  BOOST_DESCRIBE_CLASS(JobRequirementBehaviour, (), (), (), ())
};

/// An era or a rarity.
class JobBadgeRequirementBehaviour : public JobRequirementBehaviour {
 public:
  void Init(const JobRequirementData& requirement) override;
  bool IsHandled(const JobRequirementData& requirement) const override;

 private:
  engine::Ref<engine::Image> _icon;
  BOOST_DESCRIBE_CLASS(JobBadgeRequirementBehaviour, (JobRequirementBehaviour), (), (), (_icon))
};

// The logo of one event, taken from the presentation data of the event that the requirement's
// Value names.
class JobEventShipRequirementBehaviour : public JobRequirementBehaviour {
 public:
  void Init(const JobRequirementData& requirement) override;
  bool IsHandled(const JobRequirementData& requirement) const override;

 private:
  engine::Ref<engine::Image> _eventLogo;
  BOOST_DESCRIBE_CLASS(JobEventShipRequirementBehaviour, (JobRequirementBehaviour), (), (), (_eventLogo))
};

// Shows the requirement's Value as a bare number, with no unit or label.
class JobPowerRequirementBehaviour : public JobRequirementBehaviour {
 public:
  void Init(const JobRequirementData& requirement) override;
  bool IsHandled(const JobRequirementData& requirement) const override;

 private:
  engine::Ref<engine::Text> _text;
  BOOST_DESCRIBE_CLASS(JobPowerRequirementBehaviour, (JobRequirementBehaviour), (), (), (_text))
};

// Accepts both region types. The text is the resolved region, not the stored Value, which may be
// an offset or the marker for the player's current region.
class JobRegionRequirementBehaviour : public JobRequirementBehaviour {
 public:
  void Init(const JobRequirementData& requirement) override;
  bool IsHandled(const JobRequirementData& requirement) const override;

 private:
  engine::Ref<engine::Text> _text;
  BOOST_DESCRIBE_CLASS(JobRegionRequirementBehaviour, (JobRequirementBehaviour), (), (), (_text))
};

/// One particular train.
class JobTrainRequirementBehaviour : public JobRequirementBehaviour {
 public:
  /// Throws when the job asks for none.
  void Init(const JobData& job);
  // The overload for a whole job ends here too, once it has found the job's train requirement.
  void Init(const JobRequirementData& requirement) override;
  bool IsHandled(const JobRequirementData& requirement) const override;

 private:
  engine::Ref<engine::Text> _name;
  engine::Ref<engine::Image> _icon;
  BOOST_DESCRIBE_CLASS(JobTrainRequirementBehaviour, (JobRequirementBehaviour), (), (), (_name, _icon))
};
