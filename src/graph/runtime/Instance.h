#pragma once
#include <memory>
#include <string>

#include "reflect/Catalogue.h"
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
    (Classes().Add(reflect::TypeOf<T>().Name, ClassOf<T>), ...);
  }

  TBase* get() const { return _object.get(); }
  TBase* operator->() const { return _object.get(); }
  explicit operator bool() const { return _object != nullptr; }

  void ReadJson(const boost::json::value& json) {
    const std::string name = InstanceForm::NameIn(json);
    if (name.empty()) return _object.reset();
    const Class* found = Classes().Find(name);
    if (found == nullptr) InstanceForm::Refuse(name);
    _type = &found->Type();
    _object = found->New();
    InstanceForm::Read(json, *_type, dynamic_cast<void*>(_object.get()));
  }
  void WriteJson(boost::json::value& json) const {
    if (_object != nullptr) InstanceForm::Write(json, *_type, dynamic_cast<const void*>(_object.get()));
  }

 private:
  struct Class {
    reflect::GetType Type;
    std::shared_ptr<TBase> (*New)();
  };
  template <class T>
  static constexpr Class ClassOf{.Type = &reflect::TypeOf<T>,
                                 .New = []() -> std::shared_ptr<TBase> { return std::make_shared<T>(); }};
  static reflect::Catalogue<Class>& Classes() {
    static reflect::Catalogue<Class> classes;
    return classes;
  }

  const reflect::Type* _type = nullptr;
  std::shared_ptr<TBase> _object;
};

}  // namespace Ostrel
