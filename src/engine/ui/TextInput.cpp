/*
 * Edits one line of text from the keystrokes of a frame and shows it in a label with a caret or a
 * marked selection. Selecting or clicking the field begins an edit, OnUpdateSelected feeds it, and
 * Enter, Escape or the loss of the selection ends it. Typing and erasing both go through Insert,
 * whose assignment to Text runs OnTextSet to filter, show and tell. Caret places count code
 * points, not bytes, so the text becomes UTF-32 before it is cut. A word still being composed
 * stays in _composed, outside Text, until it is typed or the field is left.
 */
#include "engine/ui/TextInput.h"

#include <algorithm>
#include <cstdlib>

#include "engine/device/Device.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/Material.h"
#include "engine/input/Keystrokes.h"
#include "engine/text/Utf8.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

constexpr float CaretWidth = 2;

int LengthOf(const std::string& text) { return static_cast<int>(FromUtf8(text).size()); }

/// Several lines as one, with a blank between them.
std::string JoinLines(const std::string& text) {
  // Unsigned, because the bytes of longer UTF-8 letters would be negative in a signed char and
  // pass for breaks.
  const auto isBreak = [](unsigned char letter) { return letter < ' '; };
  std::string line;
  for (const char letter : text) {
    if (!isBreak(letter)) {
      line += letter;
    } else if (!line.empty() && line.back() != ' ') {
      line += ' ';
    }
  }
  // A break at the end leaves no blank: "a\r\nb" becomes "a b", but "a\n" becomes "a".
  if (!text.empty() && isBreak(text.back()) && line.ends_with(' ')) line.pop_back();
  return line;
}

/// Whatever does more than leave the field.
bool IsAnythingStruck(Input& input) {
  const bool isAnyKey = std::ranges::any_of(input.Keys, &ButtonState::WentDown);
  const bool isWritten = !input.Typed.empty() || !Keystrokes::Get().Composed.empty();
  return isWritten || (isAnyKey && !input[Key::Escape].WentDown);
}

}  // namespace

void TextInput::Connect() {
  Selectable::Connect();
  if (Label) {
    // Without markup, typed tags appear as they are written.
    Label->Markup = false;
    Label->Wrap = false;
    // ShowCaret slides the label, and EndEdit brings it back to this place.
    _labelPlace = Label->GetRect().AnchoredPosition();
  }
  SetTextWithoutNotify(Text);
}

void TextInput::Disconnect() {
  EndEdit();
  Selectable::Disconnect();
}

// The text already holds what stands before the new letters, so a minus sign passes only at the
// very start. With a limit of 5, "12" before and two letters behind, "789" adds only the 7.
void TextInput::AppendAllowed(std::u32string& text, const std::string& added, std::size_t behind) const {
  for (const char32_t letter : FromUtf8(added)) {
    const bool isDigit = letter >= U'0' && letter <= U'9';
    const bool isSign = letter == U'-' && text.empty();
    if (letter < U' ' || (ContentKind == Content::Integer && !isDigit && !isSign)) continue;
    if (CharacterLimit > 0 && text.size() + behind >= static_cast<std::size_t>(*CharacterLimit)) return;
    text += letter;
  }
}

void TextInput::OnTextSet() {
  // A copy, since the next call overwrites _told. Comparing after the filter means that a refused
  // letter tells nobody.
  const std::string old = _told;
  SetTextWithoutNotify(Text);
  if (Text != old) OnValueChanged.Invoke(Text);
}

void TextInput::SetTextWithoutNotify(const std::string& text) {
  std::u32string allowed;
  AppendAllowed(allowed, text);
  Text.SetQuietly(ToUtf8(allowed));
  _told = Text;
  // Both ends come back into the text before ShowText, whose insert would throw for a caret beyond
  // the end.
  _caret = std::min(_caret, LengthOf(Text));
  _selectedFrom = std::min(_selectedFrom, LengthOf(Text));
  ShowText();
}

void TextInput::SetCaret(int caret, bool keepsSelection) {
  _caret = std::clamp(caret, 0, LengthOf(Text));
  if (!keepsSelection) _selectedFrom = _caret;
  ShowCaret();
}

void TextInput::SelectAll() {
  _selectedFrom = 0;
  SetCaret(LengthOf(Text), true);
}

void TextInput::OnSelect(EventData& data) {
  Selectable::OnSelect(data);
  Keystrokes::Get().DropWord();  // one that was begun elsewhere is none of its own
  if (IsInteractable()) BeginEdit();
}

// The composed word goes into the text before EndEdit drops it, so OnEndEdit tells of it too. It
// is taken out of _composed first, or ShowText would show it twice during the insertion.
void TextInput::OnDeselect(EventData& data) {
  // What is seen counts, also for a button that takes the text.
  if (const std::u32string word = std::exchange(_composed, {}); !word.empty()) Insert(ToUtf8(word));
  EndEdit();
  Selectable::OnDeselect(data);
}

void TextInput::BeginEdit() {
  _isEditing = true;
  _isSubmitting = false;
  _before = Text;
  SetCaret(LengthOf(Text));
}

void TextInput::EndEdit() {
  // Several paths lead here, and the exchange lets only the first of them tell the listeners. The
  // flag falls before ShowText, which then hides the caret.
  if (!std::exchange(_isEditing, false)) return;
  _composed.clear();
  Keystrokes::Get().DropWord();
  ShowText();
  if (Label) Label->GetRect().SetAnchoredPosition(_labelPlace);
  OnEndEdit.Invoke(Text);
}

void TextInput::OnPointerClick(PointerEventData& pointer) {
  if (pointer.Button != MouseButton::Left || !IsInteractable()) return;
  // A field stays selected after Enter, so a click may have to begin the edit again.
  if (!_isEditing) BeginEdit();
  if (!Label) return;
  const RectTransform& rect = Label->GetRect();
  const std::optional<Vector2> place = ScreenToLocal(rect, pointer.Position, PointerCameraOf(*this));
  if (!place) return;
  const float x = place->x - rect.LocalRect().X;
  const std::vector<TextCharacter>& letters = Label->Layout().Characters;
  // Finds the first letter whose middle lies right of the pointer. The left half of a letter puts
  // the caret before it, the right half behind it, and a click past the last one puts it at the
  // end.
  const auto after = std::find_if(letters.begin(), letters.end(),
                                  [x](const TextCharacter& letter) { return letter.Area.Center().x > x; });
  SetCaret(static_cast<int>(after - letters.begin()));
}

void TextInput::OnUpdateSelected(EventData& data) {
  Input& input = Input::Get();
  const bool isStruck = IsAnythingStruck(input);
  if (!IsInteractable()) {
    EndEdit();
  } else if (!_isEditing && isStruck) {
    BeginEdit();
  }
  // Where there is nothing to take back, Escape is meant for what the field stands in.
  if (_isEditing && input[Key::Escape].WentDown && _composed.empty() && Text == _before) EndEdit();
  // One that rests while the server is asked keeps its letters from the others, too.
  if (!_isEditing && !isStruck) return;
  data.Use();
  if (_isEditing) Edit(input);
  // Comes last, because Edit still reads the word and the strokes from Keystrokes.
  Keystrokes::Get().Take();
}

void TextInput::Edit(Input& input) {
  const std::u32string composed = FromUtf8(Keystrokes::Get().Composed);
  // The keys are the input method's own while it composes, and Enter waits for its word.
  const bool isComposing = !composed.empty();
  if (!isComposing) ObeyKeys(input);
  // A word that begins over a selection replaces it: with nothing typed yet, this insertion only
  // removes the selected letters.
  if (!input.Typed.empty() || (isComposing && _caret != _selectedFrom)) Insert(input.Typed);
  if (std::exchange(_composed, composed) != composed) ShowText();
  // Enter struck while composing is remembered here and submits in the first update without a
  // composed word, after its letters have been inserted.
  _isSubmitting = _isSubmitting || input[Key::Enter].WentDown;
  if (isComposing) return;
  if (input[Key::Escape].WentDown) {
    // Restored before EndEdit, so that OnEndEdit gives the old text; the assignment also tells
    // OnValueChanged.
    Text = _before;
    EndEdit();
  } else if (_isSubmitting) {
    OnSubmitted.Invoke(Text);
    EndEdit();
  }
}

void TextInput::ObeyKeys(Input& input) {
  const bool extends = input[Key::LeftShift].IsDown || input[Key::RightShift].IsDown;
  const auto forEach = [&](Key key, auto edit) {
    // A held key can bring several strokes at once, and each of them edits.
    for (int stroke = Keystrokes::Get().Count(key); stroke > 0; --stroke) edit();
  };
  forEach(Key::Left, [&] { MoveCaret(-1, extends); });
  forEach(Key::Right, [&] { MoveCaret(1, extends); });
  if (input[Key::Home].WentDown) SetCaret(0, extends);
  if (input[Key::End].WentDown) SetCaret(LengthOf(Text), extends);
  forEach(Key::Backspace, [&] { Erase(-1); });
  forEach(Key::Delete, [&] { Erase(1); });
  if (Keystrokes::IsCommandDown()) ObeyCommand(input);
}

void TextInput::ObeyCommand(Input& input) {
  if (input[Key::A].WentDown) SelectAll();
  // Copying comes before the insertion below, which removes the selection.
  if (input[Key::C].WentDown || input[Key::X].WentDown) CopySelection();
  if (input[Key::X].WentDown) Insert("");
  if (input[Key::V].WentDown) Insert(JoinLines(Engine::Get().GetDevice().GetClipboard()));
}

void TextInput::MoveCaret(int step, bool extends) {
  // An arrow leaves a selection on its own side.
  const auto [first, last] = std::minmax(_caret, _selectedFrom);
  const bool leaves = first != last && !extends;
  // With 2 to 5 selected, Left goes to 2 and Right to 5; with Shift, or with nothing selected, the
  // caret moves by one step.
  SetCaret(leaves ? (step < 0 ? first : last) : _caret + step, extends);
}

void TextInput::CopySelection() const {
  const auto from = static_cast<std::size_t>(std::min(_caret, _selectedFrom));
  const auto length = static_cast<std::size_t>(std::abs(_caret - _selectedFrom));
  if (length > 0) Engine::Get().GetDevice().SetClipboard(ToUtf8(FromUtf8(*Text).substr(from, length)));
}

void TextInput::Erase(int step) {
  // Without a selection, the letter beside the caret is selected first and then removed like any
  // other. At an end of the text SetCaret stops the step, so nothing is removed.
  if (_caret == _selectedFrom) SetCaret(_caret + step, true);
  Insert("");
}

void TextInput::Insert(const std::string& typed) {
  std::u32string text = FromUtf8(*Text);
  // These refer to the two fields themselves, so both must be read before the fields are set
  // below.
  const auto [first, last] = std::minmax(_caret, _selectedFrom);
  const std::u32string behind = text.substr(static_cast<std::size_t>(last));
  text.resize(static_cast<std::size_t>(first));
  // Nothing may stand before the sign: a 3 typed in front of "-5" is refused, as the filter would
  // otherwise drop the sign and leave "35".
  const bool isBeforeSign = ContentKind == Content::Integer && behind.starts_with(U'-');
  if (!isBeforeSign) AppendAllowed(text, typed, behind.size());
  // Set before the text, since the assignment already shows the caret.
  _caret = _selectedFrom = static_cast<int>(text.size());
  Text = ToUtf8(text + behind);
}

void TextInput::ShowText() {
  std::u32string shown = FromUtf8(*Text);
  // Only the label gets the composed word; Text stays without it.
  shown.insert(static_cast<std::size_t>(_caret), _composed);
  if (Label) Label->Value = ToUtf8(shown);
  if (Placeholder) Placeholder->SetEnabled(shown.empty());
  ShowCaret();
}

void TextInput::ShowCaret() {
  if (!Label) return;
  if (!_caretImage) {
    if (!_isEditing) return;
    _caretImage = &SceneObject::New("Caret", &Label->Object()).AddComponent<Image>();
    // Otherwise the caret could take clicks that are meant for the field.
    _caretImage->TakesTouches = false;
  }
  _caretImage->SetEnabled(_isEditing);
  if (!_isEditing) return;
  const TextLayout& layout = Label->Layout();
  const auto placeOf = [&](int caret) {
    if (layout.Characters.empty()) return 0.0f;
    // The caret stands behind the composed word. Past the last letter there is no area to ask, so
    // the right edge of the last one serves.
    const std::size_t index = static_cast<std::size_t>(caret) + _composed.size();
    return index < layout.Characters.size() ? layout.Characters[index].Area.X : layout.Characters.back().Area.XMax();
  };
  const float from = placeOf(std::min(_caret, _selectedFrom));
  const float to = placeOf(std::max(_caret, _selectedFrom));
  const float height = layout.Lines.empty() ? *Label->Size : layout.Lines.front().Area.Height;
  const bool isSelection = _caret != _selectedFrom;
  Color color = Label->Color;
  if (isSelection) color.A *= 0.4f;
  _caretImage->Color = color;
  _caretImage->GetRect().SetAnchoring({.AnchorMin = {0, 0.5f},
                                       .AnchorMax = {0, 0.5f},
                                       .Pivot = {0, 0.5f},
                                       .AnchoredPosition = {from, 0},
                                       .SizeDelta = {isSelection ? to - from : CaretWidth, height}});
  // A line longer than the field slides, so that the caret stays in view. One chosen before its layout has no width.
  const float width = Label->GetRect().Width();
  // With a width of 200 and the caret at 250, the label moves 52 to the left.
  const float beyond = width > 0 ? std::max(0.0f, placeOf(_caret) + CaretWidth - width) : 0;
  Label->GetRect().SetAnchoredPosition(_labelPlace - Vector2(beyond, 0));
}

}  // namespace engine
