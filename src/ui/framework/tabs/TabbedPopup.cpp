/*
 * Fills a popup with pages and a pooled button for each, and keeps one page shown. Init prepares
 * the tabs, then builds the buttons, then selects a page. The order matters: the buttons ask each
 * tab for its content, and the selection is marked on the buttons just built. A tap on a button
 * comes back to SelectTab with the tab's id.
 */
#include "ui/framework/tabs/TabbedPopup.h"

#include "app/badges/NotificationManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "utils/scene/ObjectPool.h"

namespace {

bool HasContent(const engine::Ref<PopupTab>& tab) { return tab->HasContent(); }

}  // namespace

void PopupTab::DispatchNotification() const {
  const std::string id = NotificationId.GetNotificationId();
  // Without an id the tab is not even evaluated.
  if (!id.empty()) Context()->NotificationManager->Set(id, EvaluateNotification());
}

void PopupTabButton::Init(const PopupTab& tab) {
  TabId = tab.TabId;
  Icon->Sprite = tab.ButtonIcon;
  // Set both ways, because a pooled button may come from a tab without an icon.
  Icon->Object().SetActive(static_cast<bool>(tab.ButtonIcon));
  for (const engine::Ref<engine::Text>& text : Texts)
    text->Value = LocalizationProvider::Translate(tab.ButtonTextLocaKey);
  // Only a warning: the badge is still initialised below.
  if (tab.NotificationId.GetNotificationId().empty())
    Log::Warning("Notification ID not chosen in the parent popup tab!");
  Notification->Init(tab.NotificationStyle, tab.NotificationId, tab.SecondaryNotificationId());
}

void TabbedPopup::Init(const std::optional<std::string>& defaultTab) {
  InitTabs();
  InitNavigation();
  SelectTab(defaultTab ? *defaultTab : GetDefaultTab());
}

void TabbedPopup::InitTabs() {
  for (const engine::Ref<PopupTab>& tab : Tabs) tab->Init();
}

void TabbedPopup::InitNavigation() {
  // The list is emptied as the old buttons go back to the pool, so a second opening does not add
  // to them.
  ObjectPool::ReturnInstancesToPool(std::exchange(_buttons, {}), TabButtonPrefab);
  for (const engine::Ref<PopupTab>& tab : Tabs) {
    PopupTabButton& button = ObjectPool::RetrieveInstanceFromPool(*TabButtonsParent, TabButtonPrefab);
    button.Init(*tab);
    button.SetOnClickHandler(engine::Bind<&TabbedPopup::SelectTab>(this));
    // A tab without content still gets its button, only hidden, so GetButton finds it too.
    button.Object().SetActive(tab->HasContent());
    _buttons.push_back(&button);
  }
  // Counts tabs with content, not all: of three tabs with one filled, the whole row is hidden.
  TabButtonsParent->Object().SetActive(std::ranges::count_if(Tabs, HasContent) > 1);
}

std::string TabbedPopup::GetDefaultTab() const {
  // Guards front() below, which needs at least one tab.
  if (Tabs.empty()) return {};
  const auto filled = std::ranges::find_if(Tabs, HasContent);
  return (filled != Tabs.end() ? *filled : Tabs.front())->TabId;
}

void TabbedPopup::SelectTab(const std::string& tabId) {
  for (const engine::Ref<PopupTab>& tab : Tabs) {
    // The page is activated before Show and its header read after it, so GetHeaderText can use
    // what Show has set up.
    tab->Object().SetActive(tab->TabId == tabId);
    if (tab->TabId == tabId) {
      tab->Show();
      InitHeader(*tab);
    } else {
      // Runs for each tab not chosen, also one that was not shown, so Hide must bear repeated
      // calls.
      tab->Hide();
    }
  }
  for (const engine::Ref<PopupTabButton>& button : _buttons) button->SetSelection(button->TabId == tabId);
}

void TabbedPopup::InitHeader(const PopupTab& tab) {
  const std::string own = tab.GetHeaderText();
  // The key comes from a virtual method, so a derived popup can choose its title at run time.
  Header->Value = own.empty() ? LocalizationProvider::Translate(GetHeaderLocaKey()) : own;
}

void TabbedPopup::OnClose() {
  for (const engine::Ref<PopupTab>& tab : Tabs) {
    // Each tab gets Hide and then Close, even if it was never shown.
    tab->Hide();
    tab->Close();
  }
}

engine::Ref<engine::SceneObject> TabbedPopup::GetButton(const std::string& tabId) const {
  for (const engine::Ref<PopupTabButton>& button : _buttons) {
    if (button->TabId == tabId) return &button->Object();
  }
  return {};
}
