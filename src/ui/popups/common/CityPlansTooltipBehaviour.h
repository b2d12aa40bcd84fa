#pragma once
#include "ui/popups/city/CityLoopInfoPopupBase.h"

/// Where city plans come from.
class CityPlansTooltipBehaviour : public CityLoopInfoPopupBase {
  BOOST_DESCRIBE_CLASS(CityPlansTooltipBehaviour, (CityLoopInfoPopupBase), (), (), ())
};
