/*
 * Gives each player a copy of the game data whose dates follow that player's own events. Publish
 * turns the "events" section into SQL, copies the original to a draft, runs the SQL on the draft
 * and renames it to the player's file, which FileOf then prefers to the original. The copies share
 * one folder with a random name in the folder for temporary files. The first copy creates it, the
 * destructor removes it, and the constructor sweeps out old ones that other runs have left.
 */
#include "server/DatedGameData.h"

#include <fmt/format.h>
#include <sqlite3.h>

#include <fstream>

#include "engine/core/Identity.h"
#include "engine/files/Files.h"
#include "server/Records.h"

namespace server {
namespace {

/// The calendar begins with the day on which the event does, and ends with it; the rounds of its contest share that
/// time. The offer wall's promotion takes the last day of the first event.
constexpr const char* DateOneEvent = R"(
  UPDATE offer_wall_promotion SET start_date = strftime('%Y-%m-%dT%H:%M:%SZ', '{to}', '-1 day'), end_date = '{to}'
    WHERE {event} = 1;
  UPDATE calendar SET start_date = '{first_day}', end_date = '{to}'
    WHERE id = (SELECT calendar_id FROM event WHERE id = {event});
  UPDATE community_contest_round AS this SET
      start_date = strftime('%Y-%m-%dT%H:%M:%SZ', '{from}', ({seconds} * (round - 1) / rounds.count) || ' seconds'),
      end_date = strftime('%Y-%m-%dT%H:%M:%SZ', '{from}', ({seconds} * round / rounds.count) || ' seconds')
    FROM (SELECT community_id, max(round) AS count FROM community_contest_round GROUP BY community_id) AS rounds
    WHERE rounds.community_id = this.community_id
      AND this.community_id = (SELECT community_id FROM event WHERE id = {event});)";

/// Whoever has joined an event stays in it, also when the table now asks for a higher level.
constexpr const char* KeepJoinedEvent = "UPDATE event SET level_from = 1 WHERE id = {event};";

// Runs while the constructor sets its members, so without a usable folder no object comes to be
// and nothing has been written yet.
std::filesystem::path TemporaryFolder() {
  std::error_code failure;
  std::filesystem::path folder = std::filesystem::temp_directory_path(failure);
  if (!failure) return folder;
  const char* name = std::getenv("TMPDIR");
  throw std::runtime_error(fmt::format("TMPDIR names no folder for temporary files: \"{}\" ({}). Name another.",
                                       name == nullptr ? "/tmp" : name, failure.message()));
}

/// An id follows it.
constexpr std::string_view FolderName = "kelmoor-game-data-";

/// Whether a server has made it: others have files and links there.
bool IsOfServer(const std::filesystem::directory_entry& entry) {
  // Must agree with what engine::NewId() gives, 32 lowercase hex digits; a folder with any other
  // name would never be swept out. The status is that of the entry itself, so a link to a folder
  // does not pass for one.
  constexpr std::size_t IdLength = 32;
  const std::string name = entry.path().filename();
  std::error_code failure;
  return name.starts_with(FolderName) && name.size() == FolderName.size() + IdLength &&
         name.find_first_not_of("0123456789abcdef", FolderName.size()) == name.npos &&
         entry.symlink_status(failure).type() == std::filesystem::file_type::directory;
}

/// What servers that were killed have left. One that runs writes there with each login.
void ClearAway(const std::filesystem::path& temporary) {
  // A folder's time moves when a file in it is created, renamed or removed, as Publish does, not
  // when one is merely read.
  const auto lastWeek = std::filesystem::file_time_type::clock::now() - std::chrono::days(7);
  std::error_code failure;
  for (const auto& entry : std::filesystem::directory_iterator(temporary, failure)) {
    // The check of `failure` has to come after the comparison: a time that cannot be read comes
    // back as the earliest one there is, which would look older than a week.
    if (IsOfServer(entry) && entry.last_write_time(failure) < lastWeek && !failure)
      std::filesystem::remove_all(entry, failure);
  }
}

void Copy(const std::filesystem::path& from, const std::filesystem::path& to) {
  std::ofstream copy(to, std::ios::binary);
  // Flushed here so that a full disk shows in the check below; the destructor of the stream would
  // swallow the error.
  copy << engine::ReadTextFile(from) << std::flush;
  if (!copy) throw std::system_error(errno, std::generic_category(), "Cannot write " + to.string());
}

// Empty when the player has no events or none with readable dates, and Publish then makes no copy.
std::string DatingOf(const Player& player) {
  const auto events = player.Sections.find("events");
  if (events == player.Sections.end()) return {};
  std::string statements;
  for (const json::value& event : ListOf(events->second.Get(), "Events")) {
    DateTime from;
    DateTime to;
    if (!DateTime::FromText(TextOf(event, "StartsAt"), from) || !DateTime::FromText(TextOf(event, "EndsAt"), to))
      continue;
    // SQLite divides these whole numbers without a remainder. An event of six days has 518400
    // seconds; with three rounds the second runs from 172800 to 345600 seconds after the start. A
    // round ends by the same formula by which the next one starts, so no gap opens between them.
    statements += fmt::format(fmt::runtime(DateOneEvent), fmt::arg("event", NumberOf(event, "EventId")),
                              fmt::arg("first_day", from.LocalDate().ToText()), fmt::arg("from", from.ToText()),
                              fmt::arg("to", to.ToText()),
                              fmt::arg("seconds", static_cast<std::int64_t>((to - from).TotalSeconds())));
    if (!TextOf(event, "ActivatedAt").empty())
      statements += fmt::format(fmt::runtime(KeepJoinedEvent), fmt::arg("event", NumberOf(event, "EventId")));
  }
  return statements;
}

// The handle is owned before the status is looked at, because SQLite may give one even when
// opening fails, and the message is read from it. It is closed on return, before Publish renames
// the file.
void Change(const std::filesystem::path& file, const std::string& statements) {
  sqlite3* opened = nullptr;
  const int status = sqlite3_open(file.c_str(), &opened);
  const std::unique_ptr<sqlite3, decltype(&sqlite3_close)> database(opened, &sqlite3_close);
  // Both settings must precede BEGIN, as SQLite does not change them within a transaction. They
  // give up recovery after a crash for speed, which costs nothing here: a draft that fails is
  // never renamed.
  const std::string script = "PRAGMA synchronous = OFF; PRAGMA journal_mode = OFF; BEGIN;" + statements + "COMMIT;";
  if (status != SQLITE_OK || sqlite3_exec(opened, script.c_str(), nullptr, nullptr, nullptr) != SQLITE_OK)
    throw std::runtime_error(fmt::format("The dates in {} cannot be set: {}", file.string(), sqlite3_errmsg(opened)));
}

}  // namespace

DatedGameData::DatedGameData(std::filesystem::path original)
    : _original(std::move(original)), _folder(TemporaryFolder() / (std::string(FolderName) + engine::NewId())) {
  ClearAway(_folder.parent_path());
}

DatedGameData::~DatedGameData() {
  std::error_code ignored;
  std::filesystem::remove_all(_folder, ignored);
}

// The rename within one folder replaces an older copy in a single step, so a reader gets either
// the old file or the new one, never half of one. All calls write to the same draft, so they must
// not overlap.
void DatedGameData::Publish(const Player& player) const {
  const std::string statements = DatingOf(player);
  if (statements.empty() || _original.empty()) return;
  const std::filesystem::path draft = _folder / "draft";
  std::filesystem::create_directories(_folder);
  Copy(_original, draft);
  Change(draft, statements);
  std::filesystem::rename(draft, CopyOf(player.PlayerId));
}

void DatedGameData::Forget(const std::string& playerId) const {
  std::error_code ignored;
  std::filesystem::remove(CopyOf(playerId), ignored);
}

std::filesystem::path DatedGameData::FileOf(const std::string& playerId) const {
  const std::filesystem::path copy = CopyOf(playerId);
  // Any error, such as a name that is too long, counts as "no copy" and leads to the original.
  std::error_code isMissing;  // the id may come from an address
  return std::filesystem::exists(copy, isMissing) ? copy : _original;
}

}  // namespace server
