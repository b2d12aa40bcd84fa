#pragma once
#include "model/core/ModelBase.h"

struct GuildSessionData {};
BOOST_DESCRIBE_STRUCT(GuildSessionData, (), ())

class IGuildModel : public IReadOnlyModel {};

class GuildModel : public ModelOf<GuildSessionData>, public IGuildModel {
 public:
  void Init() override {}
};
