/*
 * Plays a cinematic point with the locked or unlocked state when enabled, and listens for unlock
 * events only while something is still locked.
 */
#include "world/localmap/scenery/UnlockedContentBehaviour.h"

#include "world/camera/CinematicPoint.h"

void UnlockedContentBehaviour::OnEnable() {
  Show(false);
  if (!IsUnlocked()) RegisterEvent<&UnlockedContentBehaviour::OnContentUnlocked>();
}

void UnlockedContentBehaviour::OnDisable() { UnregisterEvent<&UnlockedContentBehaviour::OnContentUnlocked>(); }

bool UnlockedContentBehaviour::IsUnlocked() const {
  const auto contents = Context()->GetModel<IUnlockedContentModel>();
  // A single id, when set, decides alone and the list is not asked.
  return UnlockedContentId != 0 ? contents->IsUnlocked(UnlockedContentId) : contents->AreUnlocked(UnlockedContentIds);
}

void UnlockedContentBehaviour::Show(bool waitForCamera) {
  if (CinematicPoint) CinematicPoint->Play(IsUnlocked() ? 1 : 0, waitForCamera);
}

void UnlockedContentBehaviour::OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event) {
  const bool isAwaited = (UnlockedContentId != 0 && event.UnlockId == UnlockedContentId) ||
                         std::ranges::count(UnlockedContentIds, event.UnlockId) > 0;
  // With a list of 4 and 7, the event for 4 plays nothing while 7 is locked; the event for 7 then
  // does.
  if (isAwaited && IsUnlocked()) Show(true);
}
