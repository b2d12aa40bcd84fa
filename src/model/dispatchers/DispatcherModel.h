#pragma once
#include "model/core/ModelBase.h"

struct DispatcherSessionData {};
BOOST_DESCRIBE_STRUCT(DispatcherSessionData, (), ())

class IDispatcherModel : public IReadOnlyModel {};

class DispatcherModel : public ModelOf<DispatcherSessionData>, public IDispatcherModel {
 public:
  void Init() override {}
};
