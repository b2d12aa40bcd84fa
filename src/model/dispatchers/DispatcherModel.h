#pragma once
#include "engine/time/DateTime.h"
#include "model/core/ModelBase.h"

struct DispatcherSessionData {};
BOOST_DESCRIBE_STRUCT(DispatcherSessionData, (), ())

class IDispatcherModel : public IReadOnlyModel {};

class DispatcherModel : public ModelOf<DispatcherSessionData>, public IDispatcherModel {
 public:
  void Init() override {}
  void ExtendTemporaryDispatcher(std::int32_t, DateTime, TimeSpan) {}
  void SetTemporaryDispatcherExpirationDate(std::int32_t, DateTime) {}
};
