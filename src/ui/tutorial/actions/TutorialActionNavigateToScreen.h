/*
 * Declares a tutorial step that moves the player to another screen, with the destination and its
 * options as reflected fields.
 */
#pragma once
#include "ui/tutorial/TutorialActionBehaviourBase.h"

class TutorialActionNavigateToScreen : public TutorialActionBehaviourBase {
 public:
  enum class NavigationAction {
    NavigateToPlayerStation,
    NavigateToRegion,
    /* Locks camera panning and zooms in; the NoZoom variant only locks, and the NoLock variant
       only zooms. */
    NavigateToRegionLocation,
    NavigateToRegionLocationNoZoom,
    NavigateToRegionLocationNoLock,
    NavigateToFactory,
    NavigateToStationBuilding,
    NavigateToDock,
    NavigateToMainStationBuilding
  };

  NavigationAction Action = NavigationAction::NavigateToPlayerStation;
  /* Read as a region, location or factory id depending on Action; the other destinations ignore
     it. */
  std::int32_t TargetId = 0;
  bool VirtualClickOnTarget = false;

  void Activate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionNavigateToScreen, (TutorialActionBehaviourBase),
                       (Action, TargetId, VirtualClickOnTarget), (), ())
};
BOOST_DESCRIBE_ENUM(TutorialActionNavigateToScreen::NavigationAction, NavigateToPlayerStation, NavigateToRegion,
                    NavigateToRegionLocation, NavigateToRegionLocationNoZoom, NavigateToRegionLocationNoLock,
                    NavigateToFactory, NavigateToStationBuilding, NavigateToDock, NavigateToMainStationBuilding)
