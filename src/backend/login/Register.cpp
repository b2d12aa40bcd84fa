/*
 * Registers GameCenterBehaviour with the engine as a component.
 */
#include "backend/login/GameCenterBehaviour.h"

void RegisterBackendLogin() { engine::RegisterComponents<GameCenterBehaviour>(); }
