#pragma once
#include "model/core/ModelBase.h"

struct CompetitionSessionData {};
BOOST_DESCRIBE_STRUCT(CompetitionSessionData, (), ())

class ICompetitionModel : public IReadOnlyModel {};

class CompetitionModel : public ModelOf<std::vector<CompetitionSessionData>>, public ICompetitionModel {
 public:
  void Init() override {}
};
