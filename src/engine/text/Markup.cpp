/*
 * Turns a text with tags into plain characters, each with the index of its style. Reader walks
 * through the text once: a tag that it knows changes the list of open tags and adds a style built
 * from that whole list, and everything else is added as a character of the newest style. Links are
 * stored apart, and a style refers to its link by index. WithoutMarkup gives the same structure
 * with a single default style.
 */
#include "engine/text/Markup.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <limits>

#include "engine/text/Utf8.h"

namespace engine {
namespace {

// Counted with the opening bracket. It also bounds the search that every '<' without an end would
// otherwise carry through the whole text.
constexpr std::size_t LongestTag = 256;
/// Every tag applies all that are open again. Of more than these the oldest ends.
constexpr std::size_t MostOpenTags = 50;

std::string_view Trim(std::string_view text, std::string_view marks = " \t") {
  const std::size_t first = text.find_first_not_of(marks);
  if (first == std::string_view::npos) return {};
  return text.substr(first, text.find_last_not_of(marks) - first + 1);
}

std::optional<Color> ReadColor(std::string_view text) {
  struct Named {
    std::string_view Name;
    std::string_view Value;
  };
  static constexpr std::array Names{
      Named{"black", "#000000"}, Named{"blue", "#0000FF"},    Named{"brown", "#A52A2A"},  Named{"cyan", "#00FFFF"},
      Named{"green", "#008000"}, Named{"grey", "#808080"},    Named{"gray", "#808080"},   Named{"lightblue", "#ADD8E6"},
      Named{"lime", "#00FF00"},  Named{"magenta", "#FF00FF"}, Named{"orange", "#FFA500"}, Named{"purple", "#800080"},
      Named{"red", "#FF0000"},   Named{"silver", "#C0C0C0"},  Named{"white", "#FFFFFF"},  Named{"yellow", "#FFFF00"}};
  const auto named = std::find_if(Names.begin(), Names.end(), [&](const Named& color) { return color.Name == text; });
  Color color;
  if (!Color::FromText(named == Names.end() ? text : named->Value, color)) return {};
  return color;
}

// Reading stops at the first character that is no part of a number, so "60%" gives 60. Without a
// number at the start the result stays 0, which Apply ignores as a size.
float ReadNumber(std::string_view text) {
  float number = 0;
  std::from_chars(text.data(), text.data() + text.size(), number);
  return number;
}

struct Tag {
  std::string Name;
  std::string Value;
};

void Apply(const Tag& tag, TextStyle& style) {
  if (tag.Name == "b") style.Bold = true;
  if (tag.Name == "i") style.Italic = true;
  if (tag.Name == "u") style.Underline = true;
  if (tag.Name == "s") style.Strikethrough = true;
  // Both kinds of line share one color, so the tag opened last decides for both. Without a color
  // the line takes that of its letters.
  if (tag.Name == "u" || tag.Name == "s") style.LineColor = ReadColor(tag.Value);
  // Open has put the index into Links here, not the id that was written.
  if (tag.Name == "link") style.Link = static_cast<int>(ReadNumber(tag.Value));
  if (tag.Name == "color") {
    // An unreadable color leaves that of the tags around it, though the tag itself is still taken
    // out of the text.
    if (const std::optional<Color> color = ReadColor(tag.Value)) style.Color = color;
  }
  if (tag.Name == "alpha") {
    Color color;
    // <alpha=#80> and <alpha=80> are both read as the color #00000080, of which only A is used.
    if (Color::FromText("#000000" + tag.Value.substr(tag.Value.starts_with('#') ? 1 : 0), color)) style.Alpha = color.A;
  }
  if (tag.Name == "size") {
    const float number = ReadNumber(tag.Value);
    if (number <= 0) return;
    const bool isShare = tag.Value.ends_with('%');
    // Both fields are set each time, so a share is one of the text's size and not of an outer
    // tag's: 50% within <size=24> is half the text's size, not 12.
    style.Size = isShare ? 0 : number;
    style.SizeFactor = isShare ? number / 100 : 1;
  }
}

bool IsOneOf(std::string_view name, std::initializer_list<std::string_view> names) {
  return std::find(names.begin(), names.end(), name) != names.end();
}

class Reader {
 public:
  // The first style is the default one, so that characters before any tag have an index to refer
  // to.
  explicit Reader(std::u32string_view text) : _rest(text) { _result.Styles.emplace_back(); }

  StyledText Read() {
    while (!_rest.empty()) {
      // A '<' that begins no tag is added alone, and reading goes on right behind it. In "<<b>"
      // the first is shown and the second begins a tag.
      if (_rest.front() == U'<' && ReadTag()) continue;
      Add(_rest.front());
      _rest.remove_prefix(1);
    }
    return std::move(_result);
  }

 private:
  void Add(char32_t character) {
    _result.Characters += character;
    _result.StyleOf.push_back(static_cast<std::uint16_t>(_result.Styles.size() - 1));
  }

  /// False when no tag stands here.
  bool ReadTag() {
    const std::size_t end = _rest.substr(0, LongestTag).find(U'>');
    if (end == std::u32string_view::npos) return false;
    // The views below point into this string, so it has to live until the tag is handled.
    const std::string content = ToUtf8(_rest.substr(1, end - 1));
    std::string_view tag = Trim(content);
    const bool closes = tag.starts_with('/');
    if (closes) tag = Trim(tag.substr(1));
    // Only small letters make a name, so <B> is shown as it is. <u color=red> gives the name "u"
    // and the rest "color=red".
    const std::size_t nameEnd = std::min(tag.find_first_not_of("abcdefghijklmnopqrstuvwxyz"), tag.size());
    const std::string_view name = tag.substr(0, nameEnd);
    const std::string_view rest = Trim(tag.substr(nameEnd));
    if (!(closes ? Close(name, rest) : Open(name, rest))) return false;
    // The text is consumed only once the tag is accepted; until then a refusal leaves it untouched
    // for Read.
    _rest.remove_prefix(end + 1);
    return true;
  }

  bool Open(std::string_view name, std::string_view rest) {
    if (name == "br" && (rest.empty() || rest == "/")) {
      Add(U'\n');
      return true;
    }
    if (IsOneOf(name, {"color", "alpha", "size", "link"})) {
      if (!rest.starts_with('=')) return false;
      const std::string_view value = Trim(rest.substr(1), " \t\"'");
      // Every opening adds an entry, so the same id used twice makes two links.
      if (name == "link") _result.Links.emplace_back(value);
      _open.push_back(
          {std::string(name), name == "link" ? std::to_string(_result.Links.size() - 1) : std::string(value)});
    } else if (IsOneOf(name, {"u", "s"}) && rest.starts_with("color")) {
      _open.push_back({std::string(name), std::string(Trim(rest.substr(5), " =\t\"'"))});
    } else if (IsOneOf(name, {"b", "i", "u", "s"}) && rest.empty()) {
      _open.push_back({std::string(name), ""});
    } else {
      return false;
    }
    ChangeStyle();
    return true;
  }

  /// Ends the last open tag of this name, whatever was opened within it.
  bool Close(std::string_view name, std::string_view rest) {
    if (!rest.empty() || !IsOneOf(name, {"color", "alpha", "size", "link", "b", "i", "u", "s"})) return false;
    const auto open = std::find_if(_open.rbegin(), _open.rend(), [&](const Tag& tag) { return tag.Name == name; });
    // A closing tag with nothing to close is still taken out of the text.
    if (open == _open.rend()) return true;
    // The base of a reverse iterator lies one element further on, hence the step before it. In
    // "<b><i>x</b>y" only b goes, so y stays italic.
    _open.erase(std::next(open).base());
    ChangeStyle();
    return true;
  }

  void ChangeStyle() {
    if (_open.size() > MostOpenTags) _open.erase(_open.begin());
    // StyleOf holds 16 bits, so the last possible index is 65535. After that many changes the
    // newest style simply stays in force.
    if (_result.Styles.size() > std::numeric_limits<std::uint16_t>::max()) return;
    TextStyle& style = _result.Styles.emplace_back();
    // Starts from a default style and applies the tags from the oldest to the newest, so the inner
    // one wins and closing needs no undoing.
    for (const Tag& tag : _open) Apply(tag, style);
  }

  std::u32string_view _rest;
  std::vector<Tag> _open;
  StyledText _result;
};

}  // namespace

StyledText ReadMarkup(std::u32string_view text) { return Reader(text).Read(); }

StyledText WithoutMarkup(std::u32string_view text) {
  return {std::u32string(text), std::vector<std::uint16_t>(text.size()), {TextStyle()}, {}};
}

}  // namespace engine
