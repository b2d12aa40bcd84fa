#pragma once
#include <boost/describe.hpp>
#include <boost/mp11.hpp>
#include <optional>
#include <string>
#include <vector>

#include "framework/logging/Log.h"
#include "reflect/Type.h"

/// Names one constant of a class whose static members are described:
///
///   struct Badges { static constexpr std::string_view Mail = "mail"; };
///   BOOST_DESCRIBE_STRUCT(Badges, (), (Mail))
template <class T>
class ConstantClassReference {
  using Constants = boost::describe::describe_members<T, boost::describe::mod_public | boost::describe::mod_static>;

 public:
  using Value = std::remove_cvref_t<decltype(*boost::mp11::mp_front<Constants>::pointer)>;

  std::string FieldName;

  static std::vector<std::string> GetFieldNames() {
    std::vector<std::string> names;
    boost::mp11::mp_for_each<Constants>([&](auto constant) { names.emplace_back(constant.name); });
    return names;
  }
  /// In the order of the names.
  static std::vector<Value> GetFieldValues() {
    std::vector<Value> values;
    boost::mp11::mp_for_each<Constants>([&](auto constant) { values.push_back(*constant.pointer); });
    return values;
  }

  /// None when it is not set, and with an error in the log when there is no such constant.
  std::optional<Value> GetFieldValue() const {
    if (FieldName.empty()) return std::nullopt;
    std::optional<Value> value;
    boost::mp11::mp_for_each<Constants>([&](auto constant) {
      if (FieldName == constant.name) value = *constant.pointer;
    });
    if (!value) {
      Log::Error("Field " + FieldName + " does not exist in const class of type " + reflect::NameOf(typeid(T)) + "!");
    }
    return value;
  }

  BOOST_DESCRIBE_CLASS(ConstantClassReference, (), (FieldName), (), ())
};
