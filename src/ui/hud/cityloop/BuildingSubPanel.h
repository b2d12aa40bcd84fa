#pragma once
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// A part of the city loop's building panel.
class BuildingSubPanel : public VornethBehavior<PresentationContext> {
 public:
  void SetActive(bool value) { Object().SetActive(value); }
};
