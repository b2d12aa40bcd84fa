#pragma once
#include <span>

#include "backend/initial-data/InitialDataResponse.h"

/// Marks a field of a data holder: the section that fills it.
struct InitialDataAttribute {
  std::string_view Field;
  std::string_view EnvelopeTypeName;
};

/// Registers the sections that the fields name.
void RegisterMarkedFields(std::span<const InitialDataAttribute> marks, const reflect::Type& holderType);
void FillMarkedFields(std::span<const InitialDataAttribute> marks, const reflect::Type& holderType, void* holder,
                      const InitialDataResponse& response);

/// Fills the fields of one record, for programs without the game's models:
///
///   struct Holding {
///     FleetRecord Fleet;
///     static constexpr InitialDataAttribute InitialDataFields[]{{"Fleet", "fleet"}};
///   };
///   BOOST_DESCRIBE_STRUCT(Holding, (), (Fleet))
template <class T>
class InitialDataParser final : public IDataParser {
 public:
  InitialDataParser() { RegisterMarkedFields(T::InitialDataFields, reflect::TypeOf<T>()); }
  void ParseData(const InitialDataResponse& response) override {
    FillMarkedFields(T::InitialDataFields, reflect::TypeOf<T>(), &_data, response);
  }
  const T& GetData() const { return _data; }

 private:
  T _data;
};
