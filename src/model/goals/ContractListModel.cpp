/*
 * Keeps contracts grouped by list in Data and lets the player trade warehouse stock for their
 * rewards. Init regroups what the server sent, and later contracts arrive through the backend
 * command and AddTask. Collecting finds the contract, checks it against the warehouse, grants the
 * reward, takes the stock and removes the contract. Whether a contract is completed is not stored
 * but worked out from the warehouse at each question.
 */
#include "model/goals/ContractListModel.h"

#include "framework/logging/Log.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/rewards/RewardUtils.h"
#include "model/warehouse/WarehouseModel.h"

namespace {
std::string MissingList(std::int32_t id) { return "Contract list does not exist. list=" + std::to_string(id); }
}  // namespace

void ContractListModel::Init() {
  if (!Data) {
    Log::Debug("No contract list data received from server");
    // AddTask and FindList use Data without a check, so it must exist even when it is empty.
    Data = MakeShared<SessionData>();
  }
  // A contract belongs to the list that it names itself.
  for (const ContractListSessionData& list : std::exchange(*Data, {})) {
    // Data has been emptied by the exchange and is rebuilt through AddTask. A contract that names
    // list 2 but came inside list 1 ends up in list 2, and a list that came without contracts
    // disappears. An added event is triggered for each contract.
    for (const auto& contract : list.Contracts) AddTask(contract->ContractListId, contract);
  }
}

ContractListSessionData* ContractListModel::FindList(std::int32_t contractListId) const {
  const auto found = std::ranges::find(*Data, contractListId, &ContractListSessionData::ContractListId);
  return found == Data->end() ? nullptr : &*found;
}

const ContractList* ContractListModel::TryGetContractList(std::int32_t contractListId) const {
  const ContractListSessionData* list = FindList(contractListId);
  return list == nullptr ? nullptr : &list->Contracts;
}

void ContractListModel::AddTask(std::int32_t contractListId, const Shared<ContractSessionData>& contract) {
  ContractListSessionData* list = FindList(contractListId);
  if (list == nullptr) list = &Data->emplace_back(ContractListSessionData{.ContractListId = contractListId});
  list->Contracts.push_back(contract);
  Context().Trigger(OnContractListContractAddedEvent{});
}

void ContractListModel::RemoveTask(std::int32_t contractListId, std::int32_t contractId) {
  ContractListSessionData* list = FindList(contractListId);
  if (list == nullptr) return;
  // A list that loses its last contract stays in Data as an empty one. The event below is
  // triggered even if no contract matched.
  std::erase_if(list->Contracts, [&](const auto& contract) { return contract->ContractId == contractId; });
  Context().Trigger(OnContractListContractRemovedEvent{});
}

Shared<ContractSessionData> ContractListModel::GetContract(std::int32_t contractListId, std::int32_t contractId) const {
  const ContractList* list = TryGetContractList(contractListId);
  // Only an unknown list is logged as an error; an unknown contract in a known list just gives an
  // empty result.
  if (list == nullptr) {
    Log::Error(MissingList(contractListId));
    return {};
  }
  return FindFirst(*list, [&](const ContractSessionData& contract) { return contract.ContractId == contractId; });
}

bool ContractListModel::IsContractCompleted(const ContractSessionData& contract) const {
  return Context().Get<WarehouseModel>()->HasEnough(contract.Conditions);
}

bool ContractListModel::IsAnyContractCompleted(std::int32_t contractListId) const {
  // Only logs: the count below is 0 for an unknown list, so the answer is false.
  if (TryGetContractList(contractListId) == nullptr) Log::Debug(MissingList(contractListId));
  return CountCompletedContracts(contractListId) > 0;
}

std::int32_t ContractListModel::CountCompletedContracts(std::int32_t contractListId) const {
  const ContractList* list = TryGetContractList(contractListId);
  if (list == nullptr) return 0;
  // Contracts are checked one by one and nothing is set aside for them. With 10 of an article in
  // stock, contracts for 8 and for 7 both count, although only one can be paid.
  return static_cast<std::int32_t>(
      std::ranges::count_if(*list, [&](const auto& contract) { return IsContractCompleted(*contract); }));
}

class CollectContractCommand : public CommandBase<GameModelContext, CollectContractInput> {
  const CommandOutput* Execute(const CollectContractInput& input) override {
    const auto lists = Context().Get<ContractListModel>();
    const Shared<ContractSessionData> contract = lists->GetContract(input.ContractListId, input.ContractId);
    // GetContract gives an empty pointer for an unknown list or contract, so that test must come
    // before the contract is dereferenced.
    if (!contract || !lists->IsContractCompleted(*contract)) {
      Log::Error("Trying to collect, but Contract has not been completed yet.", "CollectContractCommand");
      return nullptr;
    }
    GameModelExtensions::AddReward(Context(), contract->Reward);
    Context().Get<WarehouseModel>()->Remove(contract->Conditions);
    lists->RemoveTask(input.ContractListId, input.ContractId);
    return CommandOutput::Server();
  }
};

void RegisterContractListCommands(Commands& commands) {
  commands.Add<CollectContractCommand>({.CommandName = "Contract:Collect"});
}

struct NewContractReceivedData {
  std::int32_t ContractListId = 0;
  Shared<ContractSessionData> ContractData;
};
BOOST_DESCRIBE_STRUCT(NewContractReceivedData, (), (ContractListId, ContractData))

class NewContractReceivedCommand : public BackendCommandBase<GameModelContext, NewContractReceivedData> {
  void Execute(const NewContractReceivedData& data) override {
    // AddTask creates a list that is not known yet, so the first contract of a list needs no
    // message before it.
    Context().Get<ContractListModel>()->AddTask(data.ContractListId, data.ContractData);
  }
};

void RegisterContractListBackendCommands(BackendCommands& commands) {
  commands.Add<NewContractReceivedCommand>({.CommandName = "ContractList:NewTask"});
}
