/*
 * Opens, finds and closes popups through the parent behaviour that the scene registers. Calls by
 * name first turn it into a class id and then take the same path as calls by type, which ends in
 * the parent's lookup. Opening and closing are left to the popup's own handlers. Work on several
 * popups runs over a copied list of the active ones, sorted by sibling index where stacking
 * matters. RegisterBehaviour has to come first, since Parent throws without it.
 */
#include "app/screens/PopupManager.h"

#include "ui/framework/popups/PopupParentBehaviour.h"

using Popup = engine::Ref<PopupBehaviour>;

namespace {

// An unknown name throws here, before the parent is asked for anything.
std::type_index ClassNamed(std::string_view name) {
  const engine::ComponentClass* found = engine::FindComponentClass(name);
  if (found == nullptr) throw std::runtime_error("There is no popup class " + std::string(name));
  return found->Id;
}

}  // namespace

PopupManager::PopupManager(PresentationContext& context) : Manager(context) {
  PopupManagerProvider::RegisterPopupManager(*this);
}

void PopupManager::RegisterBehaviour(PopupParentBehaviour& behaviour) { _parent = &behaviour; }

PopupParentBehaviour& PopupManager::Parent() const {
  if (!_parent) throw std::runtime_error("There is no active PopupParentBehaviour in the scene");
  return *_parent;
}

Popup PopupManager::Get(std::type_index type) const { return Parent().GetPopupOfType(type); }

Popup PopupManager::Get(std::string_view typeName) const { return Get(ClassNamed(typeName)); }

Popup PopupManager::Open(std::type_index type, const PopupArgs& args) {
  const Popup popup = Get(type);
  popup->OnOpenPopup(args);
  return popup;
}

Popup PopupManager::Open(std::string_view typeName, const PopupArgs& args) { return Open(ClassNamed(typeName), args); }

Popup PopupManager::Close(std::type_index type) {
  const Popup popup = Get(type);
  popup->OnClosePopup();
  return popup;
}

// With A, B and C visible at sibling indices 0, 1 and 2, asking for B closes C, then returns at B
// and leaves A alone.
void PopupManager::CloseUntil(std::type_index type) {
  for (const Popup& popup : VisibleFromTheTop()) {
    if (popup->Class().Id == type) return;
    popup->OnClosePopup();
  }
}

// Uses FindInstance instead of Get because it may come back empty, which counts as not visible.
bool PopupManager::IsVisible(std::type_index type) const {
  const Popup popup = Parent().FindInstance(type);
  return popup && popup->IsActiveAndEnabled();
}

std::vector<Popup> PopupManager::GetVisibleInstances() const {
  std::vector<Popup> visible;
  for (const Popup& popup : Parent().PopupControllers) {
    if (popup && popup->IsActiveAndEnabled()) visible.push_back(popup);
  }
  return visible;
}

std::vector<Popup> PopupManager::VisibleFromTheTop() const {
  std::vector<Popup> visible = GetVisibleInstances();
  // Descending order puts the highest sibling index first; equal indices keep the order of the
  // parent's list.
  std::ranges::stable_sort(visible, std::greater(), [](const Popup& popup) { return popup->Object().SiblingIndex(); });
  return visible;
}

Popup PopupManager::GetActualInstance() const {
  const std::vector<Popup> visible = VisibleFromTheTop();
  return visible.empty() ? Popup() : visible.front();
}

bool PopupManager::CloseActual() {
  const Popup popup = GetActualInstance();
  if (!popup) return false;
  popup->OnClosePopup();
  return true;
}

void PopupManager::CloseAll() {
  // The list is a copy, so a handler may change the parent's list during the loop; a popup that
  // becomes visible meanwhile is not added to it.
  for (const Popup& popup : GetVisibleInstances()) popup->OnClosePopup();
}
