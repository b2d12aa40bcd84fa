/*
 * Keeps the mesh of a graphic and fades its tint. MarkDirty only notes that the mesh is old; it is
 * built in Mesh, when the painter asks. The tint is not part of the mesh, so changing it marks the
 * drawing alone. _wantedTint is where a fade ends, _tint what shows now.
 */
#include "engine/ui/Graphic.h"

#include "engine/frame/Time.h"
#include "engine/graphics/Material.h"
#include "engine/log/Logger.h"

namespace engine {

void Graphic::Connect() {
  GetRect().Graphic = this;
  MarkDirty();
  JoinLayout(*this);
}

void Graphic::Disconnect() {
  // Ends a running fade at its goal, so that the graphic does not come back half faded.
  SetTint(_wantedTint);
  RectTransform& rect = GetRect();
  if (rect.Graphic == this) rect.Graphic = nullptr;
  rect.MarkDrawing();
  LeaveLayout(*this);
}

void Graphic::MarkDirty() {
  _isOld = true;
  if (IsActiveAndEnabled()) GetRect().MarkDrawing();
}

const MeshBuilder& Graphic::Mesh() {
  const Rect rect = GetRect().LocalRect();
  // The size is compared too, as a new one makes the mesh old without MarkDirty.
  if (!_isOld && rect == _meshRect) return _mesh;
  _isOld = false;
  _meshRect = rect;
  _mesh.Clear();
  Guard([this] { return Describe() + " mesh"; },
        [this] {
          Populate(_mesh);
          for (Component* component : Object().Components()) {
            auto* effect = dynamic_cast<MeshEffect*>(component);
            if (effect != nullptr && effect->IsActiveAndEnabled()) effect->ModifyMesh(_mesh);
          }
        });
  return _mesh;
}

void Graphic::SetTint(engine::Color tint) {
  // Stopped even if the tint is right already, since the fade would go on changing it.
  _fade.Stop();
  _wantedTint = tint;
  if (tint == _tint) return;
  _tint = tint;
  GetRect().MarkDrawing();
}

void Graphic::FadeTint(engine::Color tint, float seconds, bool withAlpha) {
  // Takes the alpha that a running fade is heading for, not the one it has reached.
  if (!withAlpha) tint.A = _wantedTint.A;
  if (seconds <= 0 || !IsActiveAndEnabled() || tint == _tint) return SetTint(tint);
  _fade.Stop();
  _wantedTint = tint;
  // Starts from the tint shown now, so a fade that breaks off another does not jump.
  _fade = StartRoutine(RunFade(_tint, seconds));
}

void Graphic::FadeAlpha(float alpha, float seconds) {
  engine::Color tint = _wantedTint;
  tint.A = alpha;
  FadeTint(tint, seconds);
}

Routine Graphic::RunFade(engine::Color from, float seconds) {
  const engine::Color& to = _wantedTint;
  for (float elapsed = 0; elapsed < seconds;) {
    co_await NextFrame();
    elapsed += Time::UnscaledFrameTime();
    // Held at 1 to end exactly on the goal: 0.25 seconds in frames of 0.1 give 0.4, 0.8 and 1.
    const float done = std::min(elapsed / seconds, 1.0f);
    _tint = {Lerp(from.R, to.R, done), Lerp(from.G, to.G, done), Lerp(from.B, to.B, done), Lerp(from.A, to.A, done)};
    GetRect().MarkDrawing();
  }
}

void MeshEffect::MarkDirty() {
  if (const Ref<engine::Graphic> graphic = Graphic()) graphic->MarkDirty();
}

}  // namespace engine
