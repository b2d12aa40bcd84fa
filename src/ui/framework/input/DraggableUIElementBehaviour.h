#pragma once
#include <any>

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
