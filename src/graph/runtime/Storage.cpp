/*
 * Turns described values into bytes and back, guided by their reflected type. StorageWriter::Write
 * and StorageReader::Read switch over the same kinds and must stay in step, since the bytes carry
 * no mark of the kind. Counts, integers and enumerators become numbers of variable length, reals
 * raw bytes, and engine objects places in the reference list beside the bytes. The writer appends
 * to the SerializedValue it was given; the reader consumes a view of one, which must outlive it.
 */
#include "graph/runtime/Storage.h"

#include <algorithm>
#include <cstring>

#include "reflect/Json.h"

namespace Ostrel {
namespace {

using reflect::Kind;
using reflect::Type;

// Bounds the recursion of StorageReader::Read, as damaged bytes could otherwise nest deep enough
// to use up the stack.
constexpr int MostDepth = 64;

/// Values whose text or JSON form would round them are stored part by part.
bool HasParts(const Type& type) { return !type.Fields.empty(); }

}  // namespace

void StorageWriter::WriteRaw(const void* data, std::size_t size) {
  const auto* bytes = static_cast<const std::uint8_t*>(data);
  _target.bytes.insert(_target.bytes.end(), bytes, bytes + size);
}

void StorageWriter::WriteNumber(std::int64_t number) {
  // Small numbers of either sign take one byte.
  auto rest = (static_cast<std::uint64_t>(number) << 1) ^ static_cast<std::uint64_t>(number >> 63);
  // Seven bits go out at a time, lowest first, and the top bit says that more follow: 300 becomes
  // 600 and is stored as 0xD8 0x04, while -1 becomes 1 and takes one byte.
  for (; rest >= 0x80; rest >>= 7) _target.bytes.push_back(static_cast<std::uint8_t>(rest | 0x80));
  _target.bytes.push_back(static_cast<std::uint8_t>(rest));
}

void StorageWriter::WriteText(std::string_view text) {
  WriteNumber(static_cast<std::int64_t>(text.size()));
  WriteRaw(text.data(), text.size());
}

void StorageWriter::WriteReference(engine::Lived* object) {
  auto& references = _target.references;
  if (object == nullptr) return WriteNumber(0);
  const auto known = std::find(references.begin(), references.end(), object);
  // Places count from 1 because 0 means null. For an unknown object the search ends at the end,
  // which gives the place it is about to take: with two references stored, the next new one is
  // written as 3.
  WriteNumber(known - references.begin() + 1);
  if (known == references.end()) references.push_back(object);
}

void StorageWriter::WriteValue(const Value& value) {
  const Type* type = value.GetType();
  // Nothing is stored as an empty type name, which ReadValue turns back into an empty Value.
  WriteText(type == nullptr ? "" : NameOf(*type));
  if (type == nullptr) return;
  if (engine::Lived* object = value.AsObject()) return WriteReference(object);
  Write(*type, value.AsText() != nullptr ? value.AsText() : value.Address());
}

void StorageWriter::Write(const Type& type, const void* value) {
  if (HasParts(type)) return WriteRecord(type, value);
  switch (type.Kind) {
    case Kind::Bool:
    case Kind::Integer:
    case Kind::Enum: return WriteNumber(type.Number.GetInteger(value));
    case Kind::Real: {
      const double number = type.Number.GetReal(value);
      const auto single = static_cast<float>(number);
      return type.Number.IsFloat ? WriteRaw(&single, sizeof single) : WriteRaw(&number, sizeof number);
    }
    case Kind::Text: return WriteText(*static_cast<const std::string*>(value));
    case Kind::Coded: return WriteText(type.Code.ToText(value));
    case Kind::Json: return WriteText(reflect::WriteJson(type, value));
    case Kind::Record: return WriteRecord(type, value);
    case Kind::List:
      WriteNumber(static_cast<std::int64_t>(type.List.Size(value)));
      return type.List.Each(value, [&](const void* element) { Write(type.List.Element(), element); });
    case Kind::Map: {
      std::int64_t count = 0;
      // The map is walked once just to count, because the count must stand before the entries.
      type.Map.Each(value, [&](const void*, const void*) { ++count; });
      WriteNumber(count);
      return type.Map.Each(value, [&](const void* key, const void* mapped) {
        Write(type.Map.Key(), key);
        Write(type.Map.Mapped(), mapped);
      });
    }
    case Kind::Optional: {
      const void* held = type.Optional.Get(value);
      WriteNumber(held != nullptr);
      if (held != nullptr) Write(type.Optional.Element(), held);
      return;
    }
    case Kind::Reference: return WriteReference(static_cast<engine::Lived*>(type.Reference.Get(value)));
    case Kind::Opaque: break;
  }
  throw StorageError("A " + type.Name + " cannot be stored");
}

void StorageWriter::WriteRecord(const Type& type, const void* record) {
  WriteNumber(static_cast<std::int64_t>(type.Fields.size()));
  for (const reflect::Field& field : type.Fields) {
    WriteText(field.Name);
    // The size stands before the value, so that readers can pass over fields they do not know.
    const std::size_t place = _target.bytes.size();
    // Four bytes are reserved here and filled in once the value is written. Their place is kept as
    // an offset, since the vector may move its storage while it grows.
    std::uint32_t size = 0;
    WriteRaw(&size, sizeof size);
    Write(field.Type(), field.AddressIn(record));
    size = static_cast<std::uint32_t>(_target.bytes.size() - place - sizeof size);
    std::memcpy(_target.bytes.data() + place, &size, sizeof size);
  }
}

std::span<const std::uint8_t> StorageReader::ReadRaw(std::size_t size) {
  if (size > _bytes.size()) throw StorageError("Stored data ends too early");
  const auto read = _bytes.first(size);
  _bytes = _bytes.subspan(size);
  return read;
}

std::int64_t StorageReader::ReadNumber() {
  std::uint64_t number = 0;
  // At most ten bytes are read, enough for 64 bits. The last step undoes the folding of the sign:
  // 600 gives 300, and 1 gives -1.
  for (int shift = 0; shift < 64; shift += 7) {
    const std::uint8_t byte = ReadRaw(1)[0];
    number |= static_cast<std::uint64_t>(byte & 0x7F) << shift;
    if (byte < 0x80) return static_cast<std::int64_t>((number >> 1) ^ (0 - (number & 1)));
  }
  throw StorageError("A stored number is too long");
}

std::size_t StorageReader::ReadIndex(std::size_t limit) {
  const std::int64_t index = ReadNumber();
  // The sign is tested before the cast, which would turn a negative number into a huge one.
  if (index < 0 || static_cast<std::uint64_t>(index) >= limit) throw StorageError("A stored number is out of range");
  return static_cast<std::size_t>(index);
}

std::string StorageReader::ReadText() {
  const auto text = ReadRaw(ReadCount());
  return {text.begin(), text.end()};
}

engine::Lived* StorageReader::ReadReference() {
  // The limit is one more than the list is long, because 0 stands for null: with two references, 0
  // to 2 are accepted.
  const std::size_t index = ReadIndex(_references.size() + 1);
  return index == 0 ? nullptr : _references[index - 1].get();
}

Value StorageReader::ReadValue() {
  const std::string name = ReadText();
  if (name.empty()) return {};
  const Type* type = FindValueType(name);
  if (type == nullptr) throw StorageError("There is no type " + name);
  // For types with a Cast, a place in the reference list follows the name instead of the members.
  if (type->Cast != nullptr) return engine::Ref<engine::Lived>(ReadReference());
  if (!type->CanCreate()) throw StorageError("A " + name + " cannot be made");
  return Value::Make(*type, [&](void* value) { Read(*type, value); });
}

void StorageReader::Read(const Type& type, void* value) {
  if (++_depth > MostDepth) throw StorageError("Stored data is too deeply nested");
  const auto demand = [&](bool good) {
    if (!good) throw StorageError("Stored data is no " + NameOf(type));
  };
  switch (HasParts(type) ? Kind::Record : type.Kind) {
    case Kind::Bool: type.Number.SetInteger(value, ReadNumber() != 0); break;
    case Kind::Integer:
      // The bits are taken over as they are, so a stored -1 becomes the largest unsigned value.
      if (type.Number.IsUnsigned64) {
        *static_cast<std::uint64_t*>(value) = static_cast<std::uint64_t>(ReadNumber());
        break;
      }
      [[fallthrough]];
    case Kind::Enum: demand(type.Number.SetInteger(value, ReadNumber())); break;
    case Kind::Real:
      if (type.Number.IsFloat) {
        std::memcpy(value, ReadRaw(sizeof(float)).data(), sizeof(float));
      } else {
        std::memcpy(value, ReadRaw(sizeof(double)).data(), sizeof(double));
      }
      break;
    case Kind::Text: *static_cast<std::string*>(value) = ReadText(); break;
    case Kind::Coded: demand(type.Code.FromText(ReadText(), value)); break;
    case Kind::Json: reflect::ReadJson(ReadText(), type, value); break;
    case Kind::Record: ReadRecord(type, value); break;
    case Kind::List:
      // The target may already hold elements; the stored ones replace them instead of being added.
      type.List.Clear(value);
      for (std::size_t count = ReadCount(); count > 0; --count) {
        type.List.Add(value, [&](void* element) { Read(type.List.Element(), element); });
      }
      break;
    case Kind::Map:
      type.Map.Clear(value);
      for (std::size_t count = ReadCount(); count > 0; --count) {
        // Each key stands before its value in the bytes, so this relies on Put calling the key's
        // function first.
        type.Map.Put(
            value, [&](void* key) { Read(type.Map.Key(), key); },
            [&](void* mapped) { Read(type.Map.Mapped(), mapped); });
      }
      break;
    case Kind::Optional:
      if (ReadNumber() == 0) {
        type.Optional.Reset(value);
      } else {
        demand(type.Optional.Emplace != nullptr);
        Read(type.Optional.Element(), type.Optional.Emplace(value));
      }
      break;
    case Kind::Reference: {
      engine::Lived* object = ReadReference();
      // A live object that Set refuses is an error, but null passes whatever Set answers.
      demand(type.Reference.Set(value, object) || object == nullptr);
      break;
    }
    case Kind::Opaque: demand(false);
  }
  --_depth;
}

// Fields are matched by name, so their order may differ from that in the type. Fields that the
// bytes lack keep what the record already held.
void StorageReader::ReadRecord(const Type& type, void* record) {
  for (std::size_t count = ReadCount(); count > 0; --count) {
    const std::string name = ReadText();
    std::uint32_t size = 0;
    std::memcpy(&size, ReadRaw(sizeof size).data(), sizeof size);
    const std::span<const std::uint8_t> value = ReadRaw(size);
    const reflect::Field* field = type.FindField(name);
    if (field == nullptr) continue;
    // The reader sees only the bytes of this field while it reads it, so a damaged value cannot
    // run into the next field. Restoring the rest afterwards also drops bytes that the value left
    // unread.
    const std::span<const std::uint8_t> rest = std::exchange(_bytes, value);
    Read(field->Type(), field->Address(record));
    _bytes = rest;
  }
}

}  // namespace Ostrel
