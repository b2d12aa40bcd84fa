/*
 * Collects rectangles whose layout is out of date and works them off in rounds. MarkLayout and
 * MarkResized only set flags and fill the queue; RebuildLayouts does the work. A round first looks
 * through the resized rectangles, which may add waiting groups, then arranges those from the
 * outermost inwards, widths before heights. Whatever is marked during the arranging waits for the
 * next round.
 */
#include "engine/ui/Layout.h"

#include <algorithm>
#include <climits>

#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"
#include "engine/ui/RectTransform.h"

namespace engine {
namespace {

/// Groups and fitters answer each other in a few rounds; those that never agree go on in the next frame.
constexpr int MostRounds = 10;

// IsWaiting and IsResized in LayoutParts keep a rectangle from being listed twice, so they must
// change together with these lists. Arranging is the rectangle whose controllers run just now.
struct LayoutQueue {
  std::vector<Ref<RectTransform>> Waiting;  ///< each the outermost of its groups
  std::vector<Ref<RectTransform>> Resized;
  const RectTransform* Arranging = nullptr;
};

LayoutQueue& Queue() { return Engine::Get().Service<LayoutQueue>(); }

/// The rectangle whose group places this one, if that is so and the group says yes.
RectTransform* GroupAbove(const RectTransform& rect, bool (ILayoutController::*condition)() const) {
  RectTransform* parent = rect.Layout.IsIgnored ? nullptr : rect.ParentRect();
  if (parent == nullptr) return nullptr;
  for (const ILayoutController* controller : parent->Layout.Controllers) {
    if ((controller->*condition)()) return parent;
  }
  return nullptr;
}

template <class Visit>
void EachActiveChild(const RectTransform& rect, Visit visit) {
  for (const SceneObject* child : rect.Object().Children()) {
    if (RectTransform* childRect = ActiveRect(*child)) visit(*childRect);
  }
}

int Depth(const RectTransform& rect) {
  int depth = 0;
  for (const SceneObject* object = rect.Object().Parent(); object != nullptr; object = object->Parent()) ++depth;
  return depth;
}

void Arrange(RectTransform& rect, Axis axis) {
  LayoutParts& parts = rect.Layout;
  // Cleared before the controllers run, so that a mark made by one of them is kept.
  parts.IsOld[axis] = false;
  if (axis == Horizontal) parts.IsOld[Vertical] = true;  // heights follow widths
  const RectTransform* outer = std::exchange(Queue().Arranging, &rect);
  // Counts by index, because a controller that joins meanwhile may move the vector's storage.
  for (std::size_t i = 0; i < parts.Controllers.size(); ++i) {
    Guard([&] { return "Layout of " + rect.Object().Path(); }, [&] { parts.Controllers[i]->Arrange(axis); });
  }
  Queue().Arranging = outer;
  // Read only now, since a controller may have changed the rectangle's own size.
  parts.ArrangedSize[axis] = rect.Size()[axis];
  EachActiveChild(rect, [axis](RectTransform& child) {
    const LayoutParts& below = child.Layout;
    // The descent ends at a child without controllers. MarkLayout does not climb past such a child
    // either, so groups below it are queued on their own.
    if (below.Controllers.empty()) return;
    if (below.IsOld[axis] || below.ArrangedSize[axis] != child.Size()[axis]) Arrange(child, axis);
  });
}

/// Finds the groups whose room has changed with the rectangle around them.
void VisitResized(RectTransform& rect) {
  if (!rect.Layout.Controllers.empty() && rect.Layout.ArrangedSize != rect.Size()) MarkLayout(rect);
  EachActiveChild(rect, [](RectTransform& child) {
    // Where the anchors meet, the size does not follow the parent, and nothing below needs a look.
    if (child.AnchorMin() != child.AnchorMax()) VisitResized(child);
  });
}

void RunRound(LayoutQueue& queue) {
  // Takes the list out first, so that marks made during the loop go into a fresh one.
  for (const Ref<RectTransform>& rect : std::exchange(queue.Resized, {})) {
    if (!rect) continue;
    rect->Layout.IsResized = false;
    if (rect->Object().IsActive()) VisitResized(*rect);
  }
  std::vector<std::pair<int, Ref<RectTransform>>> waiting;
  for (const Ref<RectTransform>& rect : std::exchange(queue.Waiting, {})) {
    if (!rect) continue;
    rect->Layout.IsWaiting = false;
    if (rect->Object().IsActive()) waiting.emplace_back(Depth(*rect), rect);
  }
  // An outer group often arranges inner ones along with itself; their IsOld is then false and the
  // loop below passes over them.
  std::stable_sort(waiting.begin(), waiting.end(),
                   [](const auto& left, const auto& right) { return left.first < right.first; });
  for (const auto& [depth, rect] : waiting) {
    for (const Axis axis : {Horizontal, Vertical}) {
      if (rect->Layout.IsOld[axis]) Arrange(*rect, axis);
    }
  }
}

/// The highest priority that has a say, and its largest number.
class Claim {
 public:
  // After 50 at priority 0, a 30 at priority 1 replaces it, a 40 at priority 1 raises it to 40,
  // and a -1 changes nothing at any priority.
  void Hear(float value, int priority) {
    if (value < 0 || priority < _priority) return;
    Value = priority > _priority ? value : std::max(Value, value);
    _priority = priority;
  }
  float Value = 0;

 private:
  int _priority = INT_MIN;
};

}  // namespace

LayoutSize MeasureRect(RectTransform& rect, Axis axis) {
  LayoutParts& parts = rect.Layout;
  if (parts.Elements.empty()) return {0, 0, 0};
  // A height counts only for the width it was measured at, as with text that wraps.
  const bool sameWidth = axis == Horizontal || parts.MeasuredWidth == rect.Width();
  if (parts.IsMeasured[axis] && sameWidth) return parts.Measured[axis];
  // Three separate claims, so a component can decide the preferred size alone and leave the others
  // to its neighbours.
  Claim min, preferred, flexible;
  for (ILayoutElement* element : parts.Elements) {
    const LayoutSize size = element->Measure(axis);
    const int priority = element->LayoutPriority();
    min.Hear(size.Min, priority);
    preferred.Hear(size.Preferred, priority);
    flexible.Hear(size.Flexible, priority);
  }
  if (axis == Vertical) parts.MeasuredWidth = rect.Width();
  parts.IsMeasured[axis] = true;
  return parts.Measured[axis] = {min.Value, std::max(min.Value, preferred.Value), flexible.Value};
}

void JoinLayout(Component& component) {
  RectTransform& rect = RectTransform::Require(component.Object());
  LayoutParts& parts = rect.Layout;
  if (auto* element = dynamic_cast<ILayoutElement*>(&component)) parts.Elements.push_back(element);
  if (auto* controller = dynamic_cast<ILayoutController*>(&component)) {
    // Controllers of the own size go to the front: children must be placed in the final size, not
    // in the one before.
    parts.Controllers.insert(controller->ArrangesChildren() ? parts.Controllers.end() : parts.Controllers.begin(),
                             controller);
  }
  MarkLayout(rect);
}

void LeaveLayout(Component& component) {
  RectTransform& rect = *component.GetTransform().AsRect();
  std::erase(rect.Layout.Elements, dynamic_cast<ILayoutElement*>(&component));
  std::erase(rect.Layout.Controllers, dynamic_cast<ILayoutController*>(&component));
  MarkLayout(rect);
}

// Climbs as long as the group above asks its children, because each such group's measure rests on
// this one. Only the outermost rectangle with controllers is queued; without any, nothing is.
void MarkLayout(RectTransform& rect) {
  RectTransform* top = nullptr;
  for (RectTransform* at = &rect; at != nullptr; at = GroupAbove(*at, &ILayoutController::AsksChildren)) {
    at->Layout.IsMeasured = {false, false};
    at->Layout.IsOld = {true, true};
    if (!at->Layout.Controllers.empty()) top = at;
  }
  if (top == nullptr || top->Layout.IsWaiting) return;
  top->Layout.IsWaiting = true;
  Queue().Waiting.push_back(top);
}

void MarkResized(RectTransform& rect) {
  if (!rect.Object().IsActive()) return;
  // Asks for ArrangesChildren, not AsksChildren: a group that takes its children as they are must
  // still move them when their size changes.
  RectTransform* group = GroupAbove(rect, &ILayoutController::ArrangesChildren);
  // A size that the group itself is just setting must not queue it again, or it would never come
  // to rest.
  if (group != nullptr && group != Queue().Arranging) MarkLayout(*group);
  if (std::exchange(rect.Layout.IsResized, true)) return;
  Queue().Resized.push_back(&rect);
}

void RebuildLayout(RectTransform& rect) {
  MarkLayout(rect);
  RebuildLayouts();
}

void RebuildLayouts() {
  LayoutQueue& queue = Queue();
  // What is left after the last round stays in the queue.
  for (int round = 0; round < MostRounds && (!queue.Resized.empty() || !queue.Waiting.empty()); ++round) {
    RunRound(queue);
  }
}

}  // namespace engine
