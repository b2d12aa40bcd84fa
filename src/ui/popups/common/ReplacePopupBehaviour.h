#pragma once
#include <memory>
#include <optional>

#include "engine/core/Shared.h"
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class BuyButtonPrefabBehaviour;
class IBuildingData;
class JobData;
class ReplacePopupStrategy;
class StateMachineComponent;
class VideoRewardButtonBehaviour;
struct ShipContractSlotData;
struct TaskRelationData;

/// Swaps an offered piece of work for a new one: for free once the cool-down is over, before that for gems or a video.
class ReplacePopupBehaviour : public GamePopupBehaviour {
 public:
  void Init(const Shared<JobData>& job);
  /// Its upgrade task, in either city.
  void Init(const Shared<IBuildingData>& building);
  void Init(const TaskRelationData& task);
  void Init(const Shared<ShipContractSlotData>& slot);
  /// The time until it is free; none when it cannot be replaced at all.
  void UpdateTimeDependentElements(std::optional<TimeSpan> remainingTime);

  void Update() override;

 private:
  void Show(std::shared_ptr<ReplacePopupStrategy> strategy);

  engine::Ref<engine::Text> HeaderText, AreYouSureText, RemainingTimeText;
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateWaiting = "Waiting";
  std::string StateReplace = "Replace";
  std::string StateInfo = "Info";
  engine::Ref<engine::Button> ReplaceButton;
  engine::Ref<BuyButtonPrefabBehaviour> SpeedUpButton;
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;

  std::shared_ptr<ReplacePopupStrategy> _strategy;

  BOOST_DESCRIBE_CLASS(ReplacePopupBehaviour, (GamePopupBehaviour), (), (),
                       (HeaderText, AreYouSureText, RemainingTimeText, MainStateMachine, StateWaiting, StateReplace,
                        StateInfo, ReplaceButton, SpeedUpButton, VideoRewardButton))
};
