/*
 * Registers the model's one component here, so that content can name it.
 */
#include "model/RegisterModel.h"

#include "model/definitions/SQLiteDBUpdaterBehaviour.h"

void RegisterModel() { engine::RegisterComponents<SQLiteDBUpdaterBehaviour>(); }
