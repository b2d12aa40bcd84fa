#pragma once
#include "model/core/ModelBase.h"

struct CityLoopSessionData {};
BOOST_DESCRIBE_STRUCT(CityLoopSessionData, (), ())

class ICityLoopModel : public IReadOnlyModel {
 public:
  /// Whether the player's city grows by the hour.
  virtual bool IsActive() const = 0;
};

class CityLoopModel : public ModelOf<CityLoopSessionData>, public ICityLoopModel {
 public:
  void Init() override {}
  bool IsActive() const override { return Data.get() != nullptr; }
};
