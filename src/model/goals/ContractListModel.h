#pragma once
#include "model/core/ModelBase.h"

struct ContractListSessionData {};
BOOST_DESCRIBE_STRUCT(ContractListSessionData, (), ())

class IContractListModel : public IReadOnlyModel {};

class ContractListModel : public ModelOf<std::vector<ContractListSessionData>>, public IContractListModel {
 public:
  void Init() override {}
};
