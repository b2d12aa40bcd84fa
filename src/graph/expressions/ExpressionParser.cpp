/*
 * Turns expression text into a tree of Expression nodes by recursive descent. Parse makes a parser
 * for one use, whose functions share the position _at: ParseChoice reads "? :", ParseLevel goes
 * through the rows of Levels, ParsePrefix and ParseValue read the operands. Parentheses, arguments
 * and the branches of a choice lead back to ParseChoice. Make builds operators, calls and names
 * and limits their depth, MakeConstant wraps literals. The parser reports its own errors through
 * Fail, which throws ExpressionError.
 */
#include <array>
#include <charconv>

#include "engine/time/DateTime.h"
#include "graph/expressions/Expression.h"

namespace Ostrel {
namespace {

using Operation = Expression::Operation;

struct Sign {
  std::string_view Text;
  Operation Meaning;
};

/// From the loosest to the tightest. Longer signs stand before those that begin them.
const std::array<std::vector<Sign>, 10> Levels{{
    {{"||", Operation::Or}, {"or", Operation::Or}},
    {{"&&", Operation::And}, {"and", Operation::And}},
    {{"|", Operation::BitOr}},
    {{"^", Operation::BitXor}},
    {{"&", Operation::BitAnd}},
    {{"==", Operation::Equal}, {"=", Operation::Equal}, {"!=", Operation::NotEqual}, {"<>", Operation::NotEqual}},
    {{"<=", Operation::LessOrEqual},
     {">=", Operation::GreaterOrEqual},
     {"<", Operation::Less},
     {">", Operation::Greater}},
    {{"<<", Operation::ShiftLeft}, {">>", Operation::ShiftRight}},
    {{"+", Operation::Add}, {"-", Operation::Subtract}},
    {{"*", Operation::Multiply}, {"/", Operation::Divide}, {"%", Operation::Modulo}},
}};
// Tried only where a value is due, so in "a - -b" the first sign is Subtract and the second
// Negate.
const std::vector<Sign> Prefixes{
    {"!", Operation::Not}, {"not", Operation::Not}, {"-", Operation::Negate}, {"~", Operation::BitNot}};

// Plain ASCII tests, independent of the locale. Bytes of other UTF-8 characters match none of
// them, so such names must stand in square brackets.
bool IsDigit(char c) { return c >= '0' && c <= '9'; }
bool IsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '_'; }
bool IsSpace(char c) { return c == ' ' || (c >= '\t' && c <= '\r'); }

// Writes one to three bytes, enough for the codes up to 0xFFFF that ParseCode can give: 0xE9
// becomes C3 A9, 0x20AC becomes E2 82 AC.
void AppendUtf8(std::string& text, unsigned code) {
  if (code < 0x80) {
    text += static_cast<char>(code);
  } else if (code < 0x800) {
    text += static_cast<char>(0xC0 | (code >> 6));
    text += static_cast<char>(0x80 | (code & 0x3F));
  } else {
    text += static_cast<char>(0xE0 | (code >> 12));
    text += static_cast<char>(0x80 | ((code >> 6) & 0x3F));
    text += static_cast<char>(0x80 | (code & 0x3F));
  }
}

}  // namespace

/// One function for each binding strength, from the loosest down.
class ExpressionParser {
 public:
  explicit ExpressionParser(std::string_view text) : _text(text) {}

  Expression ParseAll() {
    Expression parsed = ParseChoice();
    SkipSpace();
    // Leftover text is an error: "1 2" ends behind the 1 and reports "2" at character 3.
    if (_at < _text.size()) Fail("unexpected \"" + std::string(_text.substr(_at, 20)) + "\"");
    return parsed;
  }

 private:
  /// Evaluation goes as deep as the tree, and so does the parser.
  static constexpr int MostDepth = 200;

  [[noreturn]] void Fail(const std::string& what) const {
    throw ExpressionError("Expression \"" + std::string(_text) + "\", character " + std::to_string(_at + 1) + ": " +
                          what);
  }

  void SkipSpace() {
    while (_at < _text.size() && IsSpace(_text[_at])) ++_at;
  }

  bool Take(std::string_view sign) {
    SkipSpace();
    const std::string_view rest = _text.substr(_at);
    if (!rest.starts_with(sign)) return false;
    // A word ends where no letter follows: "order" does not begin with "or".
    if (IsLetter(sign[0]) && rest.size() > sign.size() && (IsLetter(rest[sign.size()]) || IsDigit(rest[sign.size()]))) {
      return false;
    }
    _at += sign.size();
    return true;
  }
  void Require(std::string_view sign) {
    if (!Take(sign)) Fail("expected \"" + std::string(sign) + "\"");
  }

  // Gives the table entry found at _at, or null with nothing but space skipped. A longer sign
  // decides alone: in "a || b" the row of "|" gives null, which leaves "||" to the row of Or.
  const Sign* TakeOneOf(const std::vector<Sign>& signs) {
    SkipSpace();
    const std::string_view rest = _text.substr(_at);
    // Not the first half of a longer sign: "|" of "||", "&" of "&&", "<" of "<<".
    for (const std::string_view longer : {"||", "&&", "<<", ">>", "<=", ">=", "<>", "!="}) {
      if (!rest.starts_with(longer)) continue;
      for (const Sign& sign : signs) {
        if (sign.Text == longer && Take(longer)) return &sign;
      }
      return nullptr;
    }
    for (const Sign& sign : signs) {
      if (Take(sign.Text)) return &sign;
    }
    return nullptr;
  }

  Expression Make(Operation operation, std::vector<Expression> parts) const {
    Expression made;
    made._operation = operation;
    // A node is one deeper than its deepest part; this must be counted before parts is moved away.
    // It catches flat chains such as 1+1+1, which deepen the tree without raising _nesting.
    for (const Expression& part : parts) made._depth = std::max(made._depth, part._depth + 1);
    if (made._depth > MostDepth) Fail("too deeply nested");
    made._parts = std::move(parts);
    return made;
  }
  static Expression MakeConstant(Value value) {
    Expression made;
    made._constant = std::move(value);
    return made;
  }

  Expression ParseChoice() {
    // Counts the recursion itself, since "((1))" builds no nodes that Make could count. A throw
    // skips the decrement, which does not matter in a parser used once.
    if (++_nesting > MostDepth) Fail("too deeply nested");
    Expression condition = ParseLevel(0);
    if (Take("?")) {
      Expression then = ParseChoice();
      Require(":");
      // The last part is a whole choice again, so "a ? b : c ? d : e" reads as a ? b : (c ? d :
      // e).
      condition = Make(Operation::Choose, {std::move(condition), std::move(then), ParseChoice()});
    }
    --_nesting;
    return condition;
  }

  // Each row of Levels takes its operands from the next tighter row, and the last row takes them
  // from ParsePrefix. The loop binds to the left: 10 - 4 - 3 becomes (10 - 4) - 3 = 3.
  Expression ParseLevel(std::size_t level) {
    if (level == Levels.size()) return ParsePrefix();
    Expression left = ParseLevel(level + 1);
    while (const Sign* sign = TakeOneOf(Levels[level])) {
      left = Make(sign->Meaning, {std::move(left), ParseLevel(level + 1)});
    }
    return left;
  }

  Expression ParsePrefix() {
    std::vector<Operation> operations;
    while (const Sign* sign = TakeOneOf(Prefixes)) operations.push_back(sign->Meaning);
    Expression value = ParseValue();
    // The sign nearest the value is applied first: "-!x" gives Negate(Not(x)).
    for (; !operations.empty(); operations.pop_back()) value = Make(operations.back(), {std::move(value)});
    return value;
  }

  Expression ParseValue() {
    SkipSpace();
    if (_at == _text.size()) Fail("a value is missing");
    const char first = _text[_at];
    if (Take("(")) {
      Expression inner = ParseChoice();
      Require(")");
      return inner;
    }
    if (first == '\'') return MakeConstant(ParseText());
    if (first == '#') return MakeConstant(ParseDate());
    if (first == '[') return ParseBracketed();
    if (IsDigit(first) || first == '.') return MakeConstant(ParseNumber());
    if (IsLetter(first)) return ParseWord();
    Fail("unexpected \"" + std::string(1, first) + "\"");
  }

  // Digits alone give an int32, up to 2147483647; a point or an exponent gives a double, as in 2.0
  // or 2e0. ".5" is accepted, "5." is not. A minus is not part of the number, as ParsePrefix has
  // already taken it.
  Value ParseNumber() {
    const std::size_t start = _at;
    const auto skipDigits = [this] {
      const std::size_t from = _at;
      while (_at < _text.size() && IsDigit(_text[_at])) ++_at;
      return _at > from;
    };
    skipDigits();
    bool isWhole = true;
    if (_at < _text.size() && _text[_at] == '.') {
      ++_at;
      isWhole = false;
      if (!skipDigits()) Fail("digits are missing behind the point");
    }
    if (_at < _text.size() && (_text[_at] == 'e' || _text[_at] == 'E')) {
      ++_at;
      isWhole = false;
      if (_at < _text.size() && (_text[_at] == '+' || _text[_at] == '-')) ++_at;
      if (!skipDigits()) Fail("digits are missing in the exponent");
    }
    const char* from = _text.data() + start;
    const char* to = _text.data() + _at;
    if (isWhole) {
      std::int32_t number = 0;
      if (std::from_chars(from, to, number).ec != std::errc()) Fail("the number is too large");
      return number;
    }
    double number = 0;
    if (std::from_chars(from, to, number).ec != std::errc()) Fail("the number is out of range");
    return number;
  }

  Value ParseText() {
    std::string text;
    for (++_at; _at < _text.size() && _text[_at] != '\''; ++_at) {
      if (_text[_at] != '\\') {
        text += _text[_at];
        continue;
      }
      // A backslash at the very end leaves the loop here and meets the failure for a text without
      // end.
      if (++_at == _text.size()) break;
      switch (_text[_at]) {
        case 'n': text += '\n'; break;
        case 'r': text += '\r'; break;
        case 't': text += '\t'; break;
        case 'u': AppendUtf8(text, ParseCode()); break;
        case '\'':
        case '\\': text += _text[_at]; break;
        default: Fail("unknown escape in the text");
      }
    }
    if (_at >= _text.size()) Fail("the text has no end");
    ++_at;
    return text;
  }

  /// The four hexadecimal digits behind "\u"; stays on the last one.
  unsigned ParseCode() {
    unsigned code = 0;
    const std::string_view digits = _text.substr(_at + 1, 4);
    // from_chars stops at the first character that is no digit, so its end is compared: "12G4" and
    // "0x41" both fail.
    if (digits.size() != 4 || std::from_chars(digits.data(), digits.data() + 4, code, 16).ptr != digits.data() + 4) {
      Fail("four hexadecimal digits are missing");
    }
    // 0xD800 to 0xDFFF are UTF-16 surrogates, which have no valid UTF-8 form of their own.
    if (code >= 0xD800 && code < 0xE000) Fail("this is half a character: write the character itself");
    _at += 4;
    return code;
  }

  Value ParseDate() {
    const std::size_t end = _text.find('#', _at + 1);
    if (end == std::string_view::npos) Fail("the date has no end");
    auto date = std::make_shared<DateTime>();
    if (!DateTime::FromText(_text.substr(_at + 1, end - _at - 1), *date)) Fail("this is no date");
    _at = end + 1;
    return date;
  }

  // Takes everything up to the next "]" as the name, without escapes. Names with "$", "." or
  // spaces, such as [$Delay1.time], need this form, since a bare word holds only letters, digits
  // and underscores.
  Expression ParseBracketed() {
    const std::size_t end = _text.find(']', _at);
    if (end == std::string_view::npos) Fail("the name has no end");
    std::string name(_text.substr(_at + 1, end - _at - 1));
    if (name.empty()) Fail("the name is empty");
    _at = end + 1;
    return ParseNamed(std::move(name));
  }

  Expression ParseWord() {
    const std::size_t start = _at;
    while (_at < _text.size() && (IsLetter(_text[_at]) || IsDigit(_text[_at]))) ++_at;
    std::string word(_text.substr(start, _at - start));
    // Tested before ParseNamed, so these words become names only in brackets: [true] is a name.
    if (word == "true" || word == "false") return MakeConstant(word == "true");
    return ParseNamed(std::move(word));
  }

  // Parentheses make the difference, even empty ones: "f()" is a Call without arguments, "f" is a
  // Name.
  Expression ParseNamed(std::string name) {
    std::vector<Expression> arguments;
    const bool isCall = Take("(");
    if (isCall && !Take(")")) {
      do arguments.push_back(ParseChoice());
      while (Take(","));
      Require(")");
    }
    Expression made = Make(isCall ? Operation::Call : Operation::Name, std::move(arguments));
    made._name = std::move(name);
    return made;
  }

  std::string_view _text;
  // Never passes _text.size(), so _text.substr(_at) cannot throw.
  std::size_t _at = 0;
  int _nesting = 0;
};

Expression Expression::Parse(std::string_view text) { return ExpressionParser(text).ParseAll(); }

}  // namespace Ostrel
