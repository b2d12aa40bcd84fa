/*
 * Shows the city shop button as locked or open by the player's level, and answers a click with the
 * shop or with a text naming the level needed. A level-up redraws the icon; a stored building only
 * sets a flag, which the next OnEnable turns into an animation.
 */
#include "ui/hud/buttons/CityShopButtonBehaviour.h"

#include "app/presentation/CityManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"

void CityShopButtonBehaviour::Start() {
  UpdateButton();
  RegisterEvent<&CityShopButtonBehaviour::OnLevelUp>();
  RegisterEvent<&CityShopButtonBehaviour::OnBuildingStored>();
}

void CityShopButtonBehaviour::OnEnable() {
  // Reading the flag also clears it, so several buildings stored in between play the animation
  // once.
  if (std::exchange(_animateMoveToInventory, false)) MainAnimator->Play(AnimBuildingToStorage);
}

bool CityShopButtonBehaviour::IsLocked() const {
  return Context()->GetModel<IPlayerModel>()->Level() < Context()->Definitions().GetFirstCityBuildingsUnlockLevel();
}

void CityShopButtonBehaviour::UpdateButton() { ButtonIcon->Sprite = IsLocked() ? ButtonDisabled : ButtonEnabled; }

void CityShopButtonBehaviour::OnClicked() {
  if (!IsLocked()) return Context()->CityManager->OpenCityShopPopup(CityShopCategoryOrder::Shop, -1);
  const std::int32_t level = Context()->Definitions().GetFirstCityBuildingsUnlockLevel();
  FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI078", level), 2);
}
