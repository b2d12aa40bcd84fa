#pragma once
#include <functional>
#include <string>
#include <vector>

#include "app/presentation/PresentationContext.h"

/// Keeps the numbers of some badges up to date: it counts when it is made, and again after each event that it names.
/// Counting changes nothing: what was seen or taken is remembered elsewhere.
class NotificationHelper : public engine::Lived {
 public:
  explicit NotificationHelper(PresentationContext& context) : _context(context) {}

  virtual void UpdateModel() = 0;
  void Dispose();

 protected:
  PresentationContext& Context() const { return _context; }
  template <class T>
  engine::Ref<T> Model() const {
    return _context.GetModel<T>();
  }
  void Set(const std::string& badgeId, std::int32_t value) const;

  /// For what comes and goes with time, of which no event tells.
  void RefreshEverySecond();
  template <Event... E>
  void RefreshOn() {
    (Listen(engine::Bind<&NotificationHelper::OnChanged<E>>(this)), ...);
  }
  template <Event E>
  void Listen(const EventHandler<E>& handler) {
    _context.EventAggregator()->Register<E>(handler);
    _unregistrations.push_back([handler](EventAggregator& events) { events.Unregister<E>(handler); });
  }

 private:
  template <Event E>
  void OnChanged(const E&) {
    UpdateModel();
  }

  PresentationContext& _context;
  std::vector<std::function<void(EventAggregator&)>> _unregistrations;
};
