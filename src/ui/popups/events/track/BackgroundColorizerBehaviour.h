/*
 * Declares a component with a reflected list of graphics to colour; it stores no colour, so a new
 * one takes another Init call.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"

struct PresentationDefinition;

/// Tints graphics in the event's colour.
class BackgroundColorizerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::vector<engine::Ref<engine::Graphic>> Colorables;

  void Init(const PresentationDefinition& presentation) const;

  BOOST_DESCRIBE_CLASS(BackgroundColorizerBehaviour, (), (Colorables), (), ())
};
