/*
 * Keeps shared variables in a list that is searched from front to back by name. Adding refuses a
 * taken name, while pasting and renaming count it up, so lookups by name have one answer. The type
 * queries all run through one filter, and storage holds the count followed by the variables in
 * list order.
 */
#include "graph/variables/OstrelVariables.h"

#include <algorithm>

#include "engine/log/Logger.h"
#include "graph/runtime/ExposedReference.h"
#include "graph/runtime/Storage.h"
#include "graph/utils/StringExtensions.h"

namespace Ostrel {
namespace {

/// What an exposed reference refers to; none for any other type.
const std::type_info* ExposedClass(const reflect::Type& type) {
  // The class is taken from the declared type of the `defaultValue` field, not from the object
  // that it holds at the moment.
  if (!type.IsA(reflect::TypeOf<ExposedReferenceBase>())) return nullptr;
  const reflect::Field* object = type.FindField("defaultValue");
  return object == nullptr ? nullptr : object->Type().Reference.Target;
}

/// Abstract classes are in no register, so the wanted one is known by its id alone.
bool DerivesFrom(const reflect::Type& type, std::type_index wanted) {
  // Climbs through the bases of bases and compares ids only, so the wanted class needs no
  // description.
  return type.Id == wanted ||
         std::ranges::any_of(type.Bases, [&](reflect::GetType base) { return DerivesFrom(base(), wanted); });
}

bool IsOfType(const reflect::Type& own, const reflect::Type& wanted) {
  // Two exposed references are different types even when their classes are related. When the plain
  // test fails, the classes they refer to are compared: a reference to a derived class then counts
  // as one to its base, provided the derived class is registered.
  if (own.IsA(wanted)) return true;
  const std::type_info* ownClass = ExposedClass(own);
  const std::type_info* wantedClass = ExposedClass(wanted);
  if (ownClass == nullptr || wantedClass == nullptr) return false;
  const reflect::Type* described = reflect::FindType(std::type_index(*ownClass));
  return described != nullptr && DerivesFrom(*described, *wantedClass);
}

}  // namespace

Variable* OstrelVariables::GetVariable(std::string_view name) const {
  for (const Shared& variable : _variables) {
    if (variable->Name() == name) return variable.get();
  }
  return nullptr;
}

Variable* OstrelVariables::Expect(std::string_view name, const reflect::Type& type) const {
  Variable* variable = GetVariable(name);
  // A missing variable is no error here: SetVariable relies on the null to add one.
  if (variable != nullptr && variable->GetVariableType() != type) {
    throw TypeMismatch("Variable " + std::string(name), type, &variable->GetVariableType());
  }
  return variable;
}

Variable* OstrelVariables::AddVariableByType(const reflect::Type& type, std::string_view name, Value value) {
  // The variable's constructor checks the value, so a wrong type throws before the name is looked
  // at.
  return AddVariableDirect(std::make_shared<Variable>(std::string(name), type, std::move(value)));
}

Variable* OstrelVariables::AddVariableDirect(Shared variable) {
  if (HasVariable(variable->Name())) {
    engine::Logger::Write(engine::LogType::Warning, "Variable " + variable->Name() + " already exists.");
    return nullptr;
  }
  // The pointer leads to the variable and not to its place in the list, so it stays good when the
  // list grows.
  return _variables.emplace_back(std::move(variable)).get();
}

void OstrelVariables::PasteVariable(Shared variable, IVariableBindable* bindable) {
  // The name is chosen before the variable joins the list, so that a new one does not find its own
  // name taken.
  variable->Rename(GetUniqueName(variable->Name()));
  // This can throw TypeMismatch; the list is then still as it was.
  if (bindable != nullptr) variable->InitializeBinding(*bindable);
  _variables.push_back(std::move(variable));
}

void OstrelVariables::RemoveVariable(std::string_view name) {
  // Pointers handed out earlier dangle after this unless another collection shares the variable.
  std::erase_if(_variables, [&](const Shared& variable) { return variable->Name() == name; });
}

Variable* OstrelVariables::RenameVariable(std::string_view oldName, std::string_view newName) {
  Variable* variable = GetVariable(oldName);
  if (variable != nullptr) variable->Rename(GetUniqueName(newName));
  return variable;
}

std::string OstrelVariables::GetUniqueName(std::string_view name) const {
  // A free name comes back unchanged; a taken one is counted up until nothing in this collection
  // has it.
  std::string unique(name);
  while (HasVariable(unique)) unique = StringExtensions::NextName(unique);
  return unique;
}

std::vector<Variable*> OstrelVariables::Select(reflect::FunctionRef<bool(const reflect::Type& type)> isWanted) const {
  std::vector<Variable*> found;
  for (const Shared& variable : _variables) {
    if (isWanted(variable->GetVariableType())) found.push_back(variable.get());
  }
  return found;
}

std::vector<Variable*> OstrelVariables::GetAllVariablesOfType(const reflect::Type& type) const {
  return Select([&](const reflect::Type& own) { return IsOfType(own, type); });
}

void OstrelVariables::Initialize(IVariableBindable& bindable) {
  // All bindings come before the first lookup, and a binding that throws ends the call with no
  // lookup done.
  for (const Shared& variable : _variables) variable->InitializeBinding(bindable);
  for (const Shared& variable : _variables) variable->InitializeLookup(bindable);
}

void OstrelVariables::Write(StorageWriter& writer) const {
  // Read takes this count first to know how many variables follow.
  writer.WriteNumber(static_cast<std::int64_t>(_variables.size()));
  for (const Shared& variable : _variables) variable->Write(writer);
}

void OstrelVariables::Read(StorageReader& reader) {
  for (std::size_t count = reader.ReadCount(); count > 0; --count) {
    // The variable is read in full before its name is checked, so a refused duplicate does not
    // upset the reading of the next one. Variables already present stay.
    AddVariableDirect(std::make_shared<Variable>(Variable::Read(reader)));
  }
}

}  // namespace Ostrel
