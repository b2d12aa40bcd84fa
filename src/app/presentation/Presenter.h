#pragma once
#include "engine/core/Ref.h"

class PresentationContext;

/// Turns model data into what components show.
class Presenter : public engine::Lived {
 public:
  explicit Presenter(PresentationContext& context) : Context(context) {}
  virtual void Init() {}
  virtual void Dispose() {}

 protected:
  PresentationContext& Context;
};
