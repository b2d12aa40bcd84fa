#pragma once
#include <optional>
#include <vector>

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "framework/application/VornethBehavior.h"
#include "ui/hud/column/HudButtonBehaviour.h"

class LayoutSizeFitter;
class PresentationContext;

/// The column at the side of the screen. Its content stands on the viewport's lower edge. While the buttons fit, each
/// has its own background; else they share one and scroll.
class HudScrollPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void AddButton(HudButtonBehaviour& button);
  bool IsScrollable() const { return _scrollRect->IsEnabled(); }

  void Start() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  template <class E>
  void OnChange(const E&) {
    ScheduleOnNextTick<&HudScrollPanelBehaviour::UpdateHud>();
  }
  void UpdateHud();
  void UpdateArrows();
  void OnScroll(engine::Vector2) { UpdateArrows(); }

  engine::Ref<engine::ScrollView> _scrollRect;
  engine::Ref<engine::Mask> _viewportMask;
  engine::Ref<LayoutSizeFitter> _sizeFitter;
  float _scrollArrowsTolerance = 10;
  float _scrollAreaTolerance = 40;  ///< how far the buttons may stick out before they scroll
  engine::Ref<engine::Image> _downArrowImage;
  engine::Ref<engine::Image> _upArrowImage;
  engine::Ref<engine::Image> _scrollPanelBackground;
  engine::Color _transparentColor{1, 1, 1, 0};

  std::vector<engine::Ref<HudButtonBehaviour>> _buttons;
  std::optional<engine::Color> _originalColor;
  float _originalViewportOffset = 0;
  float _topScrollPosition = 0;

  BOOST_DESCRIBE_CLASS(HudScrollPanelBehaviour, (), (), (),
                       (_scrollRect, _viewportMask, _sizeFitter, _scrollArrowsTolerance, _scrollAreaTolerance,
                        _downArrowImage, _upArrowImage, _scrollPanelBackground, _transparentColor))
};
