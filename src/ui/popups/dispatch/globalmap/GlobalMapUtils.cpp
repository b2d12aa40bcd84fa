/*
 * Answers questions about regions and destinations from the shared presentation context, so
 * callers need not pass one in. The functions keep no state and read definitions or models afresh
 * on each call. TravelTo builds on IsVisited to tell the navigation whether this is a first visit.
 */
#include "ui/popups/dispatch/globalmap/GlobalMapUtils.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/RegionDefinition.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/regions/RegionModel.h"

using namespace GameSettingConst;

namespace GlobalMapUtils {
namespace {

// Borrows the behaviours' static context, which must exist before the functions below are called.
PresentationContext& Presentation() { return *VornethBehavior<PresentationContext>::Context(); }

}  // namespace

std::int32_t MaxLevel() {
  return Presentation().Definitions().GetGameSettingIntOrDefault(MODULE_PLAYER, MAX_LEVEL, AnyLevel);
}

bool IsVisited(std::int32_t regionId) { return Presentation().GetModel<IRegionModel>()->IsVisited(regionId); }

// A destination without a custom unlock never waits, and the model is not asked about it.
bool AwaitsUnlock(const DestinationDefinition& destination) {
  return destination.HasCustomUnlock() &&
         !Presentation().GetModel<IUnlockedContentModel>()->IsUnlocked(destination.UnlockedBy);
}

std::string ProgressText(const Shared<RegionProgressionData>& progression) {
  // Null progression counts as no progress and reads 0%.
  const float progress = progression ? progression->GetProgress() : 0;
  // The cast drops the fraction: 0.456 becomes 45%.
  return LocalizationProvider::Translate("GUI469", fmt::format("{}%", static_cast<int>(progress * 100)));
}

void TravelTo(const Row<RegionDefinition>& region) {
  Presentation().ScreenNavigatorManager->NavigateToRegion(*region, ScreenInitParameters::UseTransition::Yes,
                                                          !IsVisited(region->Id));
}

}  // namespace GlobalMapUtils
