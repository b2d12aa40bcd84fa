/*
 * Converts between JSON and C++ objects by walking a Type description at run time. Read picks a
 * branch by the Kind of the target, recurses through records, lists, maps and optionals, and hands
 * down a chain of Place links so that a failure can name its spot. Write walks the same
 * descriptions the other way to build a json::value, and TextWriter turns such a value into text.
 * Text input is parsed into a DocumentMemory that lives just as long as the ReadJson call, so
 * targets must copy what they keep.
 */
#include "reflect/Json.h"

#include <boost/json.hpp>
#include <charconv>
#include <cmath>

#include "reflect/DocumentMemory.h"
#include "reflect/ParseNumber.h"

namespace reflect {
namespace {

namespace json = boost::json;

/// Where the reader stands; it becomes text only when something is wrong.
struct Place {
  // Points at a Place on a caller's stack, so a Place must not outlive the Read call that made it.
  const Place* Parent = nullptr;
  std::string_view Member;
  std::size_t Index = 0;
  // Copied from the parent, so a resolver set on the root before reading starts reaches all nested
  // places.
  const ReadReference* References = Parent != nullptr ? Parent->References : nullptr;

  // Builds the path from the root down. The root adds nothing, a member adds its name and a list
  // item its index: root, "Trains", item 3, "Route" give "Trains[3].Route".
  std::string ToText() const {
    std::string text = Parent != nullptr ? Parent->ToText() : std::string();
    if (!Member.empty()) return text.empty() ? std::string(Member) : text + "." + std::string(Member);
    return Parent != nullptr ? text + "[" + std::to_string(Index) + "]" : text;
  }
};

std::string_view KindName(const json::value& value) {
  switch (value.kind()) {
    case json::kind::null: return "null";
    case json::kind::bool_: return "a truth value";
    case json::kind::int64:
    case json::kind::uint64:
    case json::kind::double_: return "a number";
    case json::kind::string: return "a text";
    case json::kind::array: return "a list";
    case json::kind::object: return "an object";
  }
  return "nothing";
}

/// Of a long text, without half a character.
std::string_view Beginning(std::string_view text) {
  // At most 40 bytes, then back past UTF-8 continuation bytes (10xxxxxx). With a three-byte
  // character at bytes 39 to 41 the cut moves from 40 to 39, and the character is left out whole.
  std::size_t end = std::min<std::size_t>(text.size(), 40);
  while (end < text.size() && (text[end] & 0xC0) == 0x80) --end;
  return text.substr(0, end);
}

[[noreturn]] void Fail(const Place& place, std::string_view expected, const json::value& found) {
  const std::string where = place.ToText();
  std::string what(KindName(found));
  if (found.is_string()) what += " \"" + std::string(Beginning(found.get_string())) + "\"";
  throw JsonError((where.empty() ? "" : where + ": ") + "expected " + std::string(expected) + ", found " + what);
}

// Declared early because the readers of nested values and Read call each other.
void Read(const json::value& source, const Type& type, void* target, const Place& place);

void ReadNumber(const json::value& source, const Type& type, void* target, const Place& place) {
  if (type.Kind == Kind::Bool) {
    if (!source.is_bool()) Fail(place, "a truth value", source);
    type.Number.SetInteger(target, source.get_bool() ? 1 : 0);
    return;
  }
  if (type.Kind == Kind::Enum && source.is_string()) {
    for (const Enumerator& item : type.Enumerators) {
      // Names must match exactly. A number sent as text, such as "3", is not parsed here and fails
      // unless an enumerator has that name.
      if (item.Name == std::string_view(source.get_string())) return void(type.Number.SetInteger(target, item.Value));
    }
    Fail(place, "a " + std::string(type.ShortName()), source);
  }
  if (!source.is_number()) Fail(place, "a number", source);
  if (type.Kind == Kind::Real) {
    type.Number.SetReal(target, source.to_number<double>());
    // Checked on the stored value, because a finite double such as 1e300 does not fit a float
    // target.
    if (!std::isfinite(type.Number.GetReal(target))) Fail(place, "a number in range", source);
    return;
  }
  // Boost.JSON uses the uint64 kind for parsed integers above the int64 maximum. They would fail
  // the int64 conversion below, so an unsigned 64-bit target takes them directly.
  if (source.is_uint64() && type.Number.IsUnsigned64) {
    *static_cast<std::uint64_t*>(target) = source.get_uint64();
    return;
  }
  boost::system::error_code error;
  // This conversion refuses fractions and what int64 cannot hold: 2.0 is read as 2, but 2.5 is an
  // error. SetInteger then checks the range of the target itself.
  const std::int64_t number = source.to_number<std::int64_t>(error);
  if (error || !type.Number.SetInteger(target, number)) Fail(place, "a whole number in range", source);
}

void ReadCode(const json::value& source, const Type& type, void* target, const Place& place) {
  // A text that FromText refuses falls through to the failure at the end, as does a number when
  // the type has no FromNumber or that refuses it.
  if (source.is_string() && type.Code.FromText(source.get_string(), target)) return;
  if (source.is_number() && type.Code.FromNumber != nullptr &&
      type.Code.FromNumber(source.to_number<double>(), target)) {
    return;
  }
  Fail(place, "a " + std::string(type.ShortName()), source);
}

// Keys of a JSON object are text, so integer and enum keys are parsed from it: "12" becomes 12.
// Unlike in ReadNumber, enumerator names are not accepted here. Kinds without a branch fail.
void ReadKey(std::string_view text, const Type& type, void* target, const Place& place) {
  bool good = false;
  if (type.Kind == Kind::Text) {
    *static_cast<std::string*>(target) = text;
    good = true;
  } else if (type.Kind == Kind::Coded) {
    good = type.Code.FromText(text, target);
  } else if (type.Kind == Kind::Integer || type.Kind == Kind::Enum) {
    const std::optional<std::int64_t> number = ParseNumber<std::int64_t>(text);
    good = number && type.Number.SetInteger(target, *number);
  }
  if (!good) Fail(place, "a key of type " + type.Name, json::value(text));
}

void ReadRecord(const json::object& source, const Type& type, void* target, const Place& place) {
  // Members mostly come in declared order: look at the next field first.
  std::size_t next = 0;
  for (const json::key_value_pair& member : source) {
    const std::string_view name = member.key();
    const Field* field = nullptr;
    if (next < type.Fields.size() && type.Fields[next].Name == name) {
      field = &type.Fields[next];
    } else {
      // FindField walks the whole list and then the former names, which is why the guess above is
      // tried first.
      field = type.FindField(name);
    }
    // An unknown member leaves next alone, so the guess still holds for the member that follows.
    if (field == nullptr) continue;
    // The distance from the first field is the index of the one found. After a jump to field 4 the
    // next guess is therefore field 5.
    next = static_cast<std::size_t>(field - type.Fields.data()) + 1;
    Read(member.value(), field->Type(), field->Address(target), Place{&place, field->Name, 0});
  }
}

/// A value with a JSON form of its own says what is wrong, and here the place is added.
void ReadOwnForm(const json::value& source, const Type& type, void* target, const Place& place) {
  // Without a Read function the target is itself a json::value and takes a copy.
  if (type.Json.Read == nullptr) {
    *static_cast<json::value*>(target) = source;
    return;
  }
  try {
    type.Json.Read(target, source, place.References);
  } catch (const JsonError& error) {
    const std::string where = place.ToText();
    // At the root there is no path to put in front, so the message stays as it was.
    throw where.empty() ? error : JsonError(where + ": " + error.what());
  }
}

void Read(const json::value& source, const Type& type, void* target, const Place& place) {
  // Must come before the null check: a type with its own form decides for itself what null means.
  if (type.Kind == Kind::Json) return ReadOwnForm(source, type, target, place);
  if (source.is_null()) {
    // Null empties an optional; a target of another kind keeps what it held before.
    if (type.Kind == Kind::Optional) type.Optional.Reset(target);
    return;
  }
  switch (type.Kind) {
    case Kind::Bool:
    case Kind::Integer:
    case Kind::Real:
    case Kind::Enum: return ReadNumber(source, type, target, place);
    case Kind::Text:
      if (!source.is_string()) Fail(place, "a text", source);
      *static_cast<std::string*>(target) = source.get_string();
      return;
    case Kind::Coded: return ReadCode(source, type, target, place);
    case Kind::Record:
      if (!source.is_object()) Fail(place, "an object", source);
      return ReadRecord(source.get_object(), type, target, place);
    case Kind::List: {
      if (!source.is_array()) Fail(place, "a list", source);
      // Reading replaces the old elements instead of appending to them. Maps are cleared below for
      // the same reason.
      type.List.Clear(target);
      if (type.List.Reserve != nullptr) type.List.Reserve(target, source.get_array().size());
      const Type& element = type.List.Element();
      std::size_t index = 0;
      for (const json::value& item : source.get_array()) {
        // The list hands out the address of the element to fill, so its C++ type need not be known
        // here. The index goes into the place for error messages.
        type.List.Add(target, [&](void* made) { Read(item, element, made, Place{&place, {}, index}); });
        ++index;
      }
      return;
    }
    case Kind::Map:
      if (!source.is_object()) Fail(place, "an object", source);
      type.Map.Clear(target);
      for (const json::key_value_pair& member : source.get_object()) {
        // Shared by key and value, so a bad key and a bad value are both reported under the key's
        // text.
        const Place inner{&place, member.key(), 0};
        type.Map.Put(
            target, [&](void* key) { ReadKey(member.key(), type.Map.Key(), key, inner); },
            [&](void* mapped) { Read(member.value(), type.Map.Mapped(), mapped, inner); });
      }
      return;
    case Kind::Optional:
      // Null was dealt with above, so only a real value gets here, and without Emplace there is
      // nothing to hold it.
      if (type.Optional.Emplace == nullptr) Fail(place, "nothing: " + type.Name + " cannot be made", source);
      // Passes the same place on, since an optional adds no step to the path.
      return Read(source, type.Optional.Element(), type.Optional.Emplace(target), place);
    case Kind::Reference:
      // References can be read only when the caller gave a resolver; otherwise the failure below
      // is thrown.
      if (place.References == nullptr) break;
      return (*place.References)(source, type, target);
    case Kind::Json:
    case Kind::Opaque: break;
  }
  Fail(place, "nothing: a " + type.Name + " cannot be read", source);
}

json::value WriteNumber(const Type& type, const void* value) {
  if (type.Kind == Kind::Bool) return type.Number.GetInteger(value) != 0;
  if (type.Kind != Kind::Real) {
    // Taken as uint64 directly, because values above the int64 maximum would not survive the way
    // through GetInteger.
    if (type.Number.IsUnsigned64) return *static_cast<const std::uint64_t*>(value);
    return type.Number.GetInteger(value);
  }
  const double number = type.Number.GetReal(value);
  // JSON has no infinity or NaN, so null stands in. Read back, it leaves a plain number at its
  // default.
  if (!std::isfinite(number)) return nullptr;
  if (!type.Number.IsFloat) return number;
  // The shortest text that gives the same float, so that 0.1f is written as 0.1.
  char text[32];
  const auto [end, error] = std::to_chars(text, text + sizeof text, static_cast<float>(number));
  // Parsing the text as a double gives 0.1, whereas widening 0.1f directly would give
  // 0.10000000149011612.
  double shortest = number;
  std::from_chars(text, end, shortest);
  return shortest;
}

// Counterpart of ReadKey. Enum keys are written by value, such as "2", since ReadKey does not take
// names.
std::string KeyText(const Type& type, const void* key) {
  if (type.Kind == Kind::Text) return *static_cast<const std::string*>(key);
  if (type.Kind == Kind::Coded) return type.Code.ToText(key);
  return std::to_string(type.Number.GetInteger(key));
}

// writeCoded is passed down to all nested values, but map keys do not go through it: KeyText asks
// the type itself for their text.
json::value Write(const Type& type, const void* value, const WriteCoded& writeCoded) {
  switch (type.Kind) {
    case Kind::Bool:
    case Kind::Integer:
    case Kind::Real:
    case Kind::Enum: return WriteNumber(type, value);
    case Kind::Text: return json::value(*static_cast<const std::string*>(value));
    case Kind::Coded: return json::value(writeCoded(type, value));
    case Kind::Json: {
      if (type.Json.Write == nullptr) return *static_cast<const json::value*>(value);
      json::value written;
      type.Json.Write(value, written);
      return written;
    }
    case Kind::Record: {
      json::object object;
      object.reserve(type.Fields.size());
      for (const Field& field : type.Fields) {
        const Type& fieldType = field.Type();
        const void* address = field.AddressIn(value);
        // Write would turn these into null; leaving the member out keeps it from appearing at all.
        if (fieldType.Kind == Kind::Opaque || fieldType.Kind == Kind::Reference) continue;
        // Left out only as a record member. Inside a list or a map an empty optional is written as
        // null, so the item or key is not lost.
        if (fieldType.Kind == Kind::Optional && fieldType.Optional.Get(address) == nullptr) continue;
        object.emplace(field.Name, Write(fieldType, address, writeCoded));
      }
      return object;
    }
    case Kind::List: {
      json::array array;
      array.reserve(type.List.Size(value));
      const Type& element = type.List.Element();
      type.List.Each(value, [&](const void* item) { array.push_back(Write(element, item, writeCoded)); });
      return array;
    }
    case Kind::Map: {
      json::object object;
      type.Map.Each(value, [&](const void* key, const void* mapped) {
        object.emplace(KeyText(type.Map.Key(), key), Write(type.Map.Mapped(), mapped, writeCoded));
      });
      return object;
    }
    case Kind::Optional: {
      const void* held = type.Optional.Get(value);
      return held == nullptr ? json::value(nullptr) : Write(type.Optional.Element(), held, writeCoded);
    }
    case Kind::Reference:
    case Kind::Opaque: break;
  }
  return nullptr;
}

// Walks a json::value itself, since json::serialize offers neither the indentation nor the number
// form wanted here. Scalars other than doubles, and the keys, still go through json::serialize,
// which quotes and escapes them.
class TextWriter {
 public:
  explicit TextWriter(bool indented) : _indented(indented) {}

  // Moves the buffer out, so each document gets a writer of its own.
  std::string TextOf(const json::value& value) {
    Write(value);
    return std::move(_text);
  }

 private:
  void Write(const json::value& value) {
    if (const json::object* object = value.if_object()) {
      WriteAll(*object, '{', '}', [this](const json::key_value_pair& member) {
        _text += json::serialize(member.key());
        _text += _indented ? ": " : ":";
        Write(member.value());
      });
    } else if (const json::array* array = value.if_array()) {
      WriteAll(*array, '[', ']', [this](const json::value& item) { Write(item); });
    } else if (value.is_double()) {
      char number[40];
      // to_chars gives the shortest text that reads back as the same double: 0.1 stays "0.1", and
      // 2.0 becomes "2".
      _text.append(number, std::to_chars(number, number + sizeof number, value.get_double()).ptr);
    } else {
      _text += json::serialize(value);
    }
  }
  template <class Items, class WriteItem>
  void WriteAll(const Items& items, char open, char close, const WriteItem& writeItem) {
    _text += open;
    ++_depth;
    bool first = true;
    for (const auto& item : items) {
      if (!first) _text += ',';
      first = false;
      BreakLine();
      writeItem(item);
    }
    --_depth;
    // Nothing was written between the brackets if first still holds, so an empty container stays
    // "{}" or "[]" even when indented.
    if (!first) BreakLine();
    _text += close;
  }
  void BreakLine() {
    if (_indented) _text.append("\n").append(_depth * 2, ' ');
  }

  std::string _text;
  std::size_t _depth = 0;
  bool _indented;
};

}  // namespace

std::string ToText(const json::value& value) { return TextWriter(false).TextOf(value); }
std::string ToIndentedText(const json::value& value) { return TextWriter(true).TextOf(value); }

void ReadJson(const json::value& source, const Type& type, void* target) { Read(source, type, target, Place{}); }

void ReadJson(const json::value& source, const Type& type, void* target, ReadReference readReference) {
  Place place;
  // Address of the by-value parameter; it stays valid because Read is finished before this
  // function returns.
  place.References = &readReference;
  Read(source, type, target, place);
}

namespace {

json::value Parse(std::string_view text, json::storage_ptr memory) {
  json::parse_options options;
  // Deeper nesting is a parse error, which also bounds the recursion of Read for documents parsed
  // here.
  options.max_depth = 128;
  boost::system::error_code error;
  json::value document = json::parse(text, error, std::move(memory), options);
  if (error) throw JsonError("(document): no valid JSON: " + error.message());
  return document;
}

}  // namespace

void ReadJson(std::string_view text, const Type& type, void* target) {
  // Declared before the document that uses it. The parsed value is a temporary and is gone by the
  // end of the next statement, while the memory still exists.
  DocumentMemory memory;
  ReadJson(Parse(text, &memory), type, target);
}

// Uses the default memory, because the document outlives this call.
json::value ParseJson(std::string_view text) { return Parse(text, {}); }

json::value ToJson(const Type& type, const void* value) {
  return Write(type, value, [](const Type& coded, const void* item) { return coded.Code.ToText(item); });
}
json::value ToJson(const Type& type, const void* value, WriteCoded writeCoded) {
  return Write(type, value, writeCoded);
}
std::string WriteJson(const Type& type, const void* value) { return ToText(ToJson(type, value)); }

}  // namespace reflect
