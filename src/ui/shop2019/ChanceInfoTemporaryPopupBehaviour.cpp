/*
 * Fills the popup's preset container entries when it opens, looking up each id in the definitions
 * and hiding the entry if no such container exists.
 */
#include "ui/shop2019/ChanceInfoTemporaryPopupBehaviour.h"

#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/popups/containers/ContainerChanceElementBehaviour.h"

void ChanceInfoTemporaryPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  for (const ContainerProperties& entry : Containers) {
    const auto container = Context()->Definitions().Find<ContainerDefinition>(entry.ContainerId);
    // Set both ways, so an entry hidden on an earlier opening can return.
    entry.PropertiesRoot->SetActive(static_cast<bool>(container));
    if (container) entry.ContainerChance->Init(*container);
  }
}
