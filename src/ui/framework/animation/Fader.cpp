/*
 * Shows and hides objects through a fade of their canvas group. SetShown switches an inactive
 * object on, and its OnEnable then fades it in; hiding fades first and deactivates at the end. The
 * flag _isLeaving marks the time between.
 */
#include "ui/framework/animation/Fader.h"

#include "engine/ui/InterfaceTweens.h"

void Fader::SetShown(engine::SceneObject& object, bool isShown) {
  const engine::Ref<Fader> fader = object.GetComponent<Fader>();
  if (!fader || !fader->IsActiveAndEnabled()) return object.SetActive(isShown);
  // Nothing to do when it is already going the way that was asked for.
  if (isShown != fader->_isLeaving) return;
  fader->_isLeaving = !isShown;
  fader->_group->BlocksTouches = isShown;
  if (isShown) return fader->FadeTo(1);
  fader->FadeTo(0, [&object] { object.SetActive(false); });
}

bool Fader::IsShown(const engine::SceneObject& object) {
  // An object that is fading out counts as hidden, although it is still active.
  const engine::Ref<Fader> fader = object.GetComponent<Fader>();
  return object.IsActiveSelf() && !(fader && fader->_isLeaving);
}

void Fader::Awake() {
  _group = GetComponent<engine::CanvasGroup>();
  if (!_group) _group = &Object().AddComponent<engine::CanvasGroup>();
}

void Fader::OnEnable() {
  _group->Alpha = 0;
  FadeTo(1);
}

void Fader::OnDisable() {
  _fade.Kill();
  if (!std::exchange(_isLeaving, false)) return;
  // Undoes the touch block of SetShown, so the object takes touches when it is next switched on.
  _group->BlocksTouches = true;
  // Its screen went meanwhile, and must not bring it back.
  Object().SetActive(false);
}

void Fader::FadeTo(float alpha, std::function<void()> onComplete) {
  _fade.Kill();
  _fade = engine::TweenAlpha(*_group, alpha, Seconds).OnComplete(std::move(onComplete)).Start();
}
