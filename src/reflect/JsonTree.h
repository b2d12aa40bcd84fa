#pragma once
#include <memory>

namespace boost::json {
class value;
}

namespace reflect {

/// A piece of JSON whose form is known later, kept in a record. Copies share it.
class JsonTree {
 public:
  JsonTree() = default;
  explicit JsonTree(const boost::json::value& json) { ReadJson(json); }

  /// null when it is empty.
  const boost::json::value& Get() const;
  bool IsEmpty() const { return _json == nullptr; }

  void ReadJson(const boost::json::value& json);
  void WriteJson(boost::json::value& json) const;

 private:
  std::shared_ptr<const boost::json::value> _json;
};

}  // namespace reflect
