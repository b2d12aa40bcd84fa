/*
 * Shows the quest log button while the map of a region with a visible definition is on screen, and
 * opens that region's log on a click. The check runs at the start, on screen changes and on
 * low-priority updates, and once more on a click.
 */
#include "ui/hud/buttons/QuestLogButtonPanelBehavior.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenInitParameters.h"
#include "model/regions/RegionModel.h"
#include "ui/hud/HudNavigation.h"
#include "ui/popups/quests/QuestLogPopupBehaviour.h"
#include "utils/time/UpdateState.h"

void QuestLogButtonPanelBehavior::Awake() {
  QuestLogButton->OnClick.Set(engine::Bind<&QuestLogButtonPanelBehavior::OnClicked>(this));
  CheckAndSetActive();
  RegisterEvent<&QuestLogButtonPanelBehavior::OnScreenChanged>();
}

void QuestLogButtonPanelBehavior::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) CheckAndSetActive();
}

bool QuestLogButtonPanelBehavior::ShouldBeActive() { return HudNavigation::ShownRegionId(*Context()).has_value(); }

void QuestLogButtonPanelBehavior::CheckAndSetActive() {
  // Leaves before the id is dereferenced below, which needs a value.
  if (!ShouldBeActive()) return Content->SetActive(false);
  const auto region = Context()->GetModel<IRegionModel>()->GetRegionById(*HudNavigation::ShownRegionId(*Context()));
  // Null tests come first; an unknown region simply hides the button.
  Content->SetActive(region && region->Definition && region->Definition->IsVisible);
}

void QuestLogButtonPanelBehavior::OnClicked() {
  CheckAndSetActive();  // it stays for some frames on the map of a region without quests
  if (!Content->IsActiveSelf()) return;
  // Content is still active here, so the check just made has found a region id.
  Context()->PopupManager->Open<QuestLogPopupBehaviour>()->Init(*HudNavigation::ShownRegionId(*Context()));
}
