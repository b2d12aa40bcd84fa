/*
 * Gathers the active canvases, brings them up to date in the Layout stage, and answers what to
 * draw for a camera and which graphics lie under a screen point. A run fits the root canvases to
 * the screen, then rebuilds the layouts, then repaints outdated lists from the roots inwards,
 * since a painting needs the final sizes. Drawing and touch tests read what the last painting left
 * in the canvases, and both put things in order by Height. Canvases, groups and masks enter
 * themselves in their RectTransform when they connect; the painter and the walks up the tree find
 * them there.
 */
#include "engine/ui/Canvas.h"

#include <algorithm>
#include <cmath>

#include "engine/frame/Engine.h"
#include "engine/frame/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/CanvasPainter.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Selectable.h"
#include "engine/world/Camera.h"

namespace engine {
namespace {

/// The way down to an object by scene and sibling numbers: what comes later lies above.
std::vector<int> PlaceInTree(const SceneObject& object) {
  std::vector<int> place;
  // Gathered from the object upwards, so the numbers come out backwards until the reverse below.
  // The second child of the third root object in the first scene gives 1, 2, 0 and ends as {0, 2,
  // 1}. A parent's {0, 2} is the beginning of that and so compares as lower: children lie above
  // their parents.
  for (const SceneObject* at = &object; at != nullptr; at = at->Parent()) place.push_back(at->SiblingIndex());
  const auto& scenes = Engine::Get().GetScenes().Loaded();
  const auto scene =
      std::find_if(scenes.begin(), scenes.end(), [&](const auto& loaded) { return loaded.get() == object.GetScene(); });
  place.push_back(static_cast<int>(scene - scenes.begin()));
  std::reverse(place.begin(), place.end());
  return place;
}

/// Overlays lie over all others.
struct Height {
  bool IsOverlay;
  int SortingOrder;
  std::vector<int> Place;
  // Compares the fields in the order of their declaration, so that order is the rule: overlay
  // first, then sorting order, then place. Moving a field changes what lies above what.
  auto operator<=>(const Height&) const = default;
};

/// Of something on the canvas, or of the canvas itself.
Height HeightOf(const Canvas& canvas, const SceneObject& object) {
  // The sorting order comes from the canvas that counts, but the place from the object itself, so
  // two graphics of one canvas still differ.
  return {canvas.PointerCamera() == nullptr, canvas.Sorting().SortingOrder, PlaceInTree(object)};
}

// Goes up from the rectangle: the first group that lets touches through decides, unless a group
// that ignores its parents comes before it and ends the walk. Without groups, touches are taken.
bool BlocksTouches(const RectTransform& rect) {
  for (const RectTransform* at = &rect; at != nullptr; at = at->ParentRect()) {
    if (at->Group == nullptr) continue;
    if (!at->Group->BlocksTouches) return false;
    if (at->Group->IgnoreParentGroups) return true;
  }
  return true;
}

}  // namespace

/// All active canvases; does their share of the Layout stage.
class Canvases : public Lived {
 public:
  static Canvases& Get() { return Engine::Get().Service<Canvases>(); }
  Canvases() { Engine::Get().OnStage(FrameStage::Layout, Bind<&Canvases::Run>(this)); }

  void Add(Canvas& canvas) { _active.push_back(&canvas); }
  void Remove(Canvas& canvas) { std::erase(_active, &canvas); }

  std::vector<Ref<Graphic>> GraphicsAt(Vector2 screen) const {
    std::vector<std::pair<Height, Ref<Graphic>>> hits;
    for (const Canvas* canvas : _active) {
      // Inner canvases are in the list too, and are asked for a raycaster of their own; the one on
      // the outer canvas does not count for them.
      const Ref<GraphicRaycaster> raycaster = canvas->GetComponent<GraphicRaycaster>();
      if (!raycaster || !raycaster->IsEnabled()) continue;
      std::vector<Ref<Graphic>> found;
      canvas->AddGraphicsAt(screen, found);
      for (const Ref<Graphic>& graphic : found) hits.emplace_back(HeightOf(*canvas, graphic->Object()), graphic);
    }
    // Left and right are swapped to put the highest first, the opposite of the order for drawing.
    std::sort(hits.begin(), hits.end(), [](const auto& left, const auto& right) { return right.first < left.first; });
    std::vector<Ref<Graphic>> graphics;
    for (const auto& [height, graphic] : hits) graphics.push_back(graphic);
    return graphics;
  }

  std::vector<DrawStep> Drawing(const Camera* camera) const {
    std::vector<Canvas*> separate;
    for (Canvas* canvas : _active) {
      // An inner canvas that does not override its sorting is left out here, because AddSteps
      // draws it in the midst of its outer one.
      const bool isSeparate = canvas->IsRoot() || canvas->OverrideSorting;
      if (isSeparate && IsShownBy(canvas->Root(), camera)) separate.push_back(canvas);
    }
    // The lowest comes first, so that later steps are drawn over it.
    std::sort(separate.begin(), separate.end(), [](const Canvas* left, const Canvas* right) {
      return HeightOf(*left, left->Object()) < HeightOf(*right, right->Object());
    });
    std::vector<DrawStep> steps;
    for (const Canvas* canvas : separate) AddSteps(*canvas, steps);
    return steps;
  }

 private:
  void Run() {
    for (Canvas* canvas : _active) canvas->Fit();
    RebuildLayouts();
    for (Canvas* canvas : _active) {
      if (canvas->IsRoot()) Paint(*canvas);
    }
  }

  static void Paint(Canvas& canvas) {
    // The outer canvas has to be painted before its insets: that is when they get their clip and
    // alpha and may become old themselves. The walk goes on below a canvas that is up to date, as
    // an inner one can be old on its own.
    if (canvas._isOld) CanvasPainter(canvas).Paint();
    for (const Canvas::Inset& inset : canvas._insets) {
      if (inset.Inner) Paint(*inset.Inner);
    }
  }

  static bool IsShownBy(const Canvas& root, const Camera* camera) {
    // A canvas in the world is shown by all cameras, but not among the overlays. The others belong
    // to one camera; where that is missing, null equals null and they are drawn as overlays.
    if (root.Mode == CanvasMode::World) return camera != nullptr;
    return root.PointerCamera() == camera;
  }

  static void AddSteps(const Canvas& canvas, std::vector<DrawStep>& steps) {
    // The steps point to this list and do not copy it, so they are of use only while the canvas
    // lives and is not repainted.
    const DrawList& list = canvas._drawing;
    const Matrix4 toWorld = canvas.GetTransform().LocalToWorld();
    std::uint32_t done = 0;
    // With 5 batches and an inset after batch 2, this adds batches 0 and 1, then come the steps of
    // the inner canvas, then 3 batches from 2 on. An inset before the first batch adds no empty
    // step.
    const auto addUpTo = [&](std::uint32_t end) {
      if (end > done) steps.push_back({&list, toWorld, done, end - done});
      done = end;
    };
    for (const Canvas::Inset& inset : canvas._insets) {
      // One that overrides its sorting has its own entry in Drawing and would be drawn twice.
      if (!inset.Inner || inset.Inner->OverrideSorting) continue;
      addUpTo(inset.AfterBatch);
      AddSteps(*inset.Inner, steps);
    }
    addUpTo(static_cast<std::uint32_t>(list.Batches.size()));
  }

  std::vector<Canvas*> _active;
};

std::vector<DrawStep> InterfaceDrawing(const Camera* camera) { return Canvases::Get().Drawing(camera); }
std::vector<Ref<Graphic>> GraphicsAt(Vector2 screen) { return Canvases::Get().GraphicsAt(screen); }

void Canvas::Connect() {
  RectTransform& rect = *GetTransform().AsRect();
  rect.Canvas = this;
  rect.MarkMoved();
  MarkDrawing();
  Canvases::Get().Add(*this);
  Fit();
}

void Canvas::Disconnect() {
  RectTransform& rect = *GetTransform().AsRect();
  rect.Canvas = nullptr;
  rect.MarkMoved();
  Canvases::Get().Remove(*this);
}

bool Canvas::IsRoot() const { return &Root() == this; }

const Canvas& Canvas::Root() const {
  const Canvas* root = this;
  for (const RectTransform* rect = GetTransform().AsRect(); rect != nullptr; rect = rect->ParentRect()) {
    // No stop at the first find: the last canvas met on the way up is the outermost.
    if (rect->Canvas != nullptr) root = rect->Canvas;
  }
  return *root;
}

// The nearest canvas that overrides its sorting, this one included; if none does, the outermost.
const Canvas& Canvas::Sorting() const {
  const Canvas* canvas = this;
  for (const RectTransform* rect = GetTransform().AsRect(); rect != nullptr; rect = rect->ParentRect()) {
    if (rect->Canvas == nullptr) continue;
    canvas = rect->Canvas;
    if (canvas->OverrideSorting) break;
  }
  return *canvas;
}

// Mode and camera of the root count, whatever an inner canvas has set. Null means an overlay or
// that no camera is set.
const Camera* Canvas::PointerCamera() const {
  const Canvas& root = Root();
  return root.Mode == CanvasMode::Overlay ? nullptr : (*root.WorldCamera).get();
}

const Camera* PointerCameraOf(const Component& component) {
  const Ref<Canvas> canvas = component.Object().GetComponentInParent<Canvas>();
  return canvas ? canvas->PointerCamera() : nullptr;
}

float Canvas::ScaleFactor() const {
  const Ref<CanvasScaler> scaler = Root().GetComponent<CanvasScaler>();
  return scaler && scaler->IsActiveAndEnabled() ? scaler->ScaleFactor() : 1;
}

// Sets size, place and scale of a root canvas that follows the screen. At 1600 by 1200 pixels and
// a factor of 2 it becomes 800 by 600 units, scaled by 2. Inner canvases and those in the world
// keep what they have.
void Canvas::Fit() {
  if (!IsActiveAndEnabled() || !IsRoot() || Mode == CanvasMode::World) return;
  RectTransform& rect = *GetTransform().AsRect();
  const Vector2 screen(Screen::Width(), Screen::Height());
  const float factor = ScaleFactor();
  // Both anchors are put on one point, so that the size delta is the whole size.
  rect.SetAnchoring({.AnchorMin = rect.AnchorMin(),
                     .AnchorMax = rect.AnchorMin(),
                     .AnchoredPosition = rect.AnchoredPosition(),
                     .SizeDelta = screen / factor});
  // Runs in each frame, so the graphics are marked only when the factor differs from the last one;
  // otherwise all meshes would be built anew all the time.
  if (std::exchange(_factor, factor) != factor) {
    // Letters are drawn for the pixels that they cover.
    for (const Ref<Graphic>& graphic : Object().GetComponentsInChildren<Graphic>()) graphic->MarkDirty();
  }
  const Camera* camera = PointerCamera();
  if (camera == nullptr) {
    rect.SetPosition({screen / 2.0f, 0});
    rect.SetRotation({1, 0, 0, 0});
    rect.SetLocalScale(Vector3(factor));
    return;
  }
  // The height that the camera sees at that distance: at 100 units and 60 degrees, 2 * 100 *
  // tan(30°), about 115.5. The scale below makes the height of the canvas, screen.y / factor
  // units, exactly that.
  const float height = 2 * PlaneDistance * std::tan(glm::radians(camera->FieldOfView) / 2);
  rect.SetPosition(camera->ScreenToWorld({screen / 2.0f, PlaneDistance}));
  rect.SetRotation(camera->GetTransform().Rotation());
  rect.SetLocalScale(Vector3(factor * height / screen.y));
}

void Canvas::AddGraphicsAt(Vector2 screen, std::vector<Ref<Graphic>>& found) const {
  const Camera* camera = PointerCamera();
  const std::optional<Vector2> point = ScreenToLocal(*GetTransform().AsRect(), screen, camera);
  if (!point) return;
  // The box has the masks in it but is only a first test in the space of the canvas; the graphic's
  // own rectangle and IsHit decide. Switches and groups are read now, so changing them needs no
  // repainting. A graphic may have ended since the painting, hence the test of its reference.
  for (const Shown& shown : _shown) {
    if (!shown.Box.Contains(*point) || !shown.Graphic) continue;
    const Graphic& graphic = *shown.Graphic;
    if (!graphic.TakesTouches || !graphic.IsActiveAndEnabled() || !BlocksTouches(graphic.GetRect())) continue;
    const std::optional<Vector2> place = ScreenToLocal(graphic.GetRect(), screen, camera);
    if (place && graphic.GetRect().LocalRect().Contains(*place) && graphic.IsHit(*place))
      found.push_back(shown.Graphic);
  }
}

void CanvasScaler::Apply() {
  if (const Ref<Canvas> canvas = GetComponent<Canvas>()) canvas->Fit();
}

float CanvasScaler::ScaleFactor() const {
  // Mixed as logarithms, so that twice the width and half the height cancel out. With a reference
  // of 800 by 600 and Match 0.5, a screen of 1600 by 300 gives 1 and -1, mean 0, factor 1; a plain
  // mean of 2 and 0.5 would give 1.25.
  const float width = std::log2(static_cast<float>(Screen::Width()) / ReferenceSize->x);
  const float height = std::log2(static_cast<float>(Screen::Height()) / ReferenceSize->y);
  return std::exp2(Lerp(width, height, Match));
}

void CanvasGroup::MarkDrawing() { GetTransform().AsRect()->MarkDrawing(); }

void CanvasGroup::Refresh() {
  MarkDrawing();
  for (const Ref<Selectable>& control : Object().GetComponentsInChildren<Selectable>()) control->Refresh();
}

void CanvasGroup::Connect() {
  // Entered before Refresh, so that the controls already find the group when they look for it;
  // Disconnect likewise takes it out first.
  GetTransform().AsRect()->Group = this;
  Refresh();
}

void CanvasGroup::Disconnect() {
  GetTransform().AsRect()->Group = nullptr;
  Refresh();
}

void Mask::Connect() { Cut(this); }
void Mask::Disconnect() { Cut(nullptr); }

// Null takes the cut away. The painter reads the mask from the rectangle, so the list has to be
// marked as old.
void Mask::Cut(Mask* mask) {
  RectTransform& rect = *GetTransform().AsRect();
  rect.Mask = mask;
  rect.MarkDrawing();
  rect.MarkMoved();
}

}  // namespace engine
