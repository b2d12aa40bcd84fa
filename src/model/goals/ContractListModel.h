/*
 * Declares the contract data, the read-only view of it, and the model that changes it. Contracts
 * are held by Shared pointers inside their lists, and the lists lie by value in the model's Data.
 * A collect input names a contract by list and contract id, because the search runs within one
 * list.
 */
#pragma once
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/values/ArticleVO.h"
#include "model/values/RewardVO.h"

/// Asks for an amount of one article and pays a reward.
struct ContractSessionData {
  std::int32_t ContractId = 0;
  // Init files the contract under this id, whichever list it was sent in.
  std::int32_t ContractListId = 0;
  RewardVO Reward;
  // Only has to be in the warehouse for the contract to be completed; it is taken out when the
  // contract is collected.
  ArticleVO Conditions;
};
// Boost.Describe exposes just the members named here, so a new field is invisible to code that
// walks the description until it is added.
BOOST_DESCRIBE_STRUCT(ContractSessionData, (), (ContractId, ContractListId, Reward, Conditions))

struct ContractListSessionData {
  std::int32_t ContractListId = 0;
  std::vector<Shared<ContractSessionData>> Contracts;
};
BOOST_DESCRIBE_STRUCT(ContractListSessionData, (), (ContractListId, Contracts))

using ContractList = std::vector<Shared<ContractSessionData>>;

class IContractListModel : public IReadOnlyModel {
 public:
  /// None for an unknown list.
  virtual const ContractList* TryGetContractList(std::int32_t contractListId) const = 0;
  // False for an unknown list.
  virtual bool IsAnyContractCompleted(std::int32_t contractListId) const = 0;
  virtual std::int32_t CountCompletedContracts(std::int32_t contractListId) const = 0;
};

/// The contracts of live events. A contract is completed when the warehouse holds what it asks for.
class ContractListModel final : public ModelOf<std::vector<ContractListSessionData>>, public IContractListModel {
 public:
  struct IContractListChangeEvent : IEvent {
    using Groups = EventGroup<IContractListChangeEvent, IEvent>;
  };
  struct OnContractListContractAddedEvent : IContractListChangeEvent {};
  struct OnContractListContractRemovedEvent : IContractListChangeEvent {};

  void Init() override;
  void AddTask(std::int32_t contractListId, const Shared<ContractSessionData>& contract);
  /// All of this id.
  void RemoveTask(std::int32_t contractListId, std::int32_t contractId);
  /// Empty when there is none.
  Shared<ContractSessionData> GetContract(std::int32_t contractListId, std::int32_t contractId) const;
  bool IsContractCompleted(const ContractSessionData& contract) const;

  const ContractList* TryGetContractList(std::int32_t contractListId) const override;
  bool IsAnyContractCompleted(std::int32_t contractListId) const override;
  std::int32_t CountCompletedContracts(std::int32_t contractListId) const override;

 private:
  // Points into the vector in Data, so adding a list may leave the pointer dangling; look it up
  // again after that. Null for an unknown list.
  ContractListSessionData* FindList(std::int32_t contractListId) const;
};

struct CollectContractInput {
  std::int32_t ContractListId = 0;
  std::int32_t ContractId = 0;
};
BOOST_DESCRIBE_STRUCT(CollectContractInput, (), (ContractListId, ContractId))
