#pragma once
#include "model/core/ModelBase.h"

struct PlayerSessionData {};
BOOST_DESCRIBE_STRUCT(PlayerSessionData, (), ())

class IPlayerModel : public IReadOnlyModel {};

class PlayerModel : public ModelOf<PlayerSessionData>, public IPlayerModel {
 public:
  void Init() override {}
};
