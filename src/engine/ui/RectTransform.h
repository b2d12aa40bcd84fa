#pragma once
#include <array>
#include <optional>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Area.h"
#include "engine/ui/Layout.h"

namespace engine {

class Camera;
class Canvas;
class CanvasGroup;
class Graphic;
class Mask;

/// How a rectangle hangs in its parent's one. Anchors and pivot are parts of a rectangle: 0 0 is the bottom left
/// corner, 1 1 the top right one.
struct Anchoring {
  Vector2 AnchorMin{0.5f, 0.5f};
  Vector2 AnchorMax{0.5f, 0.5f};
  Vector2 Pivot{0.5f, 0.5f};
  Vector2 AnchoredPosition{0, 0};  ///< of the pivot, from the place between the anchors that the pivot names
  Vector2 SizeDelta{100, 100};     ///< the size, less the room between the anchors

  friend bool operator==(const Anchoring&, const Anchoring&) = default;
};
BOOST_DESCRIBE_STRUCT(Anchoring, (), (AnchorMin, AnchorMax, Pivot, AnchoredPosition, SizeDelta))

/// A transform with a rectangle around its place. Size and place follow the parent's rectangle by themselves. Objects
/// made below one have one too.
class RectTransform final : public Transform {
 public:
  /// Gives an object a rectangle when it has none; `static void Prepare` of every interface component.
  static RectTransform& Require(SceneObject& object);

  std::unique_ptr<Transform> Copy() const override;
  RectTransform* AsRect() override { return this; }

  const Anchoring& GetAnchoring() const { return _anchoring; }
  void SetAnchoring(const Anchoring& anchoring);
  Vector2 AnchorMin() const { return _anchoring.AnchorMin; }
  Vector2 AnchorMax() const { return _anchoring.AnchorMax; }
  Vector2 Pivot() const { return _anchoring.Pivot; }
  Vector2 AnchoredPosition() const { return _anchoring.AnchoredPosition; }
  Vector2 SizeDelta() const { return _anchoring.SizeDelta; }
  void SetAnchors(Vector2 min, Vector2 max);
  void SetPivot(Vector2 pivot);
  void SetAnchoredPosition(Vector2 position);
  void SetSizeDelta(Vector2 size);
  /// The corners' distances from the anchors.
  Vector2 OffsetMin() const { return AnchoredPosition() - SizeDelta() * Pivot(); }
  Vector2 OffsetMax() const { return AnchoredPosition() + SizeDelta() * (Vector2(1) - Pivot()); }
  void SetOffsetMin(Vector2 offset);
  void SetOffsetMax(Vector2 offset);

  Vector3 LocalPosition() const override;
  void SetLocalPosition(Vector3 position) override;

  Vector2 Size() const;
  float Width() const { return Size().x; }
  float Height() const { return Size().y; }
  /// Keeps the anchors.
  void SetSize(Axis axis, float size);
  void SetSize(Vector2 size);
  /// Anchors it to the parent's left or top edge, so far from it.
  void SetInset(Axis axis, float inset, float size);

  /// In its own space, where the pivot is at 0 0.
  Rect LocalRect() const;
  /// Bottom left, top left, top right, bottom right.
  std::array<Vector3, 4> WorldCorners() const;

  /// Of the parent object; none when that has no rectangle.
  RectTransform* ParentRect() const;

  /// What stands on this object and is switched on: drawing and layout find it here.
  engine::Graphic* Graphic = nullptr;
  engine::Canvas* Canvas = nullptr;
  engine::CanvasGroup* Group = nullptr;
  engine::Mask* Mask = nullptr;
  LayoutParts Layout;

  /// What this object or one below it shows has changed: its canvas is drawn anew.
  void MarkDrawing();
  /// Its place among the others, or how far it reaches into their space, has changed.
  void MarkMoved();
  /// Around all that this object and those below it show, in its own space.
  const Area& Reach() const;
  /// Visits the active children that may reach into this part of its own space, in drawing order.
  void VisitChildren(const Area& area, reflect::FunctionRef<void(RectTransform&)> visit) const;

 private:
  /// Neighbours of a long list share one area, so that a list of thousands is left out in a few steps.
  struct Block {
    Area Reach;
    bool IsOld = true;
  };

  void OnChanged() override;
  void OnChildrenChanged() override;
  void Place() const;
  Area ReachInParent() const;
  void RefreshBlocks() const;

  Anchoring _anchoring;
  mutable Vector2 _size{0, 0};
  mutable Vector2 _place{0, 0};
  mutable std::uint64_t _placedFor = ~std::uint64_t{0};

  mutable Area _reach;
  mutable Vector2 _reachSize{0, 0};
  mutable bool _reachIsOld = true;
  mutable std::vector<Block> _blocks;
  mutable std::uint32_t _slot = 0;  ///< among its siblings, for their parent's blocks
};

/// None when the object is switched off or has no rectangle.
inline RectTransform* ActiveRect(const SceneObject& object) {
  return object.IsActive() ? object.GetTransform().AsRect() : nullptr;
}

BOOST_DESCRIBE_STRUCT(RectTransform, (Transform),
                      (AnchorMin, AnchorMax, Pivot, SetPivot, AnchoredPosition, SetAnchoredPosition, SizeDelta,
                       SetSizeDelta, Size, Width, Height))

/// Where a point of the screen lies on the rectangle's plane, in its own space. Without a camera a world position is a
/// pixel. None when the camera looks past the plane.
std::optional<Vector2> ScreenToLocal(const RectTransform& rect, Vector2 screen, const Camera* camera = nullptr);
bool Contains(const RectTransform& rect, Vector2 screen, const Camera* camera = nullptr);
Vector2 WorldToScreen(Vector3 world, const Camera* camera = nullptr);

}  // namespace engine
