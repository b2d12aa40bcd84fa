#include "reflect/JsonTree.h"

#include <boost/json.hpp>

namespace reflect {

const boost::json::value& JsonTree::Get() const {
  static const boost::json::value none;
  return _json == nullptr ? none : *_json;
}

void JsonTree::ReadJson(const boost::json::value& json) {
  // In memory of its own: the document's goes with the document.
  _json = json.is_null() ? nullptr : std::make_shared<const boost::json::value>(json, boost::json::storage_ptr());
}

void JsonTree::WriteJson(boost::json::value& json) const { json = Get(); }

}  // namespace reflect
