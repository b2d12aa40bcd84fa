#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "graph/runtime/Value.h"

namespace Ostrel {

/// Stored bytes are damaged, or name something that does not exist.
class StorageError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// Stored bytes, and the objects of the engine that they name by their place in this list.
struct SerializedValue {
  std::vector<std::uint8_t> bytes;
  std::vector<engine::Ref<engine::Lived>> references;
};
BOOST_DESCRIBE_STRUCT(SerializedValue, (), (bytes, references))

/// Puts described values into a compact form. Records keep the names of their fields, so that older and newer ones can
/// be read.
class StorageWriter {
 public:
  explicit StorageWriter(SerializedValue& target) : _target(target) {}

  void WriteNumber(std::int64_t number);
  void WriteText(std::string_view text);
  void WriteReference(engine::Lived* object);
  void WriteValue(const Value& value);
  void Write(const reflect::Type& type, const void* value);

 private:
  void WriteRaw(const void* data, std::size_t size);
  void WriteRecord(const reflect::Type& type, const void* record);

  SerializedValue& _target;
};

/// Reads them back. Every length, place and name is checked; a fault throws StorageError.
class StorageReader {
 public:
  explicit StorageReader(const SerializedValue& source) : _bytes(source.bytes), _references(source.references) {}

  std::int64_t ReadNumber();
  /// A number from 0 to below `limit`.
  std::size_t ReadIndex(std::size_t limit);
  /// How many things follow; each takes at least one byte.
  std::size_t ReadCount() { return ReadIndex(_bytes.size() + 1); }
  std::string ReadText();
  engine::Lived* ReadReference();
  Value ReadValue();
  void Read(const reflect::Type& type, void* value);

 private:
  std::span<const std::uint8_t> ReadRaw(std::size_t size);
  void ReadRecord(const reflect::Type& type, void* record);

  std::span<const std::uint8_t> _bytes;
  std::span<const engine::Ref<engine::Lived>> _references;
  int _depth = 0;
};

}  // namespace Ostrel
