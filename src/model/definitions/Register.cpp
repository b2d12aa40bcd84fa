/*
 * Registers this folder's scene component with the engine by its type.
 */
#include "model/definitions/SQLiteDBUpdaterBehaviour.h"

void RegisterModelDefinitions() { engine::RegisterComponents<SQLiteDBUpdaterBehaviour>(); }
