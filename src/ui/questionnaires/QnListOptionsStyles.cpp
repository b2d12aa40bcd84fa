/*
 * Shows the chosen one of three options, either by swapping the sprite on its image or by
 * switching between two objects.
 */
#include "ui/questionnaires/QnListOptionsStyles.h"

void ThreeOptionsSwapSpritesStyleStrategy::SetDefaultStyles() {
  for (const int option : {1, 2, 3}) Show(option, _defaultSprite);
}

void ThreeOptionsSwapSpritesStyleStrategy::Show(int option, const engine::Ref<engine::Sprite>& sprite) const {
  // Options count from 1 and the array from 0, so option 3 uses index 2, and 0 returns here before
  // it could become -1.
  if (option < 1 || option > 3) return;
  std::array{_optionOneImage, _optionTwoImage, _optionThreeImage}[option - 1]->Sprite = sprite;
}

void ThreeOptionsSwitchObjectsStyleStrategy::SetDefaultStyles() {
  for (const int option : {1, 2, 3}) Show(option, false);
}

void ThreeOptionsSwitchObjectsStyleStrategy::Show(int option, bool isSelected) const {
  if (option < 1 || option > 3) return;
  const std::array defaults{_defaultOptionOneObject, _defaultOptionTwoObject, _defaultOptionThreeObject};
  const std::array selected{_selectedOptionOneObject, _selectedOptionTwoObject, _selectedOptionThreeObject};
  // The two objects of an option are set as opposites, so exactly one is active.
  defaults[option - 1]->SetActive(!isSelected);
  selected[option - 1]->SetActive(isSelected);
}
