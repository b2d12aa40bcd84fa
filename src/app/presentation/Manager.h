#pragma once
#include "engine/core/Ref.h"

class PresentationContext;

/// Base of the presentation's managers. The event bus is there from Init on, the models from LateInit on.
class Manager : public engine::Lived {
 public:
  explicit Manager(PresentationContext& context) : _context(context) {}
  virtual void Init() {}
  virtual void LateInit() {}
  virtual void Dispose() {}

 protected:
  PresentationContext& Context() const { return _context; }

 private:
  PresentationContext& _context;
};
