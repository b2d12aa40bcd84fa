#include "ui/framework/layout/WindowByListBehaviour.h"

#include "engine/frame/Time.h"

void WindowByListBehaviour::Awake() {
  _most = GetTransform().AsRect()->Size()[List->Horizontal ? engine::Horizontal : engine::Vertical];
}

void WindowByListBehaviour::LateUpdate() {
  constexpr float SecondsToFill = 0.1f, GlidesPerSecond = 12;
  const engine::Axis axis = List->Horizontal ? engine::Horizontal : engine::Vertical;
  engine::RectTransform& window = *GetTransform().AsRect();
  const float size = window.Size()[axis];
  const float around = size - List->Viewport->Size()[axis];
  const float wanted = std::clamp(List->Content->Size()[axis] + around, Least, _most);

  const float frame = engine::Time::UnscaledFrameTime();
  _age += frame;
  const bool isThere = _age < SecondsToFill || std::abs(wanted - size) < 1;
  const float next = isThere ? wanted : size + (wanted - size) * std::min(1.0f, GlidesPerSecond * frame);
  if (next != size) window.SetSize(axis, next);
}
