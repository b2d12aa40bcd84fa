/*
 * Replaces the old application: Awake destroys its root object, if there is a context, and Start
 * then loads the scene that makes the next.
 */
#include "app/startup/RestartGameBehaviour.h"

#include "engine/frame/Engine.h"
#include "engine/scene/Scenes.h"
#include "framework/application/CommonApplication.h"

void RestartGameBehaviour::Awake() {
  if (Context()) Context()->Application()->Root()->Object().Destroy();
}

void RestartGameBehaviour::Start() { engine::Engine::Get().GetScenes().Load("AppScene", engine::LoadMode::Single); }
