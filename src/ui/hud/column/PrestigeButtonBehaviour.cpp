/*
 * Shows a prestige as a HUD button while it is playable and the player's level is high enough, and
 * opens its popup on a click. Init binds the click and refreshes once; after that Update polls the
 * models on low-priority updates, so no event is needed to show or hide the button.
 */
#include "ui/hud/column/PrestigeButtonBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "model/definitions/Definitions.h"
#include "model/goals/PrestigeModel.h"
#include "model/player/PlayerModel.h"
#include "ui/popups/profile/PrestigePopupBehaviour.h"
#include "utils/time/UpdateState.h"

void PrestigeButtonBehaviour::Init() {
  BindClick();
  Refresh();
}

void PrestigeButtonBehaviour::OnEnable() {
  // With SelfInit off, Init has to be called from outside, or the click stays unbound.
  if (SelfInit) Init();
}

void PrestigeButtonBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) Refresh();
}

void PrestigeButtonBehaviour::Refresh() {
  const DateTime now = Context()->ServerTime();
  const ScreenManager& screens = *Context()->ScreenManager;  // their scene may be loaded after ours
  const bool isOnTurntable = screens.ActiveBehaviour && screens.ActiveScreen() == ScreenEnum::Turntable;
  // On the turntable screen a null prestige hides the button the same way as a missing one.
  const Shared<PrestigeData> prestige =
      isOnTurntable ? nullptr : Context()->GetModel<IPrestigeModel>()->Get(PrestigeType);
  const bool isShown = prestige && prestige->Availability.IsPlayable(now) &&
                       Context()->GetModel<IPlayerModel>()->Level() >= prestige->Definition->LevelFrom;
  ChangeButtonState(isShown);
  if (!isShown) return;

  const auto look = Context()->Definitions().Find<PresentationDefinition>(prestige->Definition->PresentationDataId);
  if (look && !look->HudSpriteId.empty()) Icon->Sprite = Context()->AssetManager->GetSprite(look->HudSpriteId);
  Timer->Value = look && look->ShowTimer ? TimerText(prestige->Availability) : " ";
}

void PrestigeButtonBehaviour::ChangeButtonState(bool isEnabled) {
  SetShown(*Panel, isEnabled);
  // A hidden button must also leave the layout, or its place in the column would stay empty.
  LayoutElement->IgnoreLayout = !isEnabled;
}

void PrestigeButtonBehaviour::OnClicked() {
  // Looked up afresh, since Refresh keeps no prestige and it may be gone by now.
  if (const Shared<PrestigeData> prestige = Context()->GetModel<IPrestigeModel>()->Get(PrestigeType))
    Context()->PopupManager->Open<PrestigePopupBehaviour>()->Init(prestige);
}
