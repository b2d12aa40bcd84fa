/*
 * Keeps the scheduled notices in memory and writes the whole list as indented JSON after each
 * change.
 */
#include "engine/services/local/LocalNotificationList.h"

#include <boost/json.hpp>

#include "engine/files/Files.h"
#include "reflect/Json.h"

namespace engine {

void LocalNotificationList::Schedule(LocalNotification notification) {
  // Erasing by id before adding keeps ids unique; a replacement moves to the end of the list.
  std::erase_if(_scheduled, [&](const LocalNotification& other) { return other.Id == notification.Id; });
  _scheduled.push_back(std::move(notification));
  Save();
}

void LocalNotificationList::CancelAll() {
  _scheduled.clear();
  Save();
}

void LocalNotificationList::Save() const {
  const boost::json::value list = reflect::ToJson(reflect::TypeOf<std::vector<LocalNotification>>(), &_scheduled);
  Guard("Notifications", [&] { WriteFile(_file, reflect::ToIndentedText(list)); });
}

}  // namespace engine
