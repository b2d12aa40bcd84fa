/*
 * Opens the story popup for a tutorial step, choosing its texts and speaker from the configured
 * fields.
 */
#include "ui/tutorial/actions/TutorialActionShowStoryDialog.h"

#include "app/presentation/PresentationContext.h"
#include "model/city/CityLoopModel.h"

void TutorialActionShowStoryDialog::Activate() {
  const engine::Ref<engine::SceneObject> masked = MaskedArea.Value();
  // The result is stored in the field, so once it is not 0 later activations skip the translation.
  if (ContractorId == 0) ContractorId = TemporaryStoryPopupCharacterToContractorId::TranslateToId(StoryPopupCharacter);
  // Both must hold: with no alternative texts, LocaCodes are shown even in an active city loop.
  const bool isGrowingCity = !GrowingCityLocaCodes.empty() && Context()->GetModel<ICityLoopModel>()->IsActive();
  Context()->PopupManager->Open<StoryPopupBehaviour>({true})->Init({
      .LocaKeys = isGrowingCity ? GrowingCityLocaCodes : LocaCodes,
      .ContractorId = ContractorId,
      .Position = PositionType,
      .DesaturateBackground = DesaturateBackground,
      .MaskedAreaTransform = masked ? masked->GetTransform().AsRect() : nullptr,
      .DisplayContractor = DisplayContractor,
  });
}
