#pragma once
#include <typeindex>

#include "engine/core/Ref.h"
#include "engine/time/DateTime.h"

class CommandProcessor;
class Definitions;
class EventAggregator;

/// The models as the presentation sees them: to read, and to send commands to.
class IGameModelContext {
 public:
  virtual ~IGameModelContext() = default;

  virtual engine::Ref<::EventAggregator> EventAggregator() const = 0;
  /// The game data; throws before it is loaded.
  virtual const ::Definitions& Definitions() const = 0;
  virtual ::CommandProcessor& CommandProcessor() = 0;
  virtual DateTime ServerTime() const = 0;

  /// The model behind a read-only interface; empty before the player's data has been loaded.
  template <class TReadOnlyModel>
  engine::Ref<TReadOnlyModel> GetReadOnly() const {
    const ReadOnlyEntry entry = FindReadOnly(typeid(TReadOnlyModel));
    if (entry.Owner == nullptr) return {};
    return {static_cast<TReadOnlyModel*>(entry.Interface), *entry.Owner};
  }

  /// Shows ids, for developers.
  bool IsDebug = false;

 protected:
  struct ReadOnlyEntry {
    void* Interface = nullptr;
    const engine::Lived* Owner = nullptr;
  };
  virtual ReadOnlyEntry FindReadOnly(std::type_index type) const = 0;
};
