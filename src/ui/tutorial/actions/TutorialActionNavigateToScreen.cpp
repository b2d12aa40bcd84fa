/*
 * Takes the player to the place a tutorial step names, by mapping the chosen action to one call on
 * the screen navigator. Region and factory ids are first looked up in the definitions, while a
 * location id is passed on as it is.
 */
#include "ui/tutorial/actions/TutorialActionNavigateToScreen.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"

void TutorialActionNavigateToScreen::Activate() {
  using enum NavigationAction;
  Log::Debug("Activated Navigate to Screen", TutorialSequenceBehaviour::LogTag);
  ScreenNavigatorManager& navigator = *Context()->ScreenNavigatorManager;
  const Definitions& definitions = Context()->Definitions();
  switch (Action) {
    case NavigateToPlayerStation: return navigator.NavigateToStation();
    case NavigateToRegion: return navigator.NavigateToRegion(*definitions.Get<RegionDefinition>(TargetId));
    case NavigateToRegionLocation:
      // The three location cases differ only in the camera flags they set; a flag left out keeps
      // the default of the options type.
      return navigator.NavigateToLocation(
          TargetId, {.OpenLocation = VirtualClickOnTarget, .LockCameraPan = true, .ZoomIn = true});
    case NavigateToRegionLocationNoZoom:
      return navigator.NavigateToLocation(TargetId, {.OpenLocation = VirtualClickOnTarget, .LockCameraPan = true});
    case NavigateToRegionLocationNoLock:
      return navigator.NavigateToLocation(TargetId, {.OpenLocation = VirtualClickOnTarget, .ZoomIn = true});
    case NavigateToFactory:
      // Find may return nothing, so an unknown factory id leaves the player where they are and the
      // step raises no error.
      if (const auto factory = definitions.Find<FactoryDefinition>(TargetId))
        navigator.NavigateToFactory(*factory, VirtualClickOnTarget);
      return;
    case NavigateToStationBuilding: return navigator.NavigateToStationBuilding();
    case NavigateToDock: return navigator.NavigateToDock();
    case NavigateToMainStationBuilding: return navigator.NavigateToMainStationBuilding();
  }
  // Reached only when Action holds a number outside the enum, because each named case returns.
  throw std::out_of_range("Action");
}
