#pragma once
#include <string>

#include "engine/events/SceneEvent.h"
#include "engine/ui/Image.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/Text.h"

namespace engine {

/// One line that the player writes. It takes the keyboard while it is selected.
class TextInput : public Selectable, public IPointerClickHandler, public IUpdateSelectedHandler {
 public:
  enum class Content { Any, Integer };

  void OnTextSet();

  /// Shows what is written; its own text is replaced.
  Ref<engine::Text> Label;
  /// Shown while nothing is written.
  Ref<engine::Graphic> Placeholder;
  /// Tells the listeners when it changes.
  Property<std::string, &TextInput::OnTextSet> Text{this};
  Property<Content, &TextInput::OnTextSet> ContentKind{this, Content::Any};
  /// 0 sets no limit.
  Property<int, &TextInput::OnTextSet> CharacterLimit{this, 0};
  SceneEvent<std::string> OnValueChanged;
  SceneEvent<std::string> OnSubmitted;  ///< by the Enter key; whoever writes on needs no new tap
  SceneEvent<std::string> OnEndEdit;    ///< submitted, given up, or something else was selected

  void SetTextWithoutNotify(const std::string& text);
  bool IsEditing() const { return _isEditing; }

  /// Characters before the caret.
  int Caret() const { return _caret; }
  void SetCaret(int caret, bool keepsSelection = false);
  void SelectAll();

  void Connect() override;
  void Disconnect() override;
  void OnSelect(EventData& data) override;
  void OnDeselect(EventData& data) override;
  void OnPointerClick(PointerEventData& pointer) override;
  void OnUpdateSelected(EventData& data) override;

 private:
  /// Those letters that the field takes where `behind` others follow.
  void AppendAllowed(std::u32string& text, const std::string& added, std::size_t behind = 0) const;
  void Insert(const std::string& typed);
  void CopySelection() const;
  void Edit(Input& input);
  void ObeyKeys(Input& input);
  void ObeyCommand(Input& input);
  void MoveCaret(int step, bool extends);
  /// The selection, or the letter on this side of the caret.
  void Erase(int step);
  void BeginEdit();
  void EndEdit();
  void ShowText();
  void ShowCaret();

  bool _isEditing = false;
  bool _isSubmitting = false;  ///< once the input method has typed its word
  std::u32string _composed;    ///< shown at the caret
  std::string _told;
  std::string _before;  ///< what stood there when editing began
  int _caret = 0;
  int _selectedFrom = 0;   ///< the other end of the selection
  Ref<Image> _caretImage;  ///< covers the selection when there is one
  Vector2 _labelPlace{0, 0};

  BOOST_DESCRIBE_CLASS(TextInput, (Selectable),
                       (Label, Placeholder, Text, ContentKind, CharacterLimit, OnValueChanged, OnSubmitted, OnEndEdit),
                       (), ())
};
BOOST_DESCRIBE_ENUM(TextInput::Content, Any, Integer)

}  // namespace engine
