#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Explains one thing about the city, and leads to the dock, where its tools and plans are traded.
class CityLoopInfoPopupBase : public GamePopupBehaviour {
 public:
  void OnOpenPopup(const PopupArgs& args) override;
  void Init();
  void NavigateToDock();

 private:
  engine::Ref<engine::Text> TopMessage, ToShipTradeText;
  std::string TopMessageLoca;  ///< its text gets the two tags as {0} and {1}
  std::string HighlightTagsBegin, HighlightTagsEnd;
  engine::Ref<engine::Button> ToShipTradeButton;  ///< may be none

  BOOST_DESCRIBE_CLASS(CityLoopInfoPopupBase, (GamePopupBehaviour), (), (),
                       (TopMessage, ToShipTradeText, TopMessageLoca, HighlightTagsBegin, HighlightTagsEnd,
                        ToShipTradeButton))
};

class CityLoopParcelInfoPopupBehaviour : public CityLoopInfoPopupBase {
  BOOST_DESCRIBE_CLASS(CityLoopParcelInfoPopupBehaviour, (CityLoopInfoPopupBase), (), (), ())
};

class CityLoopShipTradeInfoPopupBehaviour : public CityLoopInfoPopupBase {
  BOOST_DESCRIBE_CLASS(CityLoopShipTradeInfoPopupBehaviour, (CityLoopInfoPopupBase), (), (), ())
};

class CityLoopUpgradeInfoPopupBehaviour : public CityLoopInfoPopupBase {
  BOOST_DESCRIBE_CLASS(CityLoopUpgradeInfoPopupBehaviour, (CityLoopInfoPopupBase), (), (), ())
};

class CityLoopUpgradeWarehouseInfoPopupBehaviour : public CityLoopInfoPopupBase {
  BOOST_DESCRIBE_CLASS(CityLoopUpgradeWarehouseInfoPopupBehaviour, (CityLoopInfoPopupBase), (), (), ())
};
