/*
 * Shows the text of the chosen option and opens a list of all options, built from a template, on
 * the root canvas. Behind the list lies an unseen button that closes it when tapped. A tap on an
 * entry goes to Choose, which sets Value; that leads to OnValueSet, which limits the number,
 * renews the caption and tells the listeners. New options take the same path, so the number fits
 * them too.
 */
#include "engine/ui/DropDown.h"

#include <algorithm>

#include "engine/graphics/Material.h"
#include "engine/input/Keystrokes.h"
#include "engine/resources/Resources.h"
#include "engine/text/Font.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace engine {

void DropDown::Connect() {
  Selectable::Connect();
  SetValueWithoutNotify(Value);
}

void DropDown::Disconnect() {
  Close();
  Selectable::Disconnect();
}

void DropDown::OnValueSet() {
  // Value already holds the new number here, so the old one comes from _told. If 2 is chosen and
  // the options shrink to two, Value becomes 1 and the listeners hear of it; setting 9 when 2 is
  // the last changes nothing.
  const int old = _told;
  SetValueWithoutNotify(Value);
  if (Value != old) OnValueChanged.Invoke(Value);
}

void DropDown::SetValueWithoutNotify(int value) {
  // Set quietly, as OnValueSet would otherwise call itself through the property. The max keeps the
  // upper limit at 0 without options, since clamp needs limits in order.
  Value.SetQuietly(std::clamp(value, 0, std::max(0, static_cast<int>(Options->size()) - 1)));
  _told = Value;
  if (Caption) Caption->Value = Options->empty() ? std::string() : (*Options)[static_cast<std::size_t>(*Value)];
}

void DropDown::Open() {
  if (IsOpen() || !Template || !IsActiveAndEnabled() || !IsInteractable()) return;
  const Ref<engine::Canvas> canvas = Object().GetComponentInParent<engine::Canvas>();
  if (!canvas) return;
  // Over everything else on the canvas: first what takes the taps beside the list, then the list.
  SceneObject& top = canvas->Root().Object();
  _blocker = &SceneObject::New("Blocker", &top);
  RectTransform::Require(*_blocker).SetAnchoring({.AnchorMin = {0, 0}, .AnchorMax = {1, 1}, .SizeDelta = {0, 0}});
  _blocker->AddComponent<Image>().Color = Color{0, 0, 0, 0};
  _blocker->AddComponent<Button>().OnClick.Set(Bind<&DropDown::Close>(this));

  _list = &Instantiate(Template->Object(), Template->Object().Parent());
  _list->Name = "List";
  // It keeps the size and place that it has at its control.
  RectTransform& rect = RectTransform::Require(*_list);
  // Read before the parent changes, because stretched anchors would take the size from the new
  // one.
  const Vector2 size = rect.Size();
  _list->SetParent(&top);
  const Vector3 place = rect.Position();
  rect.SetAnchors(Vector2(0.5f), Vector2(0.5f));
  rect.SetSizeDelta(size);
  rect.SetPosition(place);
  _list->SetActive(true);
  const Ref<Button> item = _list->GetComponentInChildren<Button>(true);
  if (!item) return;
  for (int i = 0; i < static_cast<int>(Options->size()); ++i) {
    SceneObject& entry = Instantiate(item->Object(), item->Object().Parent());
    if (const Ref<engine::Text> text = entry.GetComponentInChildren<engine::Text>(true)) {
      text->Value = (*Options)[static_cast<std::size_t>(i)];
    }
    // The entry holds its own copy of i, as the loop goes on counting.
    entry.GetComponent<Button>()->OnClick.Set(Delegate<>([this, i] { Choose(i); }).OwnedBy(this));
    entry.SetActive(true);
  }
  // Only the copies are to be seen; the item goes at once so that it does not stand among them.
  item->Object().DestroyImmediate();
}

void DropDown::Close() {
  if (_list) _list->Destroy();
  if (_blocker) _blocker->Destroy();
  _list = _blocker = nullptr;
}

void DropDown::Choose(int value) {
  // Closed first, so that listeners to the new value find the list closed.
  Close();
  Value = value;
}

void DropDown::OnPointerClick(PointerEventData& pointer) {
  if (pointer.Button == MouseButton::Left) Open();
}

void DropDown::OnSubmit(EventData&) { Open(); }

void DropDown::OnCancel(EventData&) {
  // With no list open the key is not taken and stays for others.
  if (!IsOpen()) return;
  Close();
  Keystrokes::Get().Take();  // what lies below stays
}

}  // namespace engine
