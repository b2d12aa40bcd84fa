/*
 * Runs one category button of the shop: Init fills it from a category row and looks up its two
 * badges, a tap is passed on to the owner, and tweens show the highlight. A tap does not highlight
 * the button by itself; that waits until the owner calls SetSelected.
 */
#include "ui/shop/ShopCategoryButtonBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/ui/InterfaceTweens.h"
#include "model/definitions/TabDefinition.h"
#include "model/shop/ShopModel.h"

ButtonNotifications ShopButtonNotifications::Of(ShopCategory category) const {
  // The projection compares the ShopCategory member of each entry. If a category is listed twice,
  // the first entry wins.
  const auto found = std::ranges::find(shopNotificationsList, category, &CategoryButtonNotifications::ShopCategory);
  return found != shopNotificationsList.end() ? found->ButtonNotifications : ButtonNotifications();
}

void ShopCategoryButtonBehaviour::Init(const Row<ShopCategoryDefinition>& category,
                                       engine::Delegate<std::int32_t> onSelected) {
  _category = category;
  _onSelected = std::move(onSelected);
  const auto tab = Context()->Definitions().Get<TabDefinition>(category->TabId);
  _nameText->Value = LocalizationProvider::Translate(tab->NameLocaKey);
  _iconImage->Sprite = Context()->AssetManager->GetSprite(tab->SpriteId);
  _button->OnClick.Set(engine::Bind<&ShopCategoryButtonBehaviour::OnSelect>(this));
  // It may have stood for another category, and that one's highlight is no visit to this one.
  if (std::exchange(_isSelected, false)) ShowSelection(0);

  // The TabId doubles as the number of the ShopCategory, so a row with TabId 4 gets the badges
  // listed for Gem.
  const auto [top, bottom] = _shopButtonNotificationsConfig->Of(static_cast<ShopCategory>(category->TabId));
  _notificationGreen->Init(top.NotificationStyle, top.NotificationId);
  _notificationRed->Init(bottom.NotificationStyle, bottom.NotificationId);
}

void ShopCategoryButtonBehaviour::OnSelect() {
  // A tap on the highlighted button makes no sound and starts no scroll.
  if (_isSelected) return;
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::ok_clicked);
  _onSelected(_category->TabId);
}

void ShopCategoryButtonBehaviour::SetSelected(bool isSelected) {
  // The new state is stored and the old one compared in a single step. Scrolling calls this again
  // and again with the same value, and those calls must not restart the tweens or repeat the
  // event.
  if (std::exchange(_isSelected, isSelected) == isSelected) return;
  ShowSelection(0.25f);
  if (!isSelected) TriggerEventAsync(ShopModel::OnShopCategoryVisitedEvent{{}, _category->TabId});
}

void ShopCategoryButtonBehaviour::ShowSelection(float seconds) {
  engine::Image& rim = *_button->GetComponent<engine::Image>();
  // Tweens that still run from the last change have to go first, or old and new ones would pull at
  // the same scale and color.
  engine::KillTweens(_button->GetTransform());
  engine::KillTweens(rim);
  engine::TweenScale(_button->GetTransform(), engine::Vector3(_isSelected ? 1.5f : 1.0f), seconds).Start();
  engine::TweenColor(rim, _isSelected ? engine::Color{1, 1, 1, 1} : engine::Color{0, 0, 0, 1}, seconds).Start();
}
