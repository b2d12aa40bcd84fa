#include <atomic>
#include <unordered_map>

#include "framework/events/IEvent.h"

namespace {

struct Catalogue {
  std::vector<const EventType*> All;
  std::unordered_map<std::string_view, const EventType*> Full;
  std::unordered_map<std::string_view, const EventType*> Short;  // none when several types share the name
};

Catalogue& TheCatalogue() {
  static Catalogue catalogue;
  return catalogue;
}

}  // namespace

const EventType& detail::MakeEventType(const std::type_info& id, std::initializer_list<EventType::Group> groups,
                                       const void* (*empty)()) {
  static std::atomic<std::size_t> next = 0;
  return *new EventType{reflect::NameOf(id), next++, groups, empty};
}

std::string_view EventType::ShortName() const {
  const std::string_view name = Name;
  const std::size_t colon = name.rfind("::");
  return colon == std::string_view::npos ? name : name.substr(colon + 2);
}

bool EventType::IsA(const EventType& other) const {
  return this == &other ||
         std::any_of(Groups.begin(), Groups.end(), [&](const Group& group) { return group.Type == &other; });
}

const void* EventType::As(const EventType& other, const void* event) const {
  if (this == &other) return event;
  for (const Group& group : Groups) {
    if (group.Type == &other) return static_cast<const char*>(event) + group.Offset;
  }
  return nullptr;
}

void EventCatalogue::Add(const EventType& type) {
  Catalogue& catalogue = TheCatalogue();
  if (!catalogue.Full.try_emplace(type.Name, &type).second) return;
  catalogue.All.push_back(&type);
  const auto [place, added] = catalogue.Short.try_emplace(type.ShortName(), &type);
  if (!added) place->second = nullptr;
}

const EventType* EventCatalogue::Find(std::string_view name) {
  const Catalogue& catalogue = TheCatalogue();
  if (const auto full = catalogue.Full.find(name); full != catalogue.Full.end()) return full->second;
  const auto found = catalogue.Short.find(name);
  return found == catalogue.Short.end() ? nullptr : found->second;
}

const std::vector<const EventType*>& EventCatalogue::All() { return TheCatalogue().All; }
