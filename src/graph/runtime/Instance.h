#pragma once
#include <map>
#include <memory>
#include <string>

#include "reflect/Type.h"

namespace Ostrel {

/// How files write an object of a class that they name: {"type": "ShakePreset", "shakeCount": 3}.
struct InstanceForm {
  /// Empty when there is no object.
  static std::string NameIn(const boost::json::value& json);
  static void Read(const boost::json::value& json, const reflect::Type& type, void* object);
  static void Write(boost::json::value& json, const reflect::Type& type, const void* object);
  [[noreturn]] static void Refuse(const std::string& name);
};

/// An object of a class that a graph file chooses. It can choose among the registered ones only:
/// `Instance<IAnimationPreset>::Register<ShakePreset>()`.
template <class TBase>
class Instance {
 public:
  template <std::derived_from<TBase>... T>
  static void Register() {
    (Classes().insert_or_assign(std::string(reflect::TypeOf<T>().ShortName()), Class{&reflect::TypeOf<T>(), &Make<T>}),
     ...);
  }

  TBase* get() const { return _object.get(); }
  TBase* operator->() const { return _object.get(); }
  explicit operator bool() const { return _object != nullptr; }

  void ReadJson(const boost::json::value& json) {
    const std::string name = InstanceForm::NameIn(json);
    if (name.empty()) return _object.reset();
    const auto found = Classes().find(name);
    if (found == Classes().end()) InstanceForm::Refuse(name);
    _type = found->second.Type;
    _object = found->second.Make();
    InstanceForm::Read(json, *_type, dynamic_cast<void*>(_object.get()));
  }
  void WriteJson(boost::json::value& json) const {
    if (_object != nullptr) InstanceForm::Write(json, *_type, dynamic_cast<const void*>(_object.get()));
  }

 private:
  struct Class {
    const reflect::Type* Type;
    std::shared_ptr<TBase> (*Make)();
  };
  template <class T>
  static std::shared_ptr<TBase> Make() {
    return std::make_shared<T>();
  }
  static std::map<std::string, Class>& Classes() {
    static std::map<std::string, Class> classes;
    return classes;
  }

  const reflect::Type* _type = nullptr;
  std::shared_ptr<TBase> _object;
};

}  // namespace Ostrel
