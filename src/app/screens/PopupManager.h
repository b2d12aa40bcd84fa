#pragma once
#include <typeindex>

#include "app/presentation/Manager.h"
#include "ui/framework/popups/PopupBehaviour.h"

class PopupParentBehaviour;

/// Opens, finds and closes popups by their exact class; there is one of each. Who opens one fills it:
///
///   Context()->PopupManager->Open<DepotPopupBehaviour>()->Init(trainId);
///
/// Everything here throws while no scene has a popup layer.
class PopupManager : public Manager {
 public:
  explicit PopupManager(PresentationContext& context);

  void RegisterBehaviour(PopupParentBehaviour& behaviour);
  bool HasActiveBehaviour() const { return static_cast<bool>(_parent); }

  /// Open or not; made from its template the first time.
  template <std::derived_from<PopupBehaviour> T>
  engine::Ref<T> Get() const {
    return static_cast<T*>(Get(typeid(T)).get());
  }
  template <std::derived_from<PopupBehaviour> T>
  engine::Ref<T> Open(const PopupArgs& args = {}) {
    return static_cast<T*>(Open(typeid(T), args).get());
  }
  template <std::derived_from<PopupBehaviour> T>
  engine::Ref<T> Close() {
    return static_cast<T*>(Close(typeid(T)).get());
  }
  /// Closes those above it; all when it is not visible.
  template <std::derived_from<PopupBehaviour> T>
  void CloseUntil() {
    CloseUntil(typeid(T));
  }
  /// Also while it closes. Asking loads nothing.
  template <std::derived_from<PopupBehaviour> T>
  bool IsVisible() const {
    return IsVisible(typeid(T));
  }
  /// Opens it unless it is open already.
  template <std::derived_from<PopupBehaviour> T>
  engine::Ref<T> Show(bool closeAll = false) {
    if (IsVisible<T>() && !Get<T>()->IsClosing()) return Get<T>();
    if (closeAll) CloseAll();
    return Open<T>();
  }

  engine::Ref<PopupBehaviour> Get(std::type_index type) const;
  engine::Ref<PopupBehaviour> Get(std::string_view typeName) const;
  engine::Ref<PopupBehaviour> Open(std::type_index type, const PopupArgs& args = {});
  engine::Ref<PopupBehaviour> Open(std::string_view typeName, const PopupArgs& args = {});
  engine::Ref<PopupBehaviour> Close(std::type_index type);
  void CloseUntil(std::type_index type);
  bool IsVisible(std::type_index type) const;

  /// In the order in which they were made.
  std::vector<engine::Ref<PopupBehaviour>> GetVisibleInstances() const;
  bool IsAnyVisibleInstance() const { return !GetVisibleInstances().empty(); }
  /// The topmost visible one; may be none.
  engine::Ref<PopupBehaviour> GetActualInstance() const;
  /// Says whether there was one.
  bool CloseActual();
  void CloseAll();

 private:
  PopupParentBehaviour& Parent() const;
  std::vector<engine::Ref<PopupBehaviour>> VisibleFromTheTop() const;

  engine::Ref<PopupParentBehaviour> _parent;
};
