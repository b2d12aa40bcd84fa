#pragma once
#include <vector>

#include "engine/core/Property.h"
#include "engine/ui/DrawList.h"
#include "engine/ui/RectTransform.h"

namespace engine {

enum class CanvasMode {
  Overlay,  ///< lies over the picture: a world position is a pixel from the bottom left
  Camera,   ///< fills what its camera sees, at a distance
  World     ///< stands in the world like anything else
};
BOOST_DESCRIBE_ENUM(CanvasMode, Overlay, Camera, World)

/// Shows the graphics below it. Only when one of them changes is its list of triangles put together anew; a canvas
/// inside another has a list of its own, so that lively parts do not cost the quiet ones.
class Canvas : public Component {
 public:
  static void Prepare(SceneObject& object) { RectTransform::Require(object); }

  /// Its graphics, or one of its settings, have changed.
  void MarkDrawing() { _isOld = true; }
  void Fit();

  Property<CanvasMode, &Canvas::Fit> Mode{this, CanvasMode::Overlay};
  /// For the modes that need one; without it the canvas is an overlay.
  Property<Ref<engine::Camera>, &Canvas::Fit> WorldCamera{this};
  float PlaneDistance = 100;
  /// Canvases with a higher one lie above. One inside another lies at its place in the tree unless it overrides that.
  int SortingOrder = 0;
  bool OverrideSorting = false;

  /// The outermost one around it.
  const Canvas& Root() const;
  bool IsRoot() const;
  /// The one whose sorting order counts for it.
  const Canvas& Sorting() const;
  /// Pixels per unit.
  float ScaleFactor() const;
  /// For screen points on this canvas: none on an overlay.
  const engine::Camera* PointerCamera() const;

  const DrawList& Drawing() const { return _drawing; }

  void Connect() override;
  void Disconnect() override;

 private:
  friend class CanvasPainter;
  friend class Canvases;

  void AddGraphicsAt(Vector2 screen, std::vector<Ref<Graphic>>& found) const;

  struct Shown {
    Ref<engine::Graphic> Graphic;
    Area Box;  ///< what may be touched, in the space of the canvas
  };
  /// A canvas that is drawn when so many batches are done.
  struct Inset {
    Ref<Canvas> Inner;
    std::uint32_t AfterBatch = 0;
  };

  bool _isOld = true;
  float _factor = 1;
  DrawList _drawing;
  std::vector<Shown> _shown;
  std::vector<Inset> _insets;
  /// What an inner canvas has from the outer one.
  Area _clip = Area::Everything();
  float _alpha = 1;

  BOOST_DESCRIBE_CLASS(Canvas, (), (Mode, WorldCamera, PlaneDistance, SortingOrder, OverrideSorting), (), ())
};

/// What a pointer looks through to see this part of the interface: none on an overlay.
const Camera* PointerCameraOf(const Component& component);

/// Lets its canvas take touches; where it is missing or switched off, pointers go through.
class GraphicRaycaster : public Component {
  BOOST_DESCRIBE_CLASS(GraphicRaycaster, (), (), (), ())
};

/// What takes touches under a point of the screen, the topmost first, as the last frame showed it.
std::vector<Ref<Graphic>> GraphicsAt(Vector2 screen);

/// Sizes its canvas in units of a reference screen, so that a design fits all screens.
class CanvasScaler : public Component {
 public:
  void Apply();

  Property<Vector2, &CanvasScaler::Apply> ReferenceSize{this, {800, 600}};
  /// 0 keeps the width of the reference, 1 its height; between them both count.
  Property<float, &CanvasScaler::Apply> Match{this, 0};

  float ScaleFactor() const;

  void Connect() override { Apply(); }
  void Disconnect() override { Apply(); }
  BOOST_DESCRIBE_CLASS(CanvasScaler, (), (ReferenceSize, Match), (), ())
};

/// One switch for everything below it.
class CanvasGroup : public Component {
 public:
  static void Prepare(SceneObject& object) { RectTransform::Require(object); }

  void MarkDrawing();
  void Refresh();

  Property<float, &CanvasGroup::MarkDrawing> Alpha{this, 1};
  /// Off: buttons and other controls below do nothing and look disabled.
  Property<bool, &CanvasGroup::Refresh> Interactable{this, true};
  /// Off: pointers go through everything below.
  bool BlocksTouches = true;
  Property<bool, &CanvasGroup::Refresh> IgnoreParentGroups{this, false};

  void Connect() override;
  void Disconnect() override;
  BOOST_DESCRIBE_CLASS(CanvasGroup, (), (Alpha, Interactable, BlocksTouches, IgnoreParentGroups), (), ())
};

/// Cuts everything below it off at its rectangle, for eyes and pointers.
class Mask : public Component {
 public:
  static void Prepare(SceneObject& object) { RectTransform::Require(object); }
  void Connect() override;
  void Disconnect() override;

 private:
  void Cut(Mask* mask);
  BOOST_DESCRIBE_CLASS(Mask, (), (), (), ())
};

}  // namespace engine
