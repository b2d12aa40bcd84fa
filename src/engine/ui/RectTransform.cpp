/*
 * Works out a rectangle's size and place from its anchoring and its parent, on demand, and keeps
 * for culling the area that it and its children draw in. The setters change a copy of the
 * anchoring and pass it to SetAnchoring, which decides what to mark. Marks climb through the
 * parents to the nearest canvas, and Reach later rebuilds what is old on the way back down. Long
 * child lists are split into blocks, so that one moved child does not cost a pass over all its
 * siblings. The functions at the end go between world, screen and rectangle space.
 */
#include "engine/ui/RectTransform.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/world/Camera.h"

namespace engine {
namespace {

constexpr std::size_t BlockSize = 64;

/// Short lists are looked through one by one.
bool HasBlocks(const SceneObject& object) { return object.Children().size() > 2 * BlockSize; }

}  // namespace

Area Transformed(const Matrix4& matrix, const Area& area) {
  if (area.IsEmpty()) return area;
  const auto at = [&](float x, float y) { return Vector2(matrix * Vector4(x, y, 0, 1)); };
  Area result;
  // A rotation can make any corner the outermost, so two would not do: 0 0 to 2 1 turned by 90
  // degrees becomes -1 0 to 0 2.
  for (const Vector2 corner : {at(area.Min.x, area.Min.y), at(area.Min.x, area.Max.y), at(area.Max.x, area.Max.y),
                               at(area.Max.x, area.Min.y)}) {
    result.Add({corner, corner});
  }
  return result;
}

RectTransform& RectTransform::Require(SceneObject& object) {
  Transform& present = object.GetTransform();
  if (RectTransform* rect = present.AsRect()) return *rect;
  auto made = std::make_unique<RectTransform>();
  RectTransform& rect = *made;
  // The old transform is read before SetTransform puts the new one in its place. The position is
  // set after that, since turning it into an anchored position needs the parent's rectangle.
  const Vector3 position = present.LocalPosition();
  rect._rotation = present.LocalRotation();
  rect._scale = present.LocalScale();
  object.SetTransform(std::move(made));
  // A new object hangs where its anchors are.
  if (position != Vector3(0)) rect.SetLocalPosition(position);
  return rect;
}

// Takes over what was set, not what was derived: place, reach and blocks are worked out anew for
// the copy.
std::unique_ptr<Transform> RectTransform::Copy() const {
  auto copy = std::make_unique<RectTransform>();
  copy->_position = _position;
  copy->_rotation = _rotation;
  copy->_scale = _scale;
  copy->_anchoring = _anchoring;
  return copy;
}

void RectTransform::SetAnchoring(const Anchoring& anchoring) {
  if (anchoring == _anchoring) return;
  // Compares the settings, not the resulting size, so anchors that move without changing their
  // distance count as resized too. A change of AnchoredPosition alone goes no further than
  // MarkChanged.
  const bool resized = anchoring.AnchorMin != _anchoring.AnchorMin || anchoring.AnchorMax != _anchoring.AnchorMax ||
                       anchoring.SizeDelta != _anchoring.SizeDelta;
  const bool repivoted = anchoring.Pivot != _anchoring.Pivot;
  _anchoring = anchoring;
  MarkChanged();
  if (repivoted) _blocks.clear();  // it is where the children's places count from
  if (resized || repivoted) MarkDrawing();
  if (resized) MarkResized(*this);
}

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
  Anchoring anchoring = _anchoring;
  anchoring.AnchorMin = min;
  anchoring.AnchorMax = max;
  SetAnchoring(anchoring);
}

void RectTransform::SetPivot(Vector2 pivot) {
  Anchoring anchoring = _anchoring;
  anchoring.Pivot = pivot;
  SetAnchoring(anchoring);
}

void RectTransform::SetAnchoredPosition(Vector2 position) {
  Anchoring anchoring = _anchoring;
  anchoring.AnchoredPosition = position;
  SetAnchoring(anchoring);
}

void RectTransform::SetSizeDelta(Vector2 size) {
  Anchoring anchoring = _anchoring;
  anchoring.SizeDelta = size;
  SetAnchoring(anchoring);
}

void RectTransform::SetOffsetMin(Vector2 offset) {
  Anchoring anchoring = _anchoring;
  const Vector2 change = offset - OffsetMin();
  anchoring.SizeDelta -= change;
  // Keeps the upper right corner still. With the pivot at 0.5 and a change of 10, the size shrinks
  // by 10 and the pivot moves by 5: the lower edge moves by 10, the upper by 0.
  anchoring.AnchoredPosition += change * (Vector2(1) - Pivot());
  SetAnchoring(anchoring);
}

void RectTransform::SetOffsetMax(Vector2 offset) {
  Anchoring anchoring = _anchoring;
  const Vector2 change = offset - OffsetMax();
  anchoring.SizeDelta += change;
  // The mirror case, with the lower left corner still. With the pivot at 0.25 and a change of 8,
  // the pivot moves by 2 and the lower edge by 2 - 0.25 * 8 = 0.
  anchoring.AnchoredPosition += change * Pivot();
  SetAnchoring(anchoring);
}

void RectTransform::SetSize(Axis axis, float size) {
  Anchoring anchoring = _anchoring;
  // SizeDelta is what comes on top of the stretch between the anchors, so the difference is added.
  // Stretched over a parent of 200 with a delta of 0, a size of 150 gives -50. The pivot keeps its
  // place.
  anchoring.SizeDelta[axis] += size - Size()[axis];
  SetAnchoring(anchoring);
}

void RectTransform::SetSize(Vector2 size) {
  Anchoring anchoring = _anchoring;
  anchoring.SizeDelta += size - Size();
  SetAnchoring(anchoring);
}

void RectTransform::SetInset(Axis axis, float inset, float size) {
  Anchoring anchoring = _anchoring;
  // The inset counts from the left or from the top. Both anchors go to that edge, which takes away
  // any stretch and makes SizeDelta the size itself.
  const float edge = axis == Horizontal ? 0.0f : 1.0f;
  anchoring.AnchorMin[axis] = anchoring.AnchorMax[axis] = edge;
  anchoring.SizeDelta[axis] = size;
  const float pivot = anchoring.Pivot[axis];
  // With inset 10, size 30 and pivot 0.5 this is 25 across, or -25 down from the top, as y points
  // up.
  anchoring.AnchoredPosition[axis] = axis == Horizontal ? inset + size * pivot : -inset - size * (1 - pivot);
  SetAnchoring(anchoring);
}

void RectTransform::Place() const {
  const std::uint64_t version = Version();
  // Size and place are kept until the version changes. Asking the parent for its LocalRect places
  // the parent first, so the order of calls does not matter.
  if (_placedFor == version) return;
  _placedFor = version;
  const RectTransform* parent = ParentRect();
  const Rect room = parent == nullptr ? Rect() : parent->LocalRect();
  const Vector2 roomSize(room.Width, room.Height);
  const Vector2 between = _anchoring.AnchorMax - _anchoring.AnchorMin;
  // In a parent 200 wide with its pivot in the middle, X is -100. Anchors 0 and 1, a SizeDelta of
  // -20 and a pivot of 0.5 give a size of 180 and a place of -100 + 200 * 0.5 = 0.
  _size = roomSize * between + _anchoring.SizeDelta;
  _place = Vector2(room.X, room.Y) + roomSize * (_anchoring.AnchorMin + between * _anchoring.Pivot) +
           _anchoring.AnchoredPosition;
}

Vector3 RectTransform::LocalPosition() const {
  Place();
  return {_place, _position.z};
}

void RectTransform::SetLocalPosition(Vector3 position) {
  const Vector3 present = LocalPosition();
  if (position == present) return;
  _position.z = position.z;
  // Moves the anchored position by the difference, so the anchors stay as they are. The size
  // cannot change here, so nothing is marked as resized.
  _anchoring.AnchoredPosition += Vector2(position) - Vector2(present);
  MarkChanged();
}

Vector2 RectTransform::Size() const {
  Place();
  return _size;
}

Rect RectTransform::LocalRect() const {
  const Vector2 size = Size();
  // The pivot is at 0 0: a width of 100 with a pivot of 0.25 runs from -25 to 75.
  return {-size.x * _anchoring.Pivot.x, -size.y * _anchoring.Pivot.y, size.x, size.y};
}

std::array<Vector3, 4> RectTransform::WorldCorners() const {
  const Rect rect = LocalRect();
  const Matrix4 matrix = LocalToWorld();
  const auto at = [&](float x, float y) { return Vector3(matrix * Vector4(x, y, 0, 1)); };
  return {at(rect.X, rect.Y), at(rect.X, rect.YMax()), at(rect.XMax(), rect.YMax()), at(rect.XMax(), rect.Y)};
}

RectTransform* RectTransform::ParentRect() const {
  Transform* parent = Parent();
  return parent == nullptr ? nullptr : parent->AsRect();
}

void RectTransform::OnChanged() { MarkMoved(); }

void RectTransform::MarkMoved() {
  RectTransform* parent = ParentRect();
  if (parent == nullptr) return;
  // Its own reach is in its own space and stays right; what changes is where that lies in the
  // parent. The slot is valid while the parent has blocks, because RefreshBlocks gives it out.
  if (!parent->_blocks.empty()) parent->_blocks[_slot / BlockSize].IsOld = true;
  parent->MarkDrawing();
}

void RectTransform::OnChildrenChanged() {
  // Slots follow the sibling order, so after a change of the list they no longer fit.
  _blocks.clear();
  MarkDrawing();
  if (!Object().IsActive()) return;
  if (!Layout.Controllers.empty()) MarkLayout(*this);
  MarkResized(*this);
}

void RectTransform::MarkDrawing() {
  // Where a rectangle is marked, those above it are too, up to the canvas.
  for (RectTransform* rect = this; rect != nullptr && !rect->_reachIsOld; rect = rect->ParentRect()) {
    rect->_reachIsOld = true;
    if (rect->Canvas != nullptr) return rect->Canvas->MarkDrawing();
    RectTransform* parent = rect->ParentRect();
    // Done before the loop looks at the parent. If the parent is old already, the loop stops
    // there, but this child's block has still been marked.
    if (parent != nullptr && !parent->_blocks.empty()) parent->_blocks[rect->_slot / BlockSize].IsOld = true;
  }
}

Area RectTransform::ReachInParent() const {
  if (Canvas != nullptr) return Area::Everything();  // it has its own list and decides itself
  // Behind a mask nothing shows outside its rectangle, so the children need not be asked.
  const Area own = Mask != nullptr ? Area(LocalRect()) : Reach();
  return own.IsEmpty() ? own : Transformed(LocalMatrix(), own);
}

const Area& RectTransform::Reach() const {
  const Vector2 size = Size();
  // The size is compared as well, because a parent's change can stretch this rectangle without
  // marking it.
  if (!_reachIsOld && size == _reachSize) return _reach;
  if (size != _reachSize) _blocks.clear();  // stretched children follow
  _reachIsOld = false;
  _reachSize = size;
  _reach = {};
  // A graphic that is not maskable gets an endless reach, so that culling by area never drops it.
  if (Graphic != nullptr) _reach = Graphic->Maskable ? Graphic->Reach() : Area::Everything();
  if (HasBlocks(Object())) {
    RefreshBlocks();
    for (const Block& block : _blocks) _reach.Add(block.Reach);
  } else {
    for (const SceneObject* child : Object().Children()) {
      if (const RectTransform* rect = ActiveRect(*child)) _reach.Add(rect->ReachInParent());
    }
  }
  return _reach;
}

void RectTransform::RefreshBlocks() const {
  const std::vector<SceneObject*>& children = Object().Children();
  if (_blocks.empty()) {
    // Rounded up: 130 children give 193 / 64 = 3 blocks, the last with two children. Inactive
    // children get slots too, since their marks use them as well.
    _blocks.resize((children.size() + BlockSize - 1) / BlockSize);
    for (std::size_t i = 0; i < children.size(); ++i) {
      if (const RectTransform* rect = children[i]->GetTransform().AsRect()) rect->_slot = static_cast<std::uint32_t>(i);
    }
  }
  for (std::size_t i = 0; i < _blocks.size(); ++i) {
    if (!std::exchange(_blocks[i].IsOld, false)) continue;
    _blocks[i].Reach = {};
    const std::size_t end = std::min(children.size(), (i + 1) * BlockSize);
    for (std::size_t child = i * BlockSize; child < end; ++child) {
      if (const RectTransform* rect = ActiveRect(*children[child])) _blocks[i].Reach.Add(rect->ReachInParent());
    }
  }
}

void RectTransform::VisitChildren(const Area& area, reflect::FunctionRef<void(RectTransform&)> visit) const {
  // Called for its effect: it brings the blocks up to date before they are tested below.
  Reach();
  const std::vector<SceneObject*>& children = Object().Children();
  for (std::size_t i = 0; i < children.size(); ++i) {
    if (!_blocks.empty() && i % BlockSize == 0 && !_blocks[i / BlockSize].Reach.Meets(area)) {
      // The loop adds the last 1, which leads to the first child of the next block.
      i += BlockSize - 1;
      continue;
    }
    RectTransform* rect = ActiveRect(*children[i]);
    if (rect != nullptr && rect->ReachInParent().Meets(area)) visit(*rect);
  }
}

Vector2 WorldToScreen(Vector3 world, const Camera* camera) {
  return Vector2(camera == nullptr ? world : camera->WorldToScreen(world));
}

std::optional<Vector2> ScreenToLocal(const RectTransform& rect, Vector2 screen, const Camera* camera) {
  const Ray ray = camera == nullptr ? Ray{Vector3(screen, 0), {0, 0, 1}} : camera->ScreenToRay(screen);
  // In the rectangle's space its plane is z = 0.
  const Matrix4 toLocal = rect.WorldToLocal();
  // The origin has w = 1 and the direction w = 0, so moving the rectangle shifts just the origin.
  // An origin at z = 5 with a direction of z = -1 meets the plane at distance 5.
  const Vector3 origin(toLocal * Vector4(ray.Origin, 1));
  const Vector3 direction(toLocal * Vector4(ray.Direction, 0));
  const float distance = -origin.z / direction.z;
  // A ray along the plane divides by 0, and the result is not finite. With a camera, a negative
  // distance lies behind the ray's start; without one the ray starts at z = 0 and the rectangle
  // may lie on either side.
  if (!std::isfinite(distance) || (camera != nullptr && distance < 0)) return std::nullopt;
  return Vector2(origin + direction * distance);
}

bool Contains(const RectTransform& rect, Vector2 screen, const Camera* camera) {
  const std::optional<Vector2> point = ScreenToLocal(rect, screen, camera);
  return point && rect.LocalRect().Contains(*point);
}

}  // namespace engine
