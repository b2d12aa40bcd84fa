#pragma once
#include <span>

#include "app/presentation/PresentationContext.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/JobRequirementData.h"
#include "ui/framework/lists/VisualsHandler.h"

class JobData;
class StateMachineComponent;

namespace JobRequirementType {
inline constexpr std::string_view Region = "region";
inline constexpr std::string_view RelativeRegion = "relative_region";
inline constexpr std::string_view Rarity = "rarity";
inline constexpr std::string_view Era = "era";
inline constexpr std::string_view TrainId = "specific_train_id";
inline constexpr std::string_view EventShip = "event";
inline constexpr std::string_view Power = "power";
}  // namespace JobRequirementType

namespace JobRequirements {
/// The job's first one of this type, or none.
const JobRequirementData* Find(const JobData& job, std::string_view type);
/// The region that a requirement of either region type asks for.
std::int32_t RegionNumber(const JobRequirementData& requirement);
}  // namespace JobRequirements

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

class JobEventShipRequirementBehaviour : public JobRequirementBehaviour {
 public:
  void Init(const JobRequirementData& requirement) override;
  bool IsHandled(const JobRequirementData& requirement) const override;

 private:
  engine::Ref<engine::Image> _eventLogo;
  BOOST_DESCRIBE_CLASS(JobEventShipRequirementBehaviour, (JobRequirementBehaviour), (), (), (_eventLogo))
};

class JobPowerRequirementBehaviour : public JobRequirementBehaviour {
 public:
  void Init(const JobRequirementData& requirement) override;
  bool IsHandled(const JobRequirementData& requirement) const override;

 private:
  engine::Ref<engine::Text> _text;
  BOOST_DESCRIBE_CLASS(JobPowerRequirementBehaviour, (JobRequirementBehaviour), (), (), (_text))
};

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
  void Init(const JobRequirementData& requirement) override;
  bool IsHandled(const JobRequirementData& requirement) const override;

 private:
  engine::Ref<engine::Text> _name;
  engine::Ref<engine::Image> _icon;
  BOOST_DESCRIBE_CLASS(JobTrainRequirementBehaviour, (JobRequirementBehaviour), (), (), (_name, _icon))
};

/// The badge of the dispatch popups: one template for all requirements but a particular train.
class JobRequirementItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// One badge for each that has one, in place of those that are there.
  static void Fill(engine::Transform& parent, const engine::Ref<JobRequirementItemBehaviour>& prefab,
                   std::span<const JobRequirementData> requirements);
  void Init(const JobRequirementData& requirement);

 private:
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateRegion, StateEra, StateCapacity, StateRarity, StateEventShip;
  engine::Ref<engine::Text> RegionNumber, CapacityNumber;
  engine::Ref<engine::Image> TrainEraImage, TrainRarityImage, EventBadge;
  BOOST_DESCRIBE_CLASS(JobRequirementItemBehaviour, (), (), (),
                       (MainStateMachine, StateRegion, StateEra, StateCapacity, StateRarity, StateEventShip,
                        RegionNumber, CapacityNumber, TrainEraImage, TrainRarityImage, EventBadge))
};
