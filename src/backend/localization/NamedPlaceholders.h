#pragma once
#include "backend/localization/LocalizationProvider.h"
#include "reflect/Type.h"

/// Fills "{Name}" with the record's field of that name. Names that it does not have stay as they are.
std::string FillNames(std::string_view pattern, const reflect::Type& type, const void* record);

/// A text with named places: "{Count} trains of {Owner}" over a record with these fields.
template <class Record>
std::string SmartTranslate(const std::string& key, const Record& record) {
  return FillNames(LocalizationProvider::SmartTranslate(key), reflect::TypeOf<Record>(), &record);
}
