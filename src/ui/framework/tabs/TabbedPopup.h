#pragma once
#include <compare>

#include "ui/framework/badges/NotificationBehaviour.h"
#include "ui/framework/pictures/BackgroundImageBehaviour.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/tabs/TabButtonBehaviour.h"

/// One page of a TabbedPopup.
class PopupTab : public VornethBehavior<PresentationContext> {
 public:
  std::string TabId;
  engine::Ref<engine::Sprite> ButtonIcon;
  std::string ButtonTextLocaKey;
  /// Of the badge on its button.
  ::NotificationId NotificationId;
  ::NotificationStyle NotificationStyle = ::NotificationStyle::WithoutNumber;

  /// At each opening of the popup, shown or not; so it may come before Awake.
  virtual void Init() {}
  virtual void Show() {}
  virtual void Hide() {}
  virtual void Close() {}
  /// Without content it has no button.
  virtual bool HasContent() const { return true; }
  /// Empty: the popup's own title.
  virtual std::string GetHeaderText() const { return {}; }
  /// How many things wait for the player here.
  virtual int EvaluateNotification() const { return 0; }
  /// Narrows the badge to one item.
  virtual std::string SecondaryNotificationId() const { return {}; }
  virtual std::strong_ordering CompareTo(const PopupTab* other) const {
    return other == nullptr ? std::strong_ordering::greater : TabId <=> other->TabId;
  }

  bool IsVisible() const { return Object().IsActiveSelf(); }
  /// Brings the badge up to date.
  void DispatchNotification() const;

  BOOST_DESCRIBE_CLASS(PopupTab, (), (TabId, ButtonIcon, ButtonTextLocaKey, NotificationId, NotificationStyle), (), ())
};

class PopupTabButton : public TabButtonBase {
 public:
  using OnTabSelected = engine::Delegate<const std::string&>;

  std::string TabId;
  engine::Ref<NotificationBehaviour> Notification;

  void Init(const PopupTab& tab);
  void SetOnClickHandler(OnTabSelected onClicked) { _onClicked = std::move(onClicked); }
  void OnClick() override { OnTabSelected{_onClicked}(std::string(TabId)); }

 private:
  OnTabSelected _onClicked;

  BOOST_DESCRIBE_CLASS(PopupTabButton, (TabButtonBase), (Notification), (), ())
};

/// A popup with pages and a button for each. The derived one calls Init after each opening.
class TabbedPopup : public GamePopupBehaviour {
 public:
  std::vector<engine::Ref<PopupTab>> Tabs;
  engine::Ref<engine::Text> Header;
  std::string HeaderLocaKey;
  engine::Ref<engine::Image> Background;
  engine::Ref<BackgroundImageBehaviour> BackgroundImage;
  /// Hidden unless there is a choice.
  engine::Ref<engine::RectTransform> TabButtonsParent;
  engine::Ref<PopupTabButton> TabButtonPrefab;

  /// None: the default tab.
  void Init(const std::optional<std::string>& defaultTab = std::nullopt);
  /// An id that no tab has hides them all.
  virtual void SelectTab(const std::string& tabId);
  void OnClose() override;
  /// None for an unknown id.
  engine::Ref<engine::SceneObject> GetButton(const std::string& tabId) const;

 protected:
  virtual void InitTabs();
  virtual void InitNavigation();
  /// The first one with content, else the first.
  virtual std::string GetDefaultTab() const;
  virtual std::string GetHeaderLocaKey() const { return HeaderLocaKey; }
  void InitHeader(const PopupTab& tab);

  std::vector<engine::Ref<PopupTabButton>> _buttons;

  BOOST_DESCRIBE_CLASS(TabbedPopup, (GamePopupBehaviour),
                       (Tabs, Header, HeaderLocaKey, Background, BackgroundImage, TabButtonsParent, TabButtonPrefab),
                       (), ())
};
