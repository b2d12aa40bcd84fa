/*
 * Finds objects in the scene tree by name or path, lists what lies below one, and converts
 * positions between rectangles. The searches differ in order and reach: some go depth first, some
 * level by level, some count the start object itself, and only FindInScenes leaves out inactive
 * objects. A search that finds nothing gives an empty result, which can be passed on as the next
 * parent.
 */
#include "graph/utils/TransformExtensions.h"

#include "engine/frame/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "graph/utils/StringExtensions.h"
#include "reflect/ParseNumber.h"

namespace Ostrel {
namespace {

using engine::RectTransform;
using engine::SceneObject;
using engine::Transform;
using engine::Vector2;
using Found = TransformExtensions::Found;

Found PlaceOf(const SceneObject* object) { return object == nullptr ? nullptr : &object->GetTransform(); }

/// Depth first, the object itself before what is below it.
const SceneObject* FindBelow(const SceneObject& object, std::string_view name) {
  if (object.Name == name) return &object;
  for (const SceneObject* child : object.Children()) {
    // The first child's whole branch is searched before the second child, so a deep match there
    // wins over a nearer one further on.
    if (const SceneObject* found = FindBelow(*child, name)) return found;
  }
  return nullptr;
}

/// The object at the end of the path that begins with it; none when one on the way is inactive.
const SceneObject* FollowActive(const SceneObject& object, std::string_view path) {
  const std::string_view name = path.substr(0, path.find('/'));
  if (!object.IsActive() || object.Name != name) return nullptr;
  // Equal sizes mean that no slash is left, so this was the last step of the path.
  if (name.size() == path.size()) return &object;
  for (const SceneObject* child : object.Children()) {
    // When the rest of the path fails below one child, the next is tried, so siblings of the same
    // name do not hide each other.
    if (const SceneObject* found = FollowActive(*child, path.substr(name.size() + 1))) return found;
  }
  return nullptr;
}

// Lets the path begin at any object of the tree, not just at the root.
const SceneObject* FindActive(const SceneObject& object, std::string_view path) {
  if (const SceneObject* found = FollowActive(object, path)) return found;
  for (const SceneObject* child : object.Children()) {
    if (const SceneObject* found = FindActive(*child, path)) return found;
  }
  return nullptr;
}

/// Walks level by level until `visit` says stop.
template <class Visit>
void WalkLevels(const Found& parent, const Visit& visit) {
  if (!parent) return;
  std::vector<const SceneObject*> queue{&parent->Object()};
  // The queue grows while it is read, so this goes by index: an insert may move the elements and
  // would break iterators. The parent itself is visited first.
  for (std::size_t i = 0; i < queue.size(); ++i) {
    if (visit(*queue[i])) return;
    queue.insert(queue.end(), queue[i]->Children().begin(), queue[i]->Children().end());
  }
}

bool Matches(const SceneObject& object, std::string_view name, bool partialMatch) {
  // An empty name matches every object when partial matches are allowed.
  return partialMatch ? object.Name.find(name) != std::string::npos : object.Name == name;
}

/// The number in "{2}", or −1.
int IndexIn(std::string_view step) {
  if (!step.starts_with('{') || !step.ends_with('}')) return -1;
  // A negative number such as "{-3}" also ends up below zero, so the caller takes that step for a
  // name.
  return reflect::ParseNumber<std::int32_t>(step.substr(1, step.size() - 2)).value_or(-1);
}

}  // namespace

// With `includeInactive` each name is looked for in the parent itself and at any depth below it;
// without it, only among direct children.
Found TransformExtensions::Find(const Found& parent, std::string_view name, bool includeInactive) {
  if (!parent || StringExtensions::IsBlank(name)) return {};
  if (const std::size_t slash = name.find('/'); slash != std::string_view::npos) {
    // "A/B" first finds A and then looks for B from there. A leading slash makes the first part
    // blank, so nothing is found.
    return Find(Find(parent, name.substr(0, slash), includeInactive), name.substr(slash + 1), includeInactive);
  }
  return includeInactive ? PlaceOf(FindBelow(parent->Object(), name)) : GetChildByName(*parent, name);
}

Found TransformExtensions::ResolvePathWithFind(const Found& transform, std::string_view path) {
  Found at = transform;
  while (at && !path.empty()) {
    const std::string_view step = path.substr(0, path.find('/'));
    // The last step has no slash after it; the minimum keeps the removal within the text.
    path.remove_prefix(std::min(path.size(), step.size() + 1));
    // Leading, doubled and trailing slashes are passed over here, unlike in Find.
    if (StringExtensions::IsBlank(step)) continue;
    if (const int index = IndexIn(step); index >= 0) {
      const auto& children = at->Object().Children();
      // "{2}" takes the third child. An index past the end empties `at`, which ends the loop with
      // no result.
      at = static_cast<std::size_t>(index) < children.size() ? PlaceOf(children[index]) : nullptr;
    } else {
      // The step may match `at` itself or something deep below it, since Find is asked for the
      // full search.
      at = Find(at, step, true);
    }
  }
  return at;
}

Found TransformExtensions::GetChildByName(const Transform& transform, std::string_view name) {
  for (const SceneObject* child : transform.Object().Children()) {
    if (child->Name == name) return &child->GetTransform();
  }
  return {};
}

// Adds to `found` without clearing it, each child directly before its own descendants.
void TransformExtensions::GetAllChildren(const Transform& transform, std::vector<Found>& found) {
  for (const SceneObject* child : transform.Object().Children()) {
    found.push_back(&child->GetTransform());
    GetAllChildren(child->GetTransform(), found);
  }
}

void TransformExtensions::GetAllChildrenPaths(const Transform& transform, std::vector<std::string>& paths,
                                              const std::string& prefix) {
  for (const SceneObject* child : transform.Object().Children()) {
    paths.push_back(prefix + child->Name);
    // With an empty prefix, a child A that holds B gives "A" and "A/B"; the start object's own
    // name is left out.
    GetAllChildrenPaths(child->GetTransform(), paths, prefix + child->Name + "/");
  }
}

std::string TransformExtensions::GetPath(const Transform& transform) { return "/" + transform.Object().Path(); }

std::string TransformExtensions::GetRelativePath(const Transform& transform, const Transform& parent) {
  // The short form is for a direct child of `parent`; any other transform gets its path from
  // GetPath.
  if (transform.Object().Parent() == &parent.Object()) return "/" + transform.Object().Name;
  return GetPath(transform);
}

// The match nearest to the parent wins, and the parent itself counts. If a first child A holds an
// X and the second child is an X, this gives the second child, while DeepFindAlt gives the one in
// A.
Found TransformExtensions::DeepFind(const Found& parent, std::string_view name, bool partialMatch) {
  Found found;
  WalkLevels(parent, [&](const SceneObject& object) {
    if (Matches(object, name, partialMatch)) found = &object.GetTransform();
    return static_cast<bool>(found);
  });
  return found;
}

std::vector<Found> TransformExtensions::DeepFindAll(const Found& parent, std::string_view name, bool partialMatch) {
  std::vector<Found> found;
  WalkLevels(parent, [&](const SceneObject& object) {
    if (Matches(object, name, partialMatch)) found.push_back(&object.GetTransform());
    // Never stopping the walk collects every match, upper levels first.
    return false;
  });
  return found;
}

Found TransformExtensions::DeepFindAlt(const Found& parent, std::string_view name) {
  if (!parent) return {};
  // Starting from the children leaves the parent itself out of the search.
  for (const SceneObject* child : parent->Object().Children()) {
    if (const SceneObject* found = FindBelow(*child, name)) return &found->GetTransform();
  }
  return {};
}

Found TransformExtensions::FindInScenes(std::string_view name) {
  engine::Scenes& scenes = engine::Engine::Get().GetScenes();
  // A copy of the list, to which the loaded scenes add their roots; persistent objects are
  // therefore found first.
  std::vector<SceneObject*> roots = scenes.Persistent().Roots();
  for (const auto& scene : scenes.Loaded()) roots.insert(roots.end(), scene->Roots().begin(), scene->Roots().end());
  for (const SceneObject* root : roots) {
    if (const SceneObject* found = FindActive(*root, name)) return &found->GetTransform();
  }
  return {};
}

// Takes an object, a component or a transform. Null or any other kind fails every cast and gives
// an empty result.
Found TransformExtensions::TransformOf(engine::Lived* object) {
  if (const auto* sceneObject = dynamic_cast<SceneObject*>(object)) return &sceneObject->GetTransform();
  if (const auto* component = dynamic_cast<engine::Component*>(object)) return &component->GetTransform();
  return dynamic_cast<Transform*>(object);
}

void TransformExtensions::DestroyChildren(const Transform& parent) {
  // The loop runs over the object's own list of children, so it relies on Destroy leaving that
  // list unchanged until the loop is over.
  for (SceneObject* child : parent.Object().Children()) child->Destroy();
}

// The pivot is the origin of a rectangle's own space.
Vector2 TransformExtensions::FromToRectTransform(const RectTransform& from, const RectTransform& to) {
  const Vector2 screen = engine::WorldToScreen(from.Position());
  // The local point is the way from the pivot of `to`, so adding it to the anchored position gives
  // the place that lays one pivot on the other: (10, 0) and a local point of (30, 5) give (40, 5).
  // If the conversion fails, `to` keeps its present position.
  return to.AnchoredPosition() + engine::ScreenToLocal(to, screen).value_or(Vector2(0));
}

Vector2 RectTransformExtensions::FromToRectTransform(const RectTransform& from, const RectTransform& to) {
  // Goes by centres in place of pivots: the centre of `from` is added here and that of `to` taken
  // off below. With the pivot on the left edge and a width of 100, the latter is 50 in x.
  const Vector2 screen = engine::WorldToScreen(from.Position()) + from.LocalRect().Center();
  return to.AnchoredPosition() + engine::ScreenToLocal(to, screen).value_or(Vector2(0)) - to.LocalRect().Center();
}

Vector2 RectTransformExtensions::ScreenToLocal(const RectTransform& rect, Vector2 screen) {
  const auto canvas = rect.Object().GetComponentInParent<engine::Canvas>();
  // Without a canvas above the rectangle no camera is passed. A failed conversion gives zero,
  // which a caller cannot tell from a hit on the pivot.
  return engine::ScreenToLocal(rect, screen, canvas ? canvas->PointerCamera() : nullptr).value_or(Vector2(0));
}

}  // namespace Ostrel
