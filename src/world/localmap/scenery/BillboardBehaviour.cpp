/*
 * Turns an object just before each camera draws, so several cameras can each see it facing them.
 */
#include "world/localmap/scenery/BillboardBehaviour.h"

void BillboardBehaviour::OnEnable() { engine::Camera::BeforeDraw().Add(engine::Bind<&BillboardBehaviour::Face>(this)); }

void BillboardBehaviour::OnDisable() {
  // Must name the same method and object as the Add in OnEnable.
  engine::Camera::BeforeDraw().Remove(engine::Bind<&BillboardBehaviour::Face>(this));
}

void BillboardBehaviour::Face(engine::Camera& camera) {
  GetTransform().SetRotation(
      engine::LookRotation(camera.GetTransform().Position() - GetTransform().Position(), {0, -1, 0}));
}
