#pragma once
#include "graph/runtime/Storage.h"
#include "graph/variables/OstrelVariables.h"

namespace Ostrel {

/// A variable as its component keeps it: bytes and the scene objects that they name, so that a copy of the component
/// finds its own ones. Scene files write it as Variable::FromJson says.
struct StoredVariable : SerializedValue {
  void ReadJson(const boost::json::value& json, const reflect::ReadReference* readReference);
  void WriteJson(boost::json::value& json) const;
};
BOOST_DESCRIBE_STRUCT(StoredVariable, (SerializedValue), ())

/// Variables that stand beside a graph's controller, bound to the same object, or that all graphs know. A class derived
/// from it has its public fields as variables as well.
class OstrelVariablesController : public engine::Component, public IVariableBindable {
 public:
  bool makeGlobal = false;

  void Awake() override { Initialize(*this); }
  void BeforeCopy() override;
  void Initialize(IVariableBindable& bindable);
  void FetchFieldsToVariables();

  OstrelVariables& Variables();
  bool HasVariable(std::string_view name) { return Variables().HasVariable(name); }
  Variable* GetVariable(std::string_view name) { return Variables().GetVariable(name); }
  template <class T>
  Variable* GetVariable(std::string_view name) {
    return Variables().GetVariable<T>(name);
  }
  template <class T>
  void SetVariable(std::string_view name, T value) {
    Variables().SetVariable(name, std::move(value));
  }

  OstrelGraph* Graph() override { return nullptr; }
  engine::SceneObject& gameObject() override { return Object(); }

 private:
  std::vector<StoredVariable> _serializedVariables;
  std::optional<OstrelVariables> _variables;  ///< made of them at the first use

  BOOST_DESCRIBE_CLASS(OstrelVariablesController, (), (makeGlobal), (), (_serializedVariables))
};

}  // namespace Ostrel
