/*
 * Takes in the containers that the server has opened, credits their contents and lists them until
 * they are removed. The backend command first hands trains and articles to their models and then
 * calls ReceiveContainers, so removing an entry later takes nothing back from the player. Apart
 * from that list, Data holds the trains remaining in each container, which UpdateContainer changes
 * and GetRemainingTrains reads. Init must run before either, as it creates Data when there is
 * none.
 */
#include "model/shop/ContainerModel.h"

#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"

// Items starts as an empty list rather than as none, so the loop can append to it. InstanceId
// stays 0 until ReceiveContainers gives one.
ContainerVO::ContainerVO(std::int32_t containerId, Shared<TrainSessionData> train, std::span<const ArticleVO> articles)
    : ContainerId(containerId), Train(std::move(train)), Reward(std::vector<ItemVO>()) {
  for (const ArticleVO& article : articles) Reward.Items->push_back(ItemVO::FromArticle(article));
}

void ContainerModel::Init() {
  if (!Data) Data = MakeShared<ContainersSessionData>();
}

void ContainerModel::ReceiveContainers(std::vector<ContainerVO> containers) {
  // Ids go on across calls: after a first delivery with 1 and 2, the next container gets 3. They
  // are set before the copy below, so list and event carry the same ids.
  for (ContainerVO& container : containers) container.InstanceId = ++_lastInstanceId;
  // Copied, not moved, since the event takes the originals in the next step.
  _receivedContainers.insert(_receivedContainers.end(), containers.begin(), containers.end());
  Context().Trigger(OnContainerReceived{.Containers = std::move(containers)});
}

void ContainerModel::UpdateContainer(const ContainerSessionData& container) {
  const auto known = std::ranges::find(Data->Containers, container.Id, &ContainerSessionData::Id);
  if (known != Data->Containers.end()) {
    known->RemainingTrains = container.RemainingTrains;
  } else {
    Data->Containers.push_back(container);
  }
  Context().Trigger(OnContainerChanged{.Id = container.Id});
}

void ContainerModel::RemoveContainer(std::int32_t instanceId) {
  const auto found = std::ranges::find(_receivedContainers, instanceId, &ContainerVO::InstanceId);
  if (found == _receivedContainers.end()) return;
  _receivedContainers.erase(found);
  Context().EventAggregator()->TriggerAsync(OnContainerRemoved{.InstanceId = instanceId});
}

void ContainerModel::RemoveAllContainers() {
  // The list is emptied before the first event is queued; the loop runs over the old entries,
  // which no longer belong to the model.
  for (const ContainerVO& container : std::exchange(_receivedContainers, {})) {
    Context().EventAggregator()->TriggerAsync(OnContainerRemoved{.InstanceId = container.InstanceId});
  }
}

std::vector<std::int32_t> ContainerModel::GetRemainingTrains(std::int32_t containerId) const {
  const auto known = std::ranges::find(Data->Containers, containerId, &ContainerSessionData::Id);
  if (known != Data->Containers.end()) return known->RemainingTrains;
  // Until the server has sent a state for this container, the trains named in its definition count
  // as remaining.
  return Context().Definitions().Get<ContainerDefinition>(containerId)->SpecificTrains();
}

class RemoveContainer : public CommandBase<GameModelContext, RemoveContainerInput> {
  // An unknown id changes nothing and still returns Client().
  const CommandOutput* Execute(const RemoveContainerInput& input) override {
    Context().Get<ContainerModel>()->RemoveContainer(input.InstanceId);
    return CommandOutput::Client();
  }
};

class RemoveAllContainers : public CommandBase<GameModelContext, RemoveAllContainersInput> {
  const CommandOutput* Execute(const RemoveAllContainersInput&) override {
    Context().Get<ContainerModel>()->RemoveAllContainers();
    return CommandOutput::Client();
  }
};

void RegisterContainerCommands(Commands& commands) {
  commands.Add<RemoveContainer>({});
  commands.Add<RemoveAllContainers>({});
}

struct UpdateContainerData {
  ContainerSessionData Container;
};
BOOST_DESCRIBE_STRUCT(UpdateContainerData, (), (Container))

class UpdateContainerCommand : public BackendCommandBase<GameModelContext, UpdateContainerData> {
  void Execute(const UpdateContainerData& data) override {
    Context().Get<ContainerModel>()->UpdateContainer(data.Container);
  }
};

struct ContainerContentReceivedData {
  std::vector<ContainerVO> Containers;
};
BOOST_DESCRIBE_STRUCT(ContainerContentReceivedData, (), (Containers))

class ContainerContentReceivedCommand : public BackendCommandBase<GameModelContext, ContainerContentReceivedData> {
  void Execute(const ContainerContentReceivedData& data) override {
    if (data.Containers.empty()) return;
    // Contents are credited before the announcement, so a listener can count on them having been
    // handed over.
    for (const ContainerVO& container : data.Containers) TakeOut(container);
    // The message is const, so the model gets a copy and numbers that.
    Context().Get<ContainerModel>()->ReceiveContainers(data.Containers);
  }

  void TakeOut(const ContainerVO& container) const {
    const auto trains = Context().Get<TrainModel>();
    if (container.Train) {
      // Asked before AddTrain, so the answer describes the time before this container.
      const bool isNew = !trains->Contains(container.Train->DefinitionId);
      trains->AddTrain(container.Train, isNew);
    }
    if (!container.Reward.IsEmpty()) Context().Get<WarehouseModel>()->Add(std::span(*container.Reward.Items));
  }
};

void RegisterContainerBackendCommands(BackendCommands& commands) {
  commands.Add<UpdateContainerCommand>({.CommandName = "Container:Update"});
  commands.Add<ContainerContentReceivedCommand>({.CommandName = "Container:ShowContent"});
}
