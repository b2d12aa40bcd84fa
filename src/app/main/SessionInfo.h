#pragma once
#include "backend/facade/Records.h"

/// What the server has said of this session.
struct SessionInfo {
  LoginResponseData LoginData;
  DefinitionsResponseData DefinitionsData;
};
