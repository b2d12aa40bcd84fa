#pragma once
#include "model/core/ModelBase.h"

struct AdSettingSessionData {};
BOOST_DESCRIBE_STRUCT(AdSettingSessionData, (), ())

class IAdSettingModel : public IReadOnlyModel {};

class AdSettingModel : public ModelOf<AdSettingSessionData>, public IAdSettingModel {
 public:
  void Init() override {}
};
