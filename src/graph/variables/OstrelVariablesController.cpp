/*
 * Holds variables in two forms: stored records, which go along with the component, and a live
 * collection made from them at first use. BeforeCopy turns the live ones back into records.
 * Initialize adds the fields of a derived class, binds everything and then offers it to all graphs
 * if wanted.
 */
#include "graph/variables/OstrelVariablesController.h"

#include "graph/runtime/OstrelCore.h"

namespace Ostrel {

void StoredVariable::ReadJson(const boost::json::value& json, const reflect::ReadReference* readReference) {
  StorageWriter writer(*this);
  Variable::FromJson(json, readReference).Write(writer);
}

void StoredVariable::WriteJson(boost::json::value&) const {}

void OstrelVariablesController::Initialize(IVariableBindable& bindable) {
  // Skipped for the plain class, whose own public field `makeGlobal` would otherwise become a
  // variable.
  if (typeid(*this) != typeid(OstrelVariablesController)) FetchFieldsToVariables();
  Variables().Initialize(bindable);
  if (makeGlobal) OstrelCore::Instance().AddGlobalVariables(Variables(), *this);
}

void OstrelVariablesController::FetchFieldsToVariables() {
  const reflect::Type& type = *Class().Type;
  for (const reflect::Field& field : type.Fields) {
    if (!field.IsPublic) continue;
    const void* address = field.AddressIn(Class().Self(this));
    // A stored variable of the same name wins, as adding refuses a taken name.
    Variables().AddVariableByType(ValueTypeOf(field.Type()), field.Name, Value::Read(field.Type(), address));
  }
}

OstrelVariables& OstrelVariablesController::Variables() {
  if (!_variables) {
    _variables.emplace();
    for (const StoredVariable& stored : _serializedVariables) {
      StorageReader reader(stored);
      _variables->AddVariableDirect(std::make_shared<Variable>(Variable::Read(reader)));
    }
  }
  return *_variables;
}

void OstrelVariablesController::BeforeCopy() {
  // Without a live collection the records are still the only source, and clearing them would lose
  // the variables.
  if (!_variables) return;
  _serializedVariables.clear();
  for (const OstrelVariables::Shared& variable : *_variables) {
    // Each writer is done with its record before the next emplace_back, which may move the
    // records.
    StorageWriter writer(_serializedVariables.emplace_back());
    variable->Write(writer);
  }
}

}  // namespace Ostrel
