/*
 * Pairs shop categories with a top and a bottom badge, and declares the button that shows them.
 * The asset holds the pairs as a list and is asked for one category at a time. The button keeps
 * the row it stands for, a callback to its owner and whether it is highlighted; it reports taps
 * through the callback, and the owner sets the highlight in return.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/core/Delegate.h"
#include "engine/resources/Asset.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/ShopCategoryDefinition.h"
#include "ui/framework/badges/NotificationBehaviour.h"
#include "ui/shop/ShopCategory.h"

// The members carry the names of their types, so the types are written with a leading ::, which
// keeps them apart from the members inside the struct.
struct ButtonNotification {
  ::NotificationStyle NotificationStyle = ::NotificationStyle::WithCumulativeNumber;
  ::NotificationId NotificationId;
};
BOOST_DESCRIBE_STRUCT(ButtonNotification, (), (NotificationStyle, NotificationId))

struct ButtonNotifications {
  // The order of the two members matters: the button's Init unpacks them by position and gives the
  // first to the green badge, the second to the red one.
  ButtonNotification TopNotification;
  ButtonNotification BottomNotification;
};
BOOST_DESCRIBE_STRUCT(ButtonNotifications, (), (TopNotification, BottomNotification))

struct CategoryButtonNotifications {
  ::ShopCategory ShopCategory = ::ShopCategory::SpecialOffer;
  ::ButtonNotifications ButtonNotifications;
};
BOOST_DESCRIBE_STRUCT(CategoryButtonNotifications, (), (ShopCategory, ButtonNotifications))

/// Which badges the button of each category has.
class ShopButtonNotifications : public engine::Asset {
 public:
  std::vector<CategoryButtonNotifications> shopNotificationsList;

  /// A category that is not listed has none.
  ButtonNotifications Of(ShopCategory category) const;

  BOOST_DESCRIBE_CLASS(ShopButtonNotifications, (), (shopNotificationsList), (), ())
};

/// Leads to a section of the scrolling shop. That counts as visited when its button loses the highlight.
class ShopCategoryButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  // The callback receives the TabId of the category, not its row.
  void Init(const Row<ShopCategoryDefinition>& category, engine::Delegate<std::int32_t> onSelected);
  const Row<ShopCategoryDefinition>& Category() const { return _category; }
  bool IsSelected() const { return _isSelected; }
  // Going from true to false raises the visited event; going to true, or repeating the present
  // state, does not.
  void SetSelected(bool isSelected);

 private:
  void OnSelect();
  // Draws whatever _isSelected says, so that must be set before the call. With 0 seconds it serves
  // as a reset without a visible transition.
  void ShowSelection(float seconds);

  engine::Ref<engine::Text> _nameText;
  engine::Ref<engine::Image> _iconImage;
  engine::Ref<engine::Button> _button;
  engine::Ref<ShopButtonNotifications> _shopButtonNotificationsConfig;
  engine::Ref<NotificationBehaviour> _notificationGreen;
  engine::Ref<NotificationBehaviour> _notificationRed;
  Row<ShopCategoryDefinition> _category;
  engine::Delegate<std::int32_t> _onSelected;
  // A tap only reads this. It changes in SetSelected and is cleared by Init.
  bool _isSelected = false;

  // Just the references to parts and the badge asset are described. The category, the callback and
  // the highlight are run-time state that Init sets.
  BOOST_DESCRIBE_CLASS(ShopCategoryButtonBehaviour, (), (), (),
                       (_nameText, _iconImage, _button, _shopButtonNotificationsConfig, _notificationGreen,
                        _notificationRed))
};
