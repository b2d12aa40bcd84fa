/*
 * Adds an optional amount to what the base Init sets up.
 */
#include "ui/framework/game/markers/TurntableArticleMarkerBehaviour.h"

void TurntableArticleMarkerBehaviour::Init(const MarkerArgs& args) {
  MarkerBehaviour::Init(args);
  // With the sprite alone, the text stays as it was.
  if (args.size() == 2) AmountText->Value = std::to_string(ArgumentAt<std::int32_t>(args, 1));
}
