/*
 * Handles the file form of objects whose class the file itself names: callers take the name from
 * "type", make an object of that class and then have its fields read into it.
 */
#include "graph/runtime/Instance.h"

#include <boost/json.hpp>

#include "reflect/Json.h"

namespace Ostrel {

std::string InstanceForm::NameIn(const boost::json::value& json) {
  // JSON null gives the empty name, which clears an Instance; a missing "type" throws instead.
  if (json.is_null()) return {};
  const boost::json::object* object = json.if_object();
  const boost::json::value* name = object == nullptr ? nullptr : object->if_contains("type");
  if (name == nullptr || !name->is_string()) throw reflect::JsonError("expected an object with \"type\"");
  return std::string(name->get_string());
}

void InstanceForm::Read(const boost::json::value& json, const reflect::Type& type, void* object) {
  reflect::ReadJson(json, type, object);
}

void InstanceForm::Write(boost::json::value& json, const reflect::Type& type, const void* object) {
  json = reflect::ToJson(type, object);
  // Set last, because the assignment above replaces the whole value.
  json.as_object()["type"] = type.Name;
}

void InstanceForm::Refuse(const std::string& name) {
  throw reflect::JsonError("there is no class \"" + name + "\" to choose here, or several have this name");
}

}  // namespace Ostrel
