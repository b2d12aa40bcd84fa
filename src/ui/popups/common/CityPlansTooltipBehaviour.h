#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Where city plans come from.
class CityPlansTooltipBehaviour : public GamePopupBehaviour {
 public:
  void Init();

 private:
  engine::Ref<engine::Text> TopMessage;
  std::string TopMessageLoca, HighlightTagsBegin, HighlightTagsEnd;
  BOOST_DESCRIBE_CLASS(CityPlansTooltipBehaviour, (GamePopupBehaviour), (), (),
                       (TopMessage, TopMessageLoca, HighlightTagsBegin, HighlightTagsEnd))
};
