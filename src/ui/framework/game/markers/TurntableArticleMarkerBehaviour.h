#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// Arguments: a sprite or its id, the amount.
class TurntableArticleMarkerBehaviour : public MarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;

 private:
  engine::Ref<engine::Text> AmountText;
  BOOST_DESCRIBE_CLASS(TurntableArticleMarkerBehaviour, (MarkerBehaviour), (), (), (AmountText))
};
