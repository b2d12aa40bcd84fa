#include "ui/tutorial/actions/TutorialActionShowStoryDialog.h"

#include "app/presentation/PresentationContext.h"

void TutorialActionShowStoryDialog::Activate() {
  const engine::Ref<engine::SceneObject> masked = MaskedArea.Value();
  if (ContractorId == 0) ContractorId = TemporaryStoryPopupCharacterToContractorId::TranslateToId(StoryPopupCharacter);
  Context()->PopupManager->Open<StoryPopupBehaviour>({true})->Init({
      .LocaKeys = LocaCodes,
      .ContractorId = ContractorId,
      .Position = PositionType,
      .DesaturateBackground = DesaturateBackground,
      .MaskedAreaTransform = masked ? masked->GetTransform().AsRect() : nullptr,
      .DisplayContractor = DisplayContractor,
  });
}
