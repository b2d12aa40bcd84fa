/*
 * Builds a game for a test: it writes a fresh SQLite file with the tables that the definitions
 * declare, loads it into the context and then loads the player's state from JSON. Pushes and saved
 * sections use the same context, so a test sees what the models would receive from and hand to a
 * server.
 */
#include "model/support/GameWorld.h"

#include <sqlite3.h>

#include "model/core/ModelTable.h"
#include "model/definitions/DefinitionTable.h"

namespace {

std::string EmptyTables() {
  std::string sql;
  for (const DefinitionTable& table : DefinitionTable::All()) {
    std::string columns;
    // The columns get no type, so SQLite stores each value as the row wrote it: '3' stays text and
    // 3 a number.
    for (const DefinitionColumn& column : table.Columns) columns += (columns.empty() ? "" : ", ") + column.Name;
    sql += "CREATE TABLE " + table.Name + " (" + columns + ");";
  }
  return sql;
}

/// Without it no game begins.
constexpr const char* Settings =
    "INSERT INTO game_settings (module, name, value) VALUES ('ship_loop', 'min_level', '3');";

void WriteDatabase(const std::filesystem::path& file, const std::string& sql) {
  sqlite3* database = nullptr;
  sqlite3_open(file.c_str(), &database);
  const int result = sqlite3_exec(database, sql.c_str(), nullptr, nullptr, nullptr);
  // Copied before closing, because the message belongs to the connection. Closing before the throw
  // releases the handle on both ways out.
  const std::string error = sqlite3_errmsg(database);
  sqlite3_close(database);
  if (result != SQLITE_OK) throw std::runtime_error(error);
}

}  // namespace

GameWorld::GameWorld(const std::string& rows, const std::string& playerData) {
  const std::filesystem::path file = Folder.Path() / "data.sqlite";
  // One transaction spares SQLite a commit per statement. The test's rows come last and so may
  // also update what precedes them.
  WriteDatabase(file, "BEGIN;" + EmptyTables() + Settings + rows + "COMMIT;");
  Load(file, playerData);
}

GameWorld::GameWorld(RealData, const std::string& playerData) { Load(GAME_DATA_FILE, playerData); }

// Definitions are loaded before the player data that refers to them by id.
void GameWorld::Load(const std::filesystem::path& gameData, const std::string& playerData) {
  Context.Inject(Events);
  Context.SetServices(this);
  RegisterModel(Pushes);
  Context.LoadDefinitionDatabase("1", gameData);
  InitialData data;
  const boost::json::value sections = reflect::ParseJson(playerData);
  for (const auto& [name, section] : sections.as_object()) {
    // A misspelled section fails the test at once instead of being ignored.
    if (!data.Add(std::string(name), section)) throw std::invalid_argument("No model reads " + std::string(name));
  }
  Context.LoadPlayerData(&data);
}

void GameWorld::Push(const std::string& commandName, const std::string& data) {
  const boost::json::value json = reflect::ParseJson(data);
  const BackendCommandRegistry::Entry* command = Pushes.Find(commandName, json);
  if (command == nullptr) throw std::invalid_argument("No push " + commandName);
  Pushes.Execute(*command, json);
}

std::string GameWorld::Saved(const std::string& dataName) const {
  const reflect::Value section = Context.SavePlayerData().Find(dataName);
  // An absent section gives an empty string, which is not valid JSON.
  return section ? reflect::WriteJson(*section.GetType(), section.Data()) : "";
}

boost::json::object GameWorld::State() const {
  boost::json::object state;
  const InitialData data = Context.SavePlayerData();
  for (const ModelEntry& entry : AllModels()) {
    const reflect::Value section = data.Find(std::string(entry.DataName));
    if (section) state[entry.DataName] = reflect::ToJson(*section.GetType(), section.Data());
  }
  return state;
}
