#pragma once
#include <boost/json/value.hpp>

#include "reflect/Json.h"
#include "reflect/OrderedMap.h"

/// A map as a field of scenes and templates, which write it as two lists: {"_keys": ["coal"], "_values": [7]}.
template <class Key, class Value>
class SerializableDictionary : public reflect::OrderedMap<Key, Value> {
 public:
  void WriteJson(boost::json::value& json) const {
    Lists lists;
    for (const auto& [key, value] : *this) {
      lists._keys.push_back(key);
      lists._values.push_back(value);
    }
    json = reflect::ToJson(reflect::TypeOf<Lists>(), &lists);
  }

  /// Throws, and changes nothing, when a key stands twice or has no value.
  void ReadJson(const boost::json::value& json) {
    const auto lists = reflect::FromJson<Lists>(json);
    if (lists._values.size() < lists._keys.size()) throw reflect::JsonError("expected a value for each key");
    SerializableDictionary read;
    for (std::size_t i = 0; i < lists._keys.size(); ++i) {
      if (!read.try_emplace(lists._keys[i], lists._values[i]).second) throw reflect::JsonError("a key stands twice");
    }
    *this = std::move(read);
  }

 private:
  struct Lists {
    std::vector<Key> _keys;
    std::vector<Value> _values;
    BOOST_DESCRIBE_CLASS(Lists, (), (_keys, _values), (), ())
  };
};
