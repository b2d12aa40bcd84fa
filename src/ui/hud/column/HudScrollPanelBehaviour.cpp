/*
 * Decides whether the button column has to scroll and restyles it to match. Adding a button,
 * enabling the object and the three registered events only schedule UpdateHud for the next tick.
 * UpdateHud measures the content, sets backgrounds, mask and scrolling, and moves the content back
 * to its start. Scrolling afterwards touches just the two arrows, which rely on the limit that
 * UpdateHud stored.
 */
#include "ui/hud/column/HudScrollPanelBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenInitParameters.h"
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "world/localmap/LocalMapRegionHandler.h"

void HudScrollPanelBehaviour::Start() {
  _scrollRect->OnValueChanged.Set(engine::Bind<&HudScrollPanelBehaviour::OnScroll>(this));
}

void HudScrollPanelBehaviour::OnEnable() {
  // Whether the column needs a background is not known before it is measured.
  if (!_originalColor) _scrollPanelBackground->SetEnabled(false);
  ScheduleOnNextTick<&HudScrollPanelBehaviour::UpdateHud>();
  RegisterEvent<&HudScrollPanelBehaviour::OnChange<ScreenPanelEvents::OnHudButtonStateChanged>>();
  RegisterEvent<&HudScrollPanelBehaviour::OnChange<OnScreenChangedEvent>>();
  RegisterEvent<&HudScrollPanelBehaviour::OnChange<OnRegionLoadedEvent>>();
}

void HudScrollPanelBehaviour::OnDisable() {
  Unschedule<&HudScrollPanelBehaviour::UpdateHud>();
  UnregisterEvent<&HudScrollPanelBehaviour::OnChange<ScreenPanelEvents::OnHudButtonStateChanged>>();
  UnregisterEvent<&HudScrollPanelBehaviour::OnChange<OnScreenChangedEvent>>();
  UnregisterEvent<&HudScrollPanelBehaviour::OnChange<OnRegionLoadedEvent>>();
}

void HudScrollPanelBehaviour::AddButton(HudButtonBehaviour& button) {
  _buttons.push_back(&button);
  ScheduleOnNextTick<&HudScrollPanelBehaviour::UpdateHud>();
}

void HudScrollPanelBehaviour::UpdateHud() {
  engine::RectTransform& viewport = *_scrollRect->Viewport;
  // Runs once: the designed colour and offset must be read before the code below overwrites them.
  // The filled optional also tells OnEnable to leave the background on.
  if (!_originalColor) {
    _originalColor = _scrollPanelBackground->Color;
    _scrollPanelBackground->SetEnabled(true);
    _originalViewportOffset = viewport.OffsetMin().y;
  }

  // Measured without the room for the arrow, so that the answer does not depend on the last one.
  viewport.SetOffsetMin({viewport.OffsetMin().x, 0});
  const float size = _sizeFitter->RecalculateSize();
  // With a tolerance of 40 and a viewport 600 high, content of 630 stays fixed (600 < 590 fails),
  // while 650 scrolls (600 < 610).
  const bool isScrollable = viewport.Height() < size - _scrollAreaTolerance;
  if (isScrollable) viewport.SetOffsetMin({viewport.OffsetMin().x, _originalViewportOffset});

  _scrollPanelBackground->Color = isScrollable ? *_originalColor : _transparentColor;
  _scrollPanelBackground->TakesTouches = isScrollable;
  for (const auto& button : _buttons) button->SetBackgroundColor(isScrollable ? _transparentColor : *_originalColor);
  _viewportMask->SetEnabled(isScrollable);
  _scrollRect->SetEnabled(isScrollable);

  // The height is read again because restoring the offset may have changed it.
  _topScrollPosition = size - viewport.Height();
  _scrollRect->StopMovement();
  _scrollRect->Content->SetAnchoredPosition({_scrollRect->Content->AnchoredPosition().x, 0});
  // Comes last, as it reads the scroll state, content position and limit set above.
  UpdateArrows();
}

void HudScrollPanelBehaviour::UpdateArrows() {
  // Content moves towards negative y, hence the sign. With a limit of 200 and a tolerance of 10,
  // the down arrow shows above 10 and the up arrow below 190.
  const float scrolled = -_scrollRect->Content->AnchoredPosition().y;
  _downArrowImage->Object().SetActive(IsScrollable() && scrolled > _scrollArrowsTolerance);
  _upArrowImage->Object().SetActive(IsScrollable() && scrolled < _topScrollPosition - _scrollArrowsTolerance);
}
