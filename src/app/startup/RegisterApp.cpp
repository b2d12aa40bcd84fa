/*
 * Registers the graph engine, then the model, then each folder's types.
 */
#include "app/startup/RegisterApp.h"

#include "graph/nodes/NodeLibrary.h"
#include "model/RegisterModel.h"

void RegisterApp() {
  Ostrel::RegisterGraphEngine();
  RegisterModel();
  RegisterFolders();
}
