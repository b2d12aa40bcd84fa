#pragma once
#include "model/core/ModelBase.h"

struct CityLoopSessionData {};
BOOST_DESCRIBE_STRUCT(CityLoopSessionData, (), ())

class ICityLoopModel : public IReadOnlyModel {};

class CityLoopModel : public ModelOf<CityLoopSessionData>, public ICityLoopModel {
 public:
  void Init() override {}
};
