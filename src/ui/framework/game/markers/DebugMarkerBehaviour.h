#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// A text for testers over something in the world.
class DebugMarkerBehaviour : public MarkerBehaviour {
 public:
  engine::Ref<engine::Text> MarkerText;

  /// The first argument is the text.
  void Init(const MarkerArgs& args) override { MarkerText->Value = ArgumentAt<std::string>(args, 0); }

  BOOST_DESCRIBE_CLASS(DebugMarkerBehaviour, (MarkerBehaviour), (MarkerText), (), ())
};
