#pragma once
#include "model/core/ModelBase.h"

struct CommunitiesSessionData {};
BOOST_DESCRIBE_STRUCT(CommunitiesSessionData, (), ())

class ICommunityModel : public IReadOnlyModel {};

class CommunityModel : public ModelOf<CommunitiesSessionData>, public ICommunityModel {
 public:
  void Init() override {}
};
