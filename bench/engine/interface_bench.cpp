/*
 * Compares a list of 10,000 rows with one of 100 in three situations: at rest, while scrolling,
 * and when one text changes. The fixture builds a canvas, a masked window and a column of rows
 * that sets its own height. The measures then reach in through Content and Labels, change one
 * thing and step the engine.
 */
#include "Compare.h"
#include "engine/frame/Engine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"

// A list of 10,000 rows may cost in a frame little more than one of 100: only what is in view counts.
namespace {

using engine::SceneObject;

/// Rows with an icon and two texts behind a window of 400 x 600.
class List {
 public:
  explicit List(std::int64_t rows) {
    SceneObject& canvas = SceneObject::New("Canvas");
    canvas.AddComponent<engine::Canvas>();
    SceneObject& window = SceneObject::New("Window", &canvas);
    window.GetTransform().AsRect()->SetSize({400, 600});
    window.AddComponent<engine::Mask>();
    Content = SceneObject::New("Content", &window).GetTransform().AsRect();
    // Anchored to the whole top edge and turning on its top left corner, the column is as wide as
    // the window and grows downwards; a positive y moves it up.
    Content->SetAnchoring({.AnchorMin = {0, 1}, .AnchorMax = {1, 1}, .Pivot = {0, 1}, .SizeDelta = {0, 0}});
    Content->Object().AddComponent<engine::VerticalLayoutGroup>().ExpandHeight = false;
    Content->Object().AddComponent<engine::ContentSizeFitter>().VerticalFit =
        engine::ContentSizeFitter::Fit::PreferredSize;
    window.AddComponent<engine::ScrollView>().Content = Content;
    for (std::int64_t i = 0; i < rows; ++i) AddRow(static_cast<int>(i));
    // Two steps pass before any measure, so building and first layout stay out of the times.
    _engine.Step();
    _engine.Step();
  }
  void Step() { _engine.Step(); }

 private:
  // Adds two labels, so row n owns Labels[2n] and Labels[2n + 1].
  void AddRow(int number) {
    SceneObject& row = SceneObject::New("Row", &Content->Object());
    row.GetTransform().AsRect()->SetSize({400, 40});
    row.AddComponent<engine::Image>();
    row.AddComponent<engine::Button>();
    auto& line = row.AddComponent<engine::HorizontalLayoutGroup>();
    line.ControlWidth = line.ControlHeight = true;
    SceneObject::New("Icon", &row).AddComponent<engine::Image>();
    for (const char* name : {"Title", "Amount"}) {
      Labels.push_back(&SceneObject::New(name, &row).AddComponent<engine::Text>());
      Labels.back()->Value = std::to_string(number);
    }
  }

  // Declared before Content and Labels, so it is there before them and outlives them; they only
  // point to objects made in it.
  engine::Engine _engine;

 public:
  engine::Ref<engine::RectTransform> Content;
  std::vector<engine::Text*> Labels;
};

template <int Rows>
void MeasureIdle(benchmark::State& state) {
  List list(Rows);
  for (auto _ : state) list.Step();
}

template <int Rows>
void MeasureScrolling(benchmark::State& state) {
  List list(Rows);
  float place = 0;
  for (auto _ : state) {
    // The shorter list is 100 x 40 = 4,000 high and the window 600, which leaves 3,400 to scroll.
    // Turning back at 3,000 keeps both lists within their content.
    place = place < 3000 ? place + 1 : 0;
    list.Content->SetAnchoredPosition({0, place});
    list.Step();
  }
}

template <int Rows>
void MeasureChange(benchmark::State& state) {
  List list(Rows);
  int count = 0;
  for (auto _ : state) {
    // Label 5 is the "Amount" of row 2, near the top and therefore in view. The count makes the
    // text a new one in every round.
    list.Labels[5]->Value = std::to_string(++count);
    list.Step();
  }
}

const Comparison idle("A list of 10,000 rows at rest, against one of 100", MeasureIdle<10'000>, MeasureIdle<100>, 2);
const Comparison scrolling("Scrolling 10,000 rows, against 100", MeasureScrolling<10'000>, MeasureScrolling<100>, 2);
const Comparison change("Changing a text among 10,000 rows, against 100", MeasureChange<10'000>, MeasureChange<100>, 2);

}  // namespace
