/*
 * Keeps one JSON tree in memory, writes all of it to a file after each change and finds news for
 * listeners by comparison. Listen and Write start Tell, which queries the tree again, compares the
 * result with what the listener already knows and, a turn later, passes on the differences that
 * its kind asks for. Listeners are held weakly, so dropping the Listening ends the notices.
 */
#include "engine/services/local/LocalRealtimeStore.h"

#include <fmt/format.h>

#include <algorithm>
#include <boost/json.hpp>
#include <charconv>

#include "engine/time/DateTime.h"
#include "reflect/Json.h"

namespace engine {
namespace {

namespace json = boost::json;

constexpr std::size_t KeyLength = 16;

// "rooms/guild_chat/7" gives three parts; an empty part, as in "a//b", throws.
std::vector<std::string> PartsOf(const std::string& path) {
  std::vector<std::string> parts;
  std::istringstream stream(path);
  for (std::string part; std::getline(stream, part, '/');) {
    if (part.empty()) throw std::invalid_argument("No place in the store: \"" + path + "\"");
    parts.push_back(part);
  }
  return parts;
}

/// The greatest that NewKey has given to a record below this place.
std::int64_t LastKeyBelow(const json::value& place) {
  std::int64_t last = 0;
  for (const json::key_value_pair& child : place.get_object()) {
    if (!child.value().is_object()) continue;
    const json::object& members = child.value().get_object();
    const std::string_view key = child.key();
    std::int64_t number = 0;
    // A child that holds objects itself is a branch to descend into; one without is a record,
    // whose key may have come from NewKey.
    if (std::ranges::any_of(members, [](const auto& member) { return member.value().is_object(); })) {
      number = LastKeyBelow(child.value());
    } else if (key.size() == KeyLength) {
      std::from_chars(key.data(), key.data() + key.size(), number, 16);
    }
    last = std::max(last, number);
  }
  return last;
}

}  // namespace

LocalRealtimeStore::LocalRealtimeStore(const std::filesystem::path& folder)
    : _file(folder / "realtime.json"),
      _root(std::make_unique<json::value>(_file.Read())),
      _lastKey(LastKeyBelow(*_root)) {}

LocalRealtimeStore::~LocalRealtimeStore() = default;

std::string LocalRealtimeStore::NewKey() {
  // Adding 1 keeps keys rising when two fall on the same tick or the clock is set back: after 100,
  // a clock at 90 gives 101.
  _lastKey = std::max(_lastKey + 1, DateTime::UtcNow().Ticks());
  // Leading zeros make text order equal to number order, which the sorting in Find needs: 255
  // becomes "00000000000000ff".
  return fmt::format("{:0{}x}", _lastKey, KeyLength);
}

Task<> LocalRealtimeStore::Write(std::string path, std::string text) {
  json::value written = reflect::ParseJson(text);
  json::value* place = _root.get();
  // PartsOf checks the whole path before the first step, so a bad one leaves the tree as it was.
  for (const std::string& part : PartsOf(path)) {
    if (!place->is_object()) place->emplace_object();
    place = &place->get_object()[part];
  }
  *place = std::move(written);
  _file.Write(*_root);
  std::erase_if(_listeners, [](const auto& listener) { return listener.expired(); });
  for (const std::weak_ptr<Listener>& listener : _listeners) Tell(listener).Forget();
  return Delay(0);
}

Task<std::vector<RealtimeStore::Entry>> LocalRealtimeStore::Read(Query query) {
  const Task<> turn = Delay(0);
  co_await turn;
  co_return Find(query);
}

RealtimeStore::Listening LocalRealtimeStore::Listen(Change change, Query query, Delegate<const Notice&> callback) {
  auto listener = std::make_shared<Listener>(Listener{change, std::move(query), std::move(callback), {}});
  // What is there already is news, unless only changes of it count.
  if (change == Change::ChildChanged) {
    for (const Entry& entry : Find(listener->Of)) listener->Known[entry.Key] = entry.Json;
  }
  _listeners.push_back(listener);
  Tell(listener).Forget();
  return listener;
}

Task<> LocalRealtimeStore::Tell(std::weak_ptr<Listener> told) {
  std::vector<Entry> news;
  {
    // The block ends before the wait, so that this task does not itself keep a dropped listening
    // alive.
    const std::shared_ptr<Listener> listener = told.lock();
    for (const Entry& entry : listener->On == Change::Value ? FindValue(listener->Of.Path) : Find(listener->Of)) {
      const auto [known, isNew] = listener->Known.try_emplace(entry.Key, entry.Json);
      // The exchange stores the new text and returns the old one, so one step both compares and
      // remembers.
      const bool isChanged = !isNew && std::exchange(known->second, entry.Json) != entry.Json;
      // A child that is new to a ChildChanged listener is only remembered; its next change is
      // reported. For ChildAdded with Last = 2, adding key 4 to 1, 2 and 3 finds 3 and 4, of which
      // only 4 is new.
      if (listener->On == Change::ChildAdded ? isNew : listener->On == Change::Value ? isNew || isChanged : isChanged) {
        news.push_back(entry);
      }
    }
  }
  if (news.empty()) co_return;
  const Task<> turn = Delay(0);
  co_await turn;
  for (const Entry& entry : news) {
    // Locked anew for each entry, because a callback may drop the listening; the remaining news is
    // then not delivered.
    if (const std::shared_ptr<Listener> listener = told.lock()) listener->Callback({entry, {}});
  }
}

const json::value* LocalRealtimeStore::At(const std::string& path) const {
  const json::value* place = _root.get();
  for (const std::string& part : PartsOf(path)) {
    const json::object* object = place->if_object();
    place = object == nullptr ? nullptr : object->if_contains(part);
    if (place == nullptr) return nullptr;
  }
  return place;
}

std::vector<RealtimeStore::Entry> LocalRealtimeStore::FindValue(const std::string& path) const {
  const json::value* value = At(path);
  return {{PartsOf(path).back(), value == nullptr ? "null" : reflect::ToText(*value)}};
}

std::vector<RealtimeStore::Entry> LocalRealtimeStore::Find(const Query& query) const {
  std::vector<Entry> entries;
  const json::value* value = At(query.Path);
  if (value == nullptr || !value->is_object()) return entries;
  for (const json::key_value_pair& child : value->get_object()) {
    if (query.EndAt.empty() || child.key() <= query.EndAt) {
      entries.push_back({child.key(), reflect::ToText(child.value())});
    }
  }
  std::sort(entries.begin(), entries.end(), [](const Entry& left, const Entry& right) { return left.Key < right.Key; });
  const auto surplus = [&](std::size_t limit) {
    // Five entries and a limit of 2 give a surplus of 3, cut from the end for First and from the
    // front for Last; 0 means no limit.
    return static_cast<std::ptrdiff_t>(limit == 0 || limit >= entries.size() ? 0 : entries.size() - limit);
  };
  entries.erase(entries.end() - surplus(query.First), entries.end());
  entries.erase(entries.begin(), entries.begin() + surplus(query.Last));
  return entries;
}

}  // namespace engine
