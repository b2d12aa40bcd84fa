/*
 * Writes a database into the persistent folder, from bytes in memory, an asset or the content
 * folder. The last two first ask whether the file is wanted, then hand over to the first overload,
 * which always writes.
 */
#include "model/definitions/SQLiteDBUpdater.h"

#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "utils/files/FileUtils.h"

namespace SQLiteDBUpdater {
namespace {

bool IsWanted(std::string_view localDBFileName, bool forceUpdate) {
  return forceUpdate || !std::filesystem::exists(FileUtils::GetPersistentPath(localDBFileName));
}

}  // namespace

void Update(std::string_view localDBFileName, std::string_view newDB) {
  engine::WriteFile(FileUtils::GetPersistentPath(localDBFileName), newDB);
}

void Update(std::string_view localDBFileName, const engine::FileAsset& sourceAsset, bool forceUpdate) {
  if (IsWanted(localDBFileName, forceUpdate)) Update(localDBFileName, sourceAsset.Content);
}

void Update(std::string_view localDBFileName, bool forceUpdate) {
  // Checked before reading, so the content file is not loaded for nothing.
  if (!IsWanted(localDBFileName, forceUpdate)) return;
  Update(localDBFileName, engine::ReadTextFile(engine::Engine::Get().Options().ContentFolder / localDBFileName));
}

}  // namespace SQLiteDBUpdater
