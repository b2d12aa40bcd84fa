#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class DestinationData;
class PresentationContext;

/// How many times its power a train loads at a destination; hidden when that is once.
class DestinationConversionBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const DestinationData& destination);

 private:
  engine::Ref<engine::Image> ArticleImage;
  engine::Ref<engine::Text> ArticleCountText;
  engine::Color BoostedColor{0, 1, 0, 1};
  BOOST_DESCRIBE_CLASS(DestinationConversionBehaviour, (), (), (), (ArticleImage, ArticleCountText, BoostedColor))
};
