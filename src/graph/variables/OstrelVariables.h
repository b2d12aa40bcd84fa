#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "graph/variables/Variable.h"

namespace Ostrel {

/// Variables in order, with unique names. A variable may stand in a second collection as well, as global ones do.
class OstrelVariables {
 public:
  using Shared = std::shared_ptr<Variable>;

  std::size_t Count() const { return _variables.size(); }
  auto begin() const { return _variables.begin(); }
  auto end() const { return _variables.end(); }

  bool HasVariable(std::string_view name) const { return GetVariable(name) != nullptr; }
  /// None when there is no such variable.
  Variable* GetVariable(std::string_view name) const;
  /// The same; throws TypeMismatch when its type is another.
  template <class T>
  Variable* GetVariable(std::string_view name) const {
    return Expect(name, TypeOfValue<T>());
  }
  /// Sets the variable, or adds a plain one. Throws TypeMismatch when it has another type.
  template <class T>
  void SetVariable(std::string_view name, T value) {
    if (Variable* variable = GetVariable<T>(name)) {
      variable->SetValue(std::move(value));
    } else {
      AddVariable(name, std::move(value));
    }
  }
  /// None, and a warning, when the name is taken.
  template <class T>
  Variable* AddVariable(std::string_view name, T value) {
    return AddVariableByType(TypeOfValue<T>(), name, std::move(value));
  }
  Variable* AddVariableByType(const reflect::Type& type, std::string_view name, Value value);
  /// The variable itself, not a copy.
  Variable* AddVariableDirect(Shared variable);
  /// Gives it a name of its own and binds it again.
  void PasteVariable(Shared variable, IVariableBindable* bindable = nullptr);
  void RemoveVariable(std::string_view name);
  /// The renamed variable, none when there is no such one. The name is counted up while it is taken.
  Variable* RenameVariable(std::string_view oldName, std::string_view newName);
  void ClearVariables() { _variables.clear(); }

  /// Those of this type or of one derived from it.
  std::vector<Variable*> GetAllVariablesOfType(const reflect::Type& type) const;
  /// Those of exactly this type.
  template <class T>
  std::vector<Variable*> GetAllVariablesOfType() const {
    return Select([](const reflect::Type& type) { return type == TypeOfValue<T>(); });
  }

  /// Binds what is bound, then looks up what is looked up.
  void Initialize(IVariableBindable& bindable);

  void Write(StorageWriter& writer) const;
  void Read(StorageReader& reader);

 private:
  std::vector<Variable*> Select(reflect::FunctionRef<bool(const reflect::Type& type)> isWanted) const;
  Variable* Expect(std::string_view name, const reflect::Type& type) const;
  std::string GetUniqueName(std::string_view name) const;

  std::vector<Shared> _variables;  // few: a search is as fast as a table
};

}  // namespace Ostrel
