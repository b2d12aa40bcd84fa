#pragma once
#include "engine/text/TextLayout.h"
#include "engine/ui/Graphic.h"

namespace engine {

/// Shows a text in its rectangle: `title->Value = "Coal"`. Its fields are those of TextSettings.
class Text : public Graphic, public ILayoutElement {
 public:
  void Refresh();

  Property<std::string, &Text::Refresh> Value{this};
  Property<bool, &Text::Refresh> Markup{this, true};
  Property<Ref<engine::Font>, &Text::Refresh> Font{this};
  Property<float, &Text::Refresh> Size{this, 24};
  Property<bool, &Text::Refresh> BestFit{this, false};
  Property<float, &Text::Refresh> MinSize{this, 10};
  Property<float, &Text::Refresh> MaxSize{this, 40};
  Property<bool, &Text::Refresh> Bold{this, false};
  Property<bool, &Text::Refresh> Italic{this, false};
  Property<bool, &Text::Refresh> UpperCase{this, false};
  Property<TextAlignment, &Text::Refresh> Alignment{this, TextAlignment::TopLeft};
  Property<float, &Text::Refresh> LineSpacing{this, 1};
  Property<bool, &Text::Refresh> Wrap{this, true};
  Property<TextOverflow, &Text::Refresh> Overflow{this, TextOverflow::Overflow};
  Property<int, &Graphic::MarkDirty> VisibleCharacters{this, -1};

  /// Lines, characters, links and letters for the present rectangle; places count from its bottom left corner.
  const TextLayout& Layout();
  /// To move or colour single letters; show them with MarkDirty. They stay until the text or the rectangle changes.
  TextLayout& EditLayout();

  float PreferredWidth() const;
  float PreferredHeight() const;
  /// The index of the link under a point of the screen, or -1.
  int LinkAt(Vector2 screen);

  void Populate(MeshBuilder& mesh) override;
  Area Reach() const override;
  LayoutSize Measure(Axis axis) override;

 private:
  TextSettings Settings(Vector2 box) const;

  TextSettings _laidOut;
  TextLayout _layout;
  bool _hasLayout = false;

  BOOST_DESCRIBE_CLASS(Text, (Graphic),
                       (Value, Markup, Font, Size, BestFit, MinSize, MaxSize, Bold, Italic, UpperCase, Alignment,
                        LineSpacing, Wrap, Overflow, VisibleCharacters),
                       (), ())
};

}  // namespace engine
