#pragma once
#include <any>

#include "engine/ui/Image.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Lights up under a dragged element and takes what that carries. The element must be selected, as a button is.
class DropAreaBehaviour : public VornethBehavior<PresentationContext>, public engine::IDropHandler {
 public:
  engine::Ref<engine::Image> HoverImage;
  engine::Color NormalColor;
  engine::Color HoverColor;
  /// The image gets back the colour that it had, not the normal one.
  bool GrabColorOnHoverEnter = false;
  std::vector<engine::Ref<engine::Graphic>> GraphicsToDisableOnHover;

  void InitOnDrop(engine::Delegate<const std::any&> action) { _action = std::move(action); }
  void OnDrop(engine::PointerEventData& pointer) override;
  void OnHoverEnter();
  void OnHoverExit();

 private:
  engine::Color _colorOnHoverBegin;
  engine::Delegate<const std::any&> _action;

  BOOST_DESCRIBE_CLASS(DropAreaBehaviour, (),
                       (HoverImage, NormalColor, HoverColor, GrabColorOnHoverEnter, GraphicsToDisableOnHover), (), ())
};
