#pragma once
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/trains/TrainData.h"
#include "model/values/RewardVO.h"

/// A container whose trains the server counts: each comes once.
struct ContainerSessionData {
  std::int32_t Id = 0;
  std::vector<std::int32_t> RemainingTrains;
};
BOOST_DESCRIBE_STRUCT(ContainerSessionData, (), (Id, RemainingTrains))

struct ContainersSessionData {
  std::vector<ContainerSessionData> Containers;
};
BOOST_DESCRIBE_STRUCT(ContainersSessionData, (), (Containers))

/// A container that the server has opened, and what was in it.
struct ContainerVO {
  std::int32_t InstanceId = 0;  ///< given on arrival, from 1
  std::int32_t ContainerId = 0;
  Shared<TrainSessionData> Train;
  RewardVO Reward;

  ContainerVO() = default;
  ContainerVO(std::int32_t containerId, Shared<TrainSessionData> train, std::span<const ArticleVO> articles);
};
BOOST_DESCRIBE_STRUCT(ContainerVO, (), (InstanceId, ContainerId, Train, Reward))

class IContainerModel : public IReadOnlyModel {
 public:
  /// The trains that the container can still give.
  virtual std::vector<std::int32_t> GetRemainingTrains(std::int32_t containerId) const = 0;
};

/// The containers that the player has got but not yet watched open. Those of an earlier run are not shown again.
class ContainerModel : public ModelOf<ContainersSessionData>, public IContainerModel {
 public:
  struct OnContainerReceived : IEvent {
    std::vector<ContainerVO> Containers;
  };
  struct OnContainerChanged : IEvent {
    std::int32_t Id = 0;
  };
  /// Comes with the next frame.
  struct OnContainerRemoved : IEvent {
    std::int32_t InstanceId = 0;
  };
  /// The server will send what a reward's containers hold. Some claims announce it once more, without the reward.
  struct OnContainerExpected : IEvent {
    RewardVO Reward;
  };
  /// The container screens tell that the player has collected them.
  struct OnContainersClaimed : IEvent {};

  void Init() override;
  /// Gives each its instance id, and announces them.
  void ReceiveContainers(std::vector<ContainerVO> containers);
  void UpdateContainer(const ContainerSessionData& container);
  void RemoveContainer(std::int32_t instanceId);
  void RemoveAllContainers();

  std::vector<std::int32_t> GetRemainingTrains(std::int32_t containerId) const override;

 private:
  std::vector<ContainerVO> _receivedContainers;
  std::int32_t _lastInstanceId = 0;
};

struct RemoveContainerInput {
  std::int32_t InstanceId = 0;
};
BOOST_DESCRIBE_STRUCT(RemoveContainerInput, (), (InstanceId))

struct RemoveAllContainersInput {};
BOOST_DESCRIBE_STRUCT(RemoveAllContainersInput, (), ())
