#pragma once

#include <any>

#include "engine/ui/Image.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
namespace engine {
class ScrollView;
}

/// Above draggable elements: hears of their drags.
class IDraggableElementsController {
 public:
  virtual ~IDraggableElementsController() = default;
  virtual void BeginDrag(engine::PointerEventData& pointer) = 0;
  virtual void Drag(engine::PointerEventData& pointer) = 0;
  virtual void EndDrag(engine::PointerEventData& pointer) = 0;
};

/// Leaves its list to follow the pointer, and goes back when it is let go.
class DraggableUIElementBehaviour : public VornethBehavior<PresentationContext>,
                                    public engine::IBeginDragHandler,
                                    public engine::IDragHandler,
                                    public engine::IEndDragHandler {
 public:
  /// What a drop area gets.
  std::any TransferData;
  /// Within this distance its list scrolls along; 0 sets no limit on an axis.
  engine::Vector2 DragTreshold{0, 0};
  /// Where it was before the last move.
  engine::Vector3 EndDragPosition{0, 0, 0};

  void OnBeginDrag(engine::PointerEventData& pointer) override;
  void OnDrag(engine::PointerEventData& pointer) override;
  void OnEndDrag(engine::PointerEventData& pointer) override;
  void OnDisable() override;

  void FinishDrag();

 private:
  bool IsWithinThreshold() const;
  void UpdateHover(const std::vector<engine::Ref<engine::SceneObject>>& hovered);

  engine::Vector2 _dragDelta{0, 0};
  engine::Vector3 _originalLocalPos{0, 0, 0};
  engine::Vector3 _originalPos{0, 0, 0};
  engine::Ref<engine::SceneObject> _originalParent;  ///< while it is lifted
  int _originalIndex = 0;
  engine::Ref<engine::ScrollView> _parentScrollRect;
  engine::Ref<IDraggableElementsController> _draggableElementsController;
  std::vector<engine::Ref<engine::SceneObject>> _hoveredObjects;

  BOOST_DESCRIBE_CLASS(DraggableUIElementBehaviour, (), (DragTreshold), (), ())
};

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

/// Passes its drags on to those of its targets that take them.
class DragHandlerDelegatorBehaviour : public engine::Component,
                                      public engine::IInitializePotentialDragHandler,
                                      public engine::IBeginDragHandler,
                                      public engine::IDragHandler,
                                      public engine::IEndDragHandler {
 public:
  std::vector<engine::Ref<engine::Component>> Targets;

  void OnInitializePotentialDrag(engine::PointerEventData& pointer) override;
  void OnBeginDrag(engine::PointerEventData& pointer) override;
  void OnDrag(engine::PointerEventData& pointer) override;
  void OnEndDrag(engine::PointerEventData& pointer) override;

 private:
  template <class Handler>
  void Forward(void (Handler::*method)(engine::PointerEventData&), engine::PointerEventData& pointer);

  BOOST_DESCRIBE_CLASS(DragHandlerDelegatorBehaviour, (), (Targets), (), ())
};

/// Grows its rectangle by as much as the screen is wider than the canvas was designed for.
class FullScreenSizeFitterBehaviour : public engine::Component {
 public:
  bool FullScreenWidth = false;
  bool FullScreenHeight = false;

  void Start() override;

  BOOST_DESCRIBE_CLASS(FullScreenSizeFitterBehaviour, (), (FullScreenWidth, FullScreenHeight), (), ())
};
