#pragma once
#include "ui/framework/tabs/TabbedPopup.h"

/// Achievements and goals; its two tabs do all the work.
class AchievementPopupBehaviour : public TabbedPopup {
  BOOST_DESCRIBE_CLASS(AchievementPopupBehaviour, (TabbedPopup), (), (), ())
};
