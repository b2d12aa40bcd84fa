/*
 * Lays out a text for its rectangle and builds one quad for each letter of the result. Drawing and
 * finding links share a stored layout, which EditLayout replaces only when the settings, the box
 * or the canvas scale differ from those it was made with. The preferred sizes are measured apart
 * from it, with boxes of their own, and leave it as it is.
 */
#include "engine/ui/Text.h"

#include <algorithm>
#include <cmath>

#include "engine/graphics/Material.h"
#include "engine/text/Font.h"
#include "engine/ui/Canvas.h"

namespace engine {

void Text::Refresh() {
  MarkDirty();
  if (IsActiveAndEnabled()) MarkLayout(GetRect());
}

TextSettings Text::Settings(Vector2 box) const {
  return {.Text = Value,
          .Markup = Markup,
          .Font = Font,
          .Size = Size,
          .BestFit = BestFit,
          .MinSize = MinSize,
          .MaxSize = MaxSize,
          .Bold = Bold,
          .Italic = Italic,
          .UpperCase = UpperCase,
          .Color = Color,
          .Alignment = Alignment,
          .LineSpacing = LineSpacing,
          .Wrap = Wrap,
          .Overflow = Overflow,
          .VisibleCharacters = VisibleCharacters,
          .Box = box};
}

const TextLayout& Text::Layout() { return EditLayout(); }

TextLayout& Text::EditLayout() {
  TextSettings settings = Settings(GetRect().Size());
  const Ref<Canvas> canvas = Object().GetComponentInParent<Canvas>();
  // The scale is part of the comparison below, so a canvas that changes its scale gets a new
  // layout.
  if (canvas) settings.Scale = canvas->ScaleFactor();
  if (_hasLayout && settings == _laidOut) return _layout;
  // The new layout would bring its own version, so the old one is kept and counted on.
  const std::uint32_t version = _layout.Version;
  _layout = LayOutText(settings);
  _layout.Version = version + 1;
  _laidOut = std::move(settings);
  _hasLayout = true;
  return _layout;
}

void Text::Populate(MeshBuilder& mesh) {
  if (Value->empty()) return;
  const Rect rect = GetRect().LocalRect();
  for (const TextMesh& part : Layout().Meshes) {
    mesh.UseTexture(part.Texture);
    std::array<Vertex, 4> corners;
    // Four vertices make a letter; the bound leaves out an incomplete last group.
    for (std::size_t i = 0; i + 3 < part.Vertices.size(); i += 4) {
      for (std::size_t corner = 0; corner < 4; ++corner) {
        const TextVertex& letter = part.Vertices[i + corner];
        corners[corner] = {
            {rect.X + letter.Position.x, rect.Y + letter.Position.y, 0}, letter.Color, letter.Coordinates};
      }
      mesh.AddQuad(corners);
    }
  }
}

Area Text::Reach() const {
  Area reach = GetRect().LocalRect();
  if (Overflow != TextOverflow::Overflow) return reach;
  // Letters are narrower than they are high: this many lines of them are enough, without setting the text.
  const auto letters = static_cast<float>(Value->size());
  // Fifty letters of size 20 wrapped at a width of 200 make 5 lines, and 200 of height at a line
  // spacing of 1. The size counts bytes, so letters of several bytes only make the estimate
  // larger.
  const float width = Wrap ? std::max(GetRect().Width(), *Size) : letters * Size;
  const auto breaks = static_cast<float>(std::count(Value->begin(), Value->end(), '\n'));
  const float height = (std::ceil(letters * Size / std::max(width, 1.0f)) + breaks) * 2 * Size * LineSpacing;
  const Vector2 beyond = glm::max(Vector2(width, height) - GetRect().Size(), Vector2(0));
  // Grows on both sides, since the alignment decides where the text runs over.
  reach.Min -= beyond;
  reach.Max += beyond;
  return reach;
}

float Text::PreferredWidth() const {
  TextSettings settings = Settings({0, 0});
  // Best fit would choose a size for the box, but here the size is given and the box is sought.
  settings.BestFit = false;
  return MeasureText(settings).x;
}

float Text::PreferredHeight() const {
  // The height depends on the present width, so the width has to be settled first.
  TextSettings settings = Settings({GetRect().Width(), 0});
  settings.BestFit = false;
  return MeasureText(settings).y;
}

LayoutSize Text::Measure(Axis axis) { return {0, axis == Horizontal ? PreferredWidth() : PreferredHeight()}; }

int Text::LinkAt(Vector2 screen) {
  const std::optional<Vector2> place = ScreenToLocal(GetRect(), screen, PointerCameraOf(*this));
  const Rect rect = GetRect().LocalRect();
  return place ? FindLink(Layout(), *place - Vector2(rect.X, rect.Y)) : -1;
}

}  // namespace engine
