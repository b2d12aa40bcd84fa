/*
 * Registers the two shop popups, the chance popup, the category button and the train part;
 * RegisterShop2019 names the same five among its own.
 */
#include "ui/popups/containers/ContainerChanceElementBehaviour.h"
#include "ui/shop2019/ChanceInfoTemporaryPopupBehaviour.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"

void RegisterUiShop2019() {
  engine::RegisterComponents<ChanceInfoTemporaryPopupBehaviour, Shop2019CategoryButtonBehaviour,
                             ShopDetailPopup2019Behaviour, ShopPopup2019Behaviour, TrainPartBehaviour>();
}
