/*
 * Turns JSON sections into typed records, with the model table deciding which names exist and
 * which type each one gets. LoadPlayerData then hands each model its section through Find.
 */
#include "model/core/InitialData.h"

#include <boost/json.hpp>

#include "model/core/ModelTable.h"
#include "reflect/Json.h"

const reflect::Type* InitialData::SectionType(std::string_view dataName) {
  for (const ModelEntry& entry : AllModels()) {
    if (entry.DataName == dataName) return &entry.Section();
  }
  return nullptr;
}

bool InitialData::Add(const std::string& dataName, const boost::json::value& json) {
  const reflect::Type* type = SectionType(dataName);
  if (type == nullptr) return false;
  reflect::Value section(*type, type->Create());
  try {
    reflect::ReadJson(json, *type, section.Data());
  } catch (const reflect::JsonError& error) {
    throw reflect::JsonError("Initial data \"" + dataName + "\": " + error.what());
  }
  // Reached only after a complete read, so failing data leaves an earlier section of the same name
  // in place.
  _sections[dataName] = std::move(section);
  return true;
}

reflect::Value InitialData::Find(const std::string& dataName) const {
  const auto found = _sections.find(dataName);
  return found == _sections.end() ? reflect::Value() : found->second;
}
