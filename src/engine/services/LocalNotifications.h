#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Listeners.h"
#include "engine/time/DateTime.h"

namespace engine {

struct LocalNotification {
  std::int32_t Id = 0;
  std::string Title;
  std::string Text;
  std::string Profile;
  DateTime Time;                   ///< on the device's clock
  std::int64_t RepeatSeconds = 0;  ///< 0: once
};
BOOST_DESCRIBE_STRUCT(LocalNotification, (), (Id, Title, Text, Profile, Time, RepeatSeconds))

/// Notices that the phone shows while the game is closed.
class LocalNotifications : public Lived {
 public:
  virtual bool IsInitialized() const = 0;
  virtual void Initialize() = 0;
  /// In place of an earlier one with this id.
  virtual void Schedule(LocalNotification notification) = 0;
  virtual void CancelAll() = 0;

  /// The player opened one.
  Listeners<const LocalNotification&> Clicked;
};

}  // namespace engine
