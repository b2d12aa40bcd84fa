/*
 * Keeps all players in one JSON file and lets one process at a time use it. The constructor
 * resolves the path and locks a second file beside it; Write first checks that the locked file is
 * still the one at that path. Reading is strict: the text becomes records, the records become JSON
 * again, and the two are compared, so that a later Write drops nothing the file held.
 * RequireStorable puts one player through the same round trip in memory. An empty path switches
 * off locking, reading and writing alike.
 */
#include "server/StateFile.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <pwd.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <boost/json.hpp>
#include <set>

#include "backend/requests/ResponseData.h"
#include "engine/files/Files.h"
#include "model/core/InitialData.h"
#include "reflect/Json.h"
#include "server/Records.h"
#include "server/Refusal.h"

namespace server {
namespace {

/// Of what a player has. Nobody gets there by playing: it is room for 70,000 trains.
constexpr std::size_t LargestRecord = 20'000'000;

/// Beside the file, which is another one after each writing.
std::string LockOf(const std::filesystem::path& path) { return path.string() + ".lock"; }

// Device and inode together tell a file apart, whatever its name. When either side cannot be
// examined, such as a path that is gone, the answer is false.
bool IsSameFile(int handle, const std::string& path) {
  struct stat held {};
  struct stat found {};
  return ::fstat(handle, &held) == 0 && ::stat(path.c_str(), &found) == 0 && held.st_dev == found.st_dev &&
         held.st_ino == found.st_ino;
}

// A user id without an entry gives null; the number then stands in, which chown takes as well.
std::string NameOf(uid_t user) {
  const passwd* const entry = ::getpwuid(user);
  return entry != nullptr ? entry->pw_name : std::to_string(user);
}

/// As after a game that was started with sudo.
void RequireOwn(const std::string& path) {
  struct stat found {};
  // The order matters: errno has to be looked at before stat can change it. Anything but a file of
  // somebody else that refuses to be read is left to the reading itself.
  if (::access(path.c_str(), R_OK) == 0 || errno != EACCES || ::stat(path.c_str(), &found) != 0) return;
  if (found.st_uid == ::geteuid()) return;
  throw std::runtime_error(fmt::format(
      "The saved games are in {}, but the file belongs to {}, and you may not read it. To get it back: sudo "
      "chown {} '{}'",
      path, NameOf(found.st_uid), NameOf(::geteuid()), path));
}

/// Whatever the file has and the records made of it have not would be gone with the next writing. No member has left
/// the records so far: one that does has to pass here, for the players of older versions.
void RequireKept(const json::value& found, const json::value* kept, const std::string& place) {
  // A null in the file holds nothing that could be lost, as long as the records would write null
  // or nothing there.
  if (found.is_null() && (kept == nullptr || kept->is_null())) return;
  if (kept == nullptr) throw reflect::JsonError(place + " is not known to this version of the game");
  // The records have a value here that the file did not give, so it is a default.
  if (found.is_null()) throw reflect::JsonError(place + " is empty");
  // Lists are compared by position and objects by name. Of plain values only their presence
  // counts, not what they are.
  if (found.is_array() && kept->is_array()) {
    std::size_t index = 0;
    for (const json::value& item : found.get_array()) {
      const json::value* other = kept->get_array().if_contains(index);
      if (other != nullptr) RequireKept(item, other, fmt::format("{}[{}]", place, index));
      ++index;
    }
  } else if (found.is_object() && kept->is_object()) {
    for (const auto& [name, member] : found.get_object()) {
      // The place grows on the way down, for the error text: from "" to "Players", to
      // "Players[0]", to "Players[0].Name" for a member Name. The outermost one gets no dot in
      // front.
      RequireKept(member, kept->get_object().if_contains(name),
                  fmt::format("{}{}{}", place, place.empty() ? "" : ".", std::string_view(name)));
    }
  }
}

// A section is held as a plain JSON tree, so comparing the whole document finds every member of it
// kept. Only loading it into its model's type and writing it out again shows what the models would
// drop.
void RequireSections(const Player& player) {
  for (const auto& [name, section] : player.Sections) {
    InitialData data;
    if (!data.Add(name, section.Get())) throw reflect::JsonError(name + " is not known to this version of the game");
    const reflect::Value kept = data.Find(name);
    const json::value written = ToBackendJson(*kept.GetType(), kept.Data());
    RequireKept(section.Get(), &written, name);
  }
}

/// Elsewhere a null, a missing and a misspelt member leave the default. Here that would soon be written over what the
/// players have.
State ReadStrictly(const std::string& text) {
  const json::value document = reflect::ParseJson(text);
  const json::value* players = document.is_object() ? document.get_object().if_contains("Players") : nullptr;
  // Checked before the conversion: a document such as {} would otherwise pass for a state without
  // players.
  if (players == nullptr || !players->is_array()) throw reflect::JsonError("no list \"Players\"");
  State state = reflect::FromJson<State>(document);
  const json::value written = Json(state);
  RequireKept(document, &written, "");
  std::set<std::string> ids;
  for (const Player& player : state.Players) {
    if (player.PlayerId.empty()) throw reflect::JsonError("a player without an id");
    // The second part of what insert returns is false when the id was in the set already.
    if (!ids.insert(player.PlayerId).second) throw reflect::JsonError("two players with the id " + player.PlayerId);
    RequireSections(player);
  }
  return state;
}

}  // namespace

// Sections equal to those in `before` are left out, which spares parsing them again. With null for
// `before`, all are checked.
void RequireStorable(const Player& player, const Player* before) {
  // ReadStrictly wants a whole document, so the player is wrapped in a state of one.
  State changed{.Players = {player}};
  changed.Players[0].Sections.clear();
  for (const auto& [name, section] : player.Sections) {
    const bool isKnown = before != nullptr && before->Sections.contains(name);
    if (!isKnown || before->Sections.at(name).Get() != section.Get()) changed.Players[0].Sections[name] = section;
  }
  const std::string text = reflect::ToText(Json(changed));
  // Measured in bytes of the compact text, with the unchanged sections left out, and before the
  // costly parsing.
  if (text.size() > LargestRecord) throw reflect::JsonError("a player with too much to remember");
  // The state it returns is dropped; what counts is whether it throws.
  ReadStrictly(text);
}

StateFile::StateFile(std::filesystem::path path) : _path(std::move(path)) {
  // _lock stays -1, so the destructor has nothing to close.
  if (_path.empty()) return;
  std::error_code missing;
  // Fails for a file that does not exist yet; the path then stays as it was given.
  const std::filesystem::path target = std::filesystem::canonical(_path, missing);
  if (!missing) {
    _path = target;  // one lock for all links to it
  } else if (std::filesystem::is_symlink(_path, missing)) {
    // The link is there but could not be followed. Going on would look like a first start, with no
    // players.
    throw std::runtime_error(
        fmt::format("The saved games are missing: {} leads to {}. Bring them back, or remove the link to begin anew.",
                    _path.string(), std::filesystem::read_symlink(_path).string()));
  }
  const std::filesystem::file_status found = std::filesystem::status(_path, missing);
  if (std::filesystem::exists(found) && !std::filesystem::is_regular_file(found)) {
    throw std::runtime_error(fmt::format(
        "{} is no ordinary file, so it cannot keep saved games. Choose another (./play --data, game_server --state).",
        _path.string()));
  }
  std::error_code closed;
  // True only when a folder was created, so one that existed keeps its rights. A failure is not
  // reported here: opening the lock file below runs into it.
  if (_path.has_parent_path() && std::filesystem::create_directories(_path.parent_path(), closed))
    std::filesystem::permissions(_path.parent_path(), std::filesystem::perms::owner_all);
  const std::string lock = LockOf(_path);
  // Without O_CLOEXEC a program started from here would inherit the handle and could hold the lock
  // after this process has ended.
  _lock = ::open(lock.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
  if (_lock < 0) {
    throw std::runtime_error(
        fmt::format("Cannot write {}: {}. Choose another folder (./play --data, game_server --state).", lock,
                    std::strerror(errno)));
  }
  // LOCK_NB fails at once instead of waiting for the other process. The system gives the lock up
  // when the handle closes, even after a crash, so a lock file left behind blocks nobody.
  if (::flock(_lock, LOCK_EX | LOCK_NB) == 0) return;
  if (errno != EWOULDBLOCK) {  // such as on some network folders
    std::fprintf(stderr, "%s cannot be locked (%s). Run only one game at a time with it.\n", _path.c_str(),
                 std::strerror(errno));
    // The handle stays open even without a lock, since Write compares it with the file at the
    // path.
    return;
  }
  ::close(_lock);
  // The handle had to be closed by hand, because no destructor runs when a constructor throws.
  throw std::runtime_error(
      fmt::format("Another game is running and uses {}. End it first, or choose "
                  "another folder (./play --data, game_server --state).",
                  _path.string()));
}

StateFile::~StateFile() {
  // The lock file itself stays. If it were removed, two processes could each lock a different file
  // under the same name.
  if (_lock >= 0) ::close(_lock);
}

State StateFile::Read() const {
  if (_path.empty() || !std::filesystem::exists(_path)) return {};
  // Stands outside the try, so that its advice is not wrapped in the other message.
  RequireOwn(_path);
  try {
    return ReadStrictly(engine::ReadTextFile(_path));
  } catch (const std::exception& failure) {
    throw std::runtime_error(
        fmt::format("The saved games cannot be read from {}: {}. The file was left as it is. Put a "
                    "good copy in its place, or move it away to begin anew.",
                    _path.string(), failure.what()));
  }
}

void StateFile::Write(const State& state) const {
  if (_path.empty()) return;
  // After the folder was moved, the handle still belongs to the moved lock file, while the path
  // leads to none or to another. Writing then would start a second file apart from the moved one.
  if (!IsSameFile(_lock, LockOf(_path))) {
    throw Refusal{BackendErrorCodes::FilesNotKept,
                  fmt::format("Your game is no longer saved: {} was moved away while you played. Put it back, then "
                              "start the game again.",
                              std::filesystem::absolute(_path).parent_path().string())};
  }
  engine::WriteFile(_path, reflect::ToIndentedText(Json(state)), engine::Readers::ThisUser);
}

}  // namespace server
