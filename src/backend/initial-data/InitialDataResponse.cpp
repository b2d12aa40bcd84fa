/*
 * Reads and writes the named sections of the initial data. The name in "Type" decides the record
 * type, which InitialDataConverter looks up, so types must be added before an answer is read.
 */
#include "backend/initial-data/InitialDataResponse.h"

#include <boost/json.hpp>
#include <map>

#include "reflect/Json.h"

// Held inside a function, so the map exists even when Add runs during static initialization. It
// stores bare pointers: the types must live on.
static std::map<std::string, const reflect::Type*>& AddedSections() {
  static std::map<std::string, const reflect::Type*> sections;
  return sections;
}

void InitialDataConverter::Add(const std::string& dataName, const reflect::Type& type) {
  AddedSections()[dataName] = &type;
}

const reflect::Type* InitialDataConverter::Find(const std::string& dataName) {
  const auto added = AddedSections().find(dataName);
  // Added types win over the model's own for the same name.
  return added == AddedSections().end() ? InitialData::SectionType(dataName) : added->second;
}

void InitialDataEnvelope::ReadJson(const boost::json::value& json) {
  const boost::json::object* object = json.if_object();
  const boost::json::value* type = object == nullptr ? nullptr : object->if_contains("Type");
  if (type == nullptr || !type->is_string()) throw reflect::JsonError("A section of the initial data has no Type");
  Type = type->get_string();
  const reflect::Type* sectionType = InitialDataConverter::Find(Type);
  const boost::json::value* data = object->if_contains("Data");
  // An unknown name or missing data is no error; the envelope keeps just its name.
  if (sectionType == nullptr || data == nullptr || data->is_null()) return;
  // Read into a local value first, so a failure halfway leaves InitialData untouched.
  reflect::Value section(*sectionType, sectionType->Create());
  try {
    reflect::ReadJson(*data, *sectionType, section.Data());
  } catch (const reflect::JsonError& error) {
    throw reflect::JsonError("Initial data \"" + Type + "\": " + error.what());
  }
  InitialData = std::move(section);
}

void InitialDataEnvelope::WriteJson(boost::json::value& json) const {
  boost::json::object object{{"Type", Type}};
  // A section that was read without a value is written back with its Type alone.
  if (InitialData) object["Data"] = reflect::ToJson(*InitialData.GetType(), InitialData.Data());
  json = std::move(object);
}

void InitialDataCollector::ParseData(const InitialDataResponse& response) {
  for (const InitialDataEnvelope& envelope : response.Data) Collected.Add(envelope.Type, envelope.InitialData);
}
