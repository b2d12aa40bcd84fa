/*
 * Reveals text over time in two ways. StoryTextScrollerBehaviour sets the whole text once and
 * raises the label's count of visible characters; TextScroller rewrites the label each frame with
 * alpha tags until its end time, then calls the completion action. Both count letters by their
 * first UTF-8 byte.
 */
#include "ui/framework/game/story/TextScrollers.h"

#include <fmt/core.h>

namespace {

// Later bytes of a UTF-8 character have the form 10xxxxxx. Of the two bytes C3 A9 only C3 begins a
// letter.
bool BeginsLetter(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) != 0x80; }

}  // namespace

void StoryTextScrollerBehaviour::SetText(const std::string& text) {
  const engine::Ref<engine::Text> label = GetComponent<engine::Text>();
  label->Value = text;
  label->VisibleCharacters = 0;
}

void StoryTextScrollerBehaviour::Update() {
  const engine::Ref<engine::Text> label = GetComponent<engine::Text>();
  const int visible = label->VisibleCharacters;
  if (visible < 0 || visible >= std::ranges::count_if(*label->Value, BeginsLetter)) return;
  // Rounded up, so a short frame still makes progress: at speed 50, a frame of 0.05 s adds 3
  // letters.
  label->VisibleCharacters = visible + static_cast<int>(std::ceil(engine::Time::FrameTime() * WriteSpeed));
}

void TextScroller::ScrollText(const std::string& text, float delay, float delayPerChar, engine::Delegate<> onComplete) {
  CleanUp();
  _textToSet = text;
  _letterStarts.clear();
  for (std::size_t i = 0; i < text.size(); ++i) {
    if (BeginsLetter(text[i])) _letterStarts.push_back(i);
  }
  _startTime = engine::Time::Now() + delayPerChar + delay;
  _endTime = _startTime + static_cast<double>(_letterStarts.size()) * delayPerChar;
  // Added after _endTime is worked out, which needs the bare number of letters. It gives the last
  // letter an end.
  _letterStarts.push_back(text.size());
  _onComplete = std::move(onComplete);
  GetComponent<engine::Text>()->Value = "";
}

void TextScroller::Cancel() {
  _textToSet.reset();
  _onComplete = nullptr;
}

void TextScroller::CleanUp() {
  // Copied and cleared before the call, so that the action can start a new text without losing it.
  const engine::Delegate<> onComplete = _onComplete;
  Cancel();
  onComplete();
}

void TextScroller::Update() {
  if (!_textToSet) return;
  const engine::Ref<engine::Text> label = GetComponent<engine::Text>();
  const double now = engine::Time::Now();
  if (now >= _endTime) {
    label->Value = *_textToSet;
    return CleanUp();
  }
  const auto letters = static_cast<double>(_letterStarts.size() - 1);
  // Three letters at 0.2 s each, 0.3 s after the start, give 1.5: the first is opaque, the second
  // has alpha 7F and the third is hidden. The division is reached only between start and end, so
  // never with a span of zero.
  const double shown = now <= _startTime ? 0 : (now - _startTime) / (_endTime - _startTime) * letters;
  const std::size_t from = _letterStarts[static_cast<std::size_t>(shown)];
  const std::size_t to = _letterStarts[std::min(static_cast<std::size_t>(shown) + 1, _letterStarts.size() - 1)];
  const std::string_view text = *_textToSet;
  label->Value =
      fmt::format("{}<alpha=#{:02X}>{}<alpha=#00>{}", text.substr(0, from),
                  static_cast<int>((shown - std::floor(shown)) * 255), text.substr(from, to - from), text.substr(to));
}
